import '@/platform/gestures' // before any screen
import { asyncStorageInit } from '@/core/storage/asyncStorageInit'
import { offerScreens } from './openScreen'
import { systemInit } from './systemInit'

systemInit()
asyncStorageInit()
offerScreens()

export { App } from './App'
