import '@/platform/gestures' // before any screen
import { startLanguage } from '@/core/state'
import { asyncStorageInit } from '@/core/storage/asyncStorageInit'
import { offerScreens } from './openScreen'
import { offerSandboxPush } from './sandboxPush'
import { systemInit } from './systemInit'

systemInit()
startLanguage() // a browser fetches the texts while the start page is drawn
asyncStorageInit()
offerScreens()
offerSandboxPush()

export { App } from './App'
