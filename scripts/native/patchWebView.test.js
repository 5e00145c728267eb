const { patched, sourceOf } = require('./patchWebView')

test.each([
  [
    'no web page is given the camera',
    'RNCWebChromeClient.java',
    /onPermissionRequest\([^{]*\{\s*request\.deny\(\);\s*\}/,
  ],
  [
    'a private page starts with empty storage',
    'RNCWebViewManagerImpl.kt',
    /fun setIncognito[^}]*\}[^}]*deleteAllData\(\)/,
  ],
])('on Android %s', (_, name, wanted) => {
  const source = patched(name, sourceOf(name))
  expect(source).toMatch(wanted)
  expect(patched(name, source)).toBe(source) // it runs after each installation, and before each build
})
