// What react-native-webview lacks on Android, where it offers no setting. Its sources are compiled with the app.
const { readFileSync, renameSync, writeFileSync } = require('node:fs')
const { join } = require('node:path')

const folder = 'node_modules/react-native-webview/android/src/main/java/com/reactnativecommunity/webview'

const patches = {
  // Once the app may use the camera, every page would get it without a question, adverts included.
  'RNCWebChromeClient.java': {
    place: /(void onPermissionRequest\(final PermissionRequest request\) \{).*?\n {4}\}\n/s,
    text: '$1\n        request.deny();\n    }\n',
  },
  // An "incognito" page would start with the storage of the last one: the support chat with the former user's session.
  'RNCWebViewManagerImpl.kt': {
    place: /(CookieManager\.getInstance\(\)\.removeAllCookies\(null\)).*/,
    text: '$1; android.webkit.WebStorage.getInstance().deleteAllData()',
  },
}

/** A source of the library as it must be; one that has been patched stays as it is. */
function patched(name, source) {
  const { place, text } = patches[name]
  if (!place.test(source)) throw new Error(`${name} of react-native-webview no longer holds ${place}`)
  return source.replace(place, text)
}

const pathOf = name => join(__dirname, '../..', folder, name)
const sourceOf = name => readFileSync(pathOf(name), 'utf8')

function patchWebView() {
  for (const name of Object.keys(patches)) {
    const file = pathOf(name)
    const source = sourceOf(name)
    const wanted = patched(name, source)
    if (wanted === source) continue
    writeFileSync(`${file}.new`, wanted) // some package managers share files between projects by links
    renameSync(`${file}.new`, file)
  }
}

if (require.main === module) patchWebView()
module.exports = { patched, patchWebView, sourceOf }
