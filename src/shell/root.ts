import '@/platform/gestures' // before any screen
import { asyncStorageInit } from '@/core/storage/asyncStorageInit'
import { offerScreens } from './openScreen'
import { offerSandboxPush } from './sandboxPush'
import { systemInit } from './systemInit'

systemInit()
asyncStorageInit()
offerScreens()
offerSandboxPush()

export { App } from './App'
