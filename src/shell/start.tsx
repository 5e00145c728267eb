import 'react-native-gesture-handler' // before any screen
import { registerRootComponent } from 'expo'
import { AppRegistry } from 'react-native'
import { config } from '@/core/config'
import { startCrashReports } from '@/platform/crashReports'
import { App } from './App'

startCrashReports(config.CRASH_REPORT_ADDRESS)
AppRegistry.registerComponent('Quillmark', () => App) // the name under which the native host starts the app
registerRootComponent(App)
