import 'react-native-gesture-handler' // before any screen
import { asyncStorageInit } from '@/core/storage/asyncStorageInit'
import { systemInit } from './systemInit'

systemInit()
asyncStorageInit()

export { App } from './App'
