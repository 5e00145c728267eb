// What the native projects need beyond the options of the app's configuration.
const { resolve } = require('node:path')
const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withMainActivity,
  withPodfile,
} = require('expo/config-plugins')

/** A template that has changed must not pass in silence. */
const replacing = (pattern, text) => mod => {
  if (!pattern.test(mod.modResults.contents)) throw new Error(`The native template no longer holds ${pattern}`)
  mod.modResults.contents = mod.modResults.contents.replace(pattern, text)
  return mod
}

/** The native hosts start the component that the app registers under its own name. */
function withComponentName(config) {
  const rename = replacing(/(getMainComponentName\(\)[^"]*|withModuleName: )"\w+"/, `$1"${config.name}"`)
  return withAppDelegate(withMainActivity(config, rename), rename)
}

/**
 * The template signs releases with the debug key, which everybody has. Ours take the broker's key, or stay unsigned.
 * The passwords are read when Gradle runs, and so stand in no file.
 */
function withReleaseKey(config, { keystore, alias }) {
  const quoted = text => `'${text.replace(/[\\']/g, '\\$&')}'`
  const signing = keystore
    ? `signingConfig = signingConfigs.create('release') {
                storeFile file(${quoted(resolve(keystore))})
                keyAlias ${quoted(alias ?? '')}
                storePassword System.getenv('APP_ANDROID_KEYSTORE_PASSWORD')
                keyPassword System.getenv('APP_ANDROID_KEY_PASSWORD') ?: System.getenv('APP_ANDROID_KEYSTORE_PASSWORD')
            }`
    : 'signingConfig = null'
  const debugKey = /(buildTypes \{[\s\S]*?release \{)[\s\S]*?signingConfig (= )?signingConfigs\.debug/
  return withAppBuildGradle(
    config,
    replacing(debugKey, (_, start) => `${start}\n            ${signing}`),
  )
}

/** Android tells whether another app takes an address only for the schemes that were declared. */
const withQueriedSchemes = (config, schemes) =>
  withAndroidManifest(config, mod => {
    const { manifest } = mod.modResults
    manifest.queries ??= [{}]
    const [queries] = manifest.queries
    queries.intent = [
      ...(queries.intent ?? []).filter(({ data }) => !schemes.includes(data?.[0]?.$['android:scheme'])),
      ...schemes.map(scheme => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      })),
    ]
    return mod
  })

/**
 * A phone that is held sideways starts the app upright; the app turns the screen itself. Without a task affinity no
 * other app can put its screens into this one's task.
 */
const withOwnTask = config =>
  withAndroidManifest(config, mod => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults)
    Object.assign(activity.$, { 'android:screenOrientation': 'portrait', 'android:taskAffinity': '' })
    return mod
  })

/** The advertising library's own start code would run at every launch, before the user has been asked. */
const withoutAdvertsAtStart = config =>
  withPodfile(config, replacing(/use_expo_modules!$/m, "use_expo_modules!(exclude: ['react-native-fbsdk-next'])"))

module.exports = { withComponentName, withoutAdvertsAtStart, withOwnTask, withQueriedSchemes, withReleaseKey }
