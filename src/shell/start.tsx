import 'expo'
import { AppRegistry, Platform } from 'react-native'
import { config } from '@/core/config'
import { maskAddress } from '@/core/util/mask'
import { startCrashReports } from '@/platform/crashReports'
import { fillListsPromptly } from '@/platform/lists'
import { loadSharedScript } from '@/platform/sharedScript'

startCrashReports(config.CRASH_REPORT_ADDRESS, maskAddress)
fillListsPromptly()

const run = () => AppRegistry.runApplication('Quillmark', { rootTag: document.getElementById('root') })

if (Platform.OS === 'web' && config.env === 'dev' && location.search === '?gallery') {
  loadSharedScript()
    .then(() => import('@/ui/gallery/Gallery'))
    .then(({ Gallery }) => {
      AppRegistry.registerComponent('Quillmark', () => Gallery)
      run()
    })
} else {
  // The native hosts start the app under this name. All the rest loads when they ask for it.
  AppRegistry.registerComponent('Quillmark', () => require('./root').App)
  if (Platform.OS === 'web') run()
}
