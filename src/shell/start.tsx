import 'expo'
import { AppRegistry, Platform } from 'react-native'
import { config } from '@/core/config'
import { startCrashReports } from '@/platform/crashReports'

startCrashReports(config.CRASH_REPORT_ADDRESS)

// The native hosts start the app under this name. All the rest loads when they ask for it.
AppRegistry.registerComponent('Quillmark', () => require('./root').App)
if (Platform.OS === 'web') AppRegistry.runApplication('Quillmark', { rootTag: document.getElementById('root') })
