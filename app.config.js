const { checkSettings } = require('./scripts/native/checkSettings')
const { permissionTexts } = require('./scripts/native/permissionTexts')
const {
  withComponentName,
  withoutAdvertsAtStart,
  withOwnTask,
  withQueriedSchemes,
  withReleaseKey,
} = require('./scripts/native/plugins')

const settings = process.env
checkSettings(settings) // every way of building passes here

const name = 'Quillmark'
const faces = ['Montserrat', 'Roboto', 'NotoSansThai'].flatMap(font => [`${font}-Regular`, `${font}-SemiBold`])

const buildNumber = settings.APP_BUILD_NUMBER || '1'
const linkHost = settings.APP_LINK_HOST
// The advertising service's native part wants an id even while it stays off; "0" belongs to nobody.
const appEventsId = settings.EXPO_PUBLIC_APP_EVENTS_ID || '0'
/** Of the messaging apps that an invitation can be sent with. */
const messengerSchemes = ['line', 'tg', 'fb-messenger', 'weixin', 'mqq']
const texts = permissionTexts.en
const forSandbox = settings.EXPO_PUBLIC_ENV === 'dev' && {
  NSLocalNetworkUsageDescription: 'This development build finds the sandbox broker on a computer in your network.',
}

module.exports = {
  name,
  slug: 'korvel',
  version: '1.0.0',
  orientation: 'default', // the app locks the screen upright itself, and turns it for the large chart
  scheme: 'quillmark',
  platforms: ['ios', 'android', 'web'],
  icon: './src/images/app/icon.png',
  locales: Object.fromEntries(Object.entries(permissionTexts).map(([language, ios]) => [language, { ios }])),
  web: { bundler: 'metro', output: 'single', favicon: './src/images/app/favicon.png' },
  ios: {
    bundleIdentifier: 'com.korvel.quillmark',
    buildNumber,
    config: { usesNonExemptEncryption: false }, // it has only the system's own
    privacyManifests: settings.EXPO_PUBLIC_APP_EVENTS_ID ? { NSPrivacyTracking: true } : undefined,
    associatedDomains: linkHost ? [`applinks:${linkHost}`] : undefined,
    userInterfaceStyle: 'automatic', // Android follows the system by itself
    infoPlist: { ...texts, ...forSandbox, LSApplicationQueriesSchemes: messengerSchemes },
  },
  android: {
    package: 'com.korvel.quillmark',
    versionCode: Number(buildNumber),
    googleServicesFile: settings.APP_PUSH_SERVICES_FILE || undefined,
    intentFilters: linkHost
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: [{ scheme: 'https', host: linkHost, pathPrefix: '/client-center/account-open-landing-mobile' }],
          },
        ]
      : undefined,
    adaptiveIcon: { foregroundImage: './src/images/app/icon-front.png', backgroundColor: '#E30E18' },
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'com.google.android.gms.permission.AD_ID',
      // The system's picker hands over the chosen photos; the app reads no others.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.RECORD_AUDIO',
      ...['AD_ID', 'ATTRIBUTION', 'CUSTOM_AUDIENCE', 'TOPICS'].map(
        use => `android.permission.ACCESS_ADSERVICES_${use}`,
      ),
    ],
  },
  plugins: [
    withComponentName,
    withOwnTask,
    withoutAdvertsAtStart,
    [withQueriedSchemes, messengerSchemes],
    [withReleaseKey, { keystore: settings.APP_ANDROID_KEYSTORE, alias: settings.APP_ANDROID_KEY_ALIAS }],
    [
      'expo-camera',
      {
        recordAudioAndroid: false,
        microphonePermission: texts.NSMicrophoneUsageDescription,
      },
    ],
    ['expo-image-picker', { microphonePermission: texts.NSMicrophoneUsageDescription }],
    ['expo-media-library', { granularPermissions: [] }],
    ['expo-notifications', { icon: './src/images/app/notice.png', color: '#E30E18' }],
    // The screen turns only for the large chart.
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT_UP' }],
    'expo-secure-store',
    'expo-localization',
    ['expo-font', { fonts: faces.map(face => `./src/images/fonts/${face}.ttf`) }],
    [
      'expo-splash-screen',
      // The start page that follows has the same ground.
      { image: './src/images/app/icon-front.png', imageWidth: 320, backgroundColor: '#E30E18' },
    ],
    ['react-native-permissions', { iosPermissions: ['FaceID', 'AppTrackingTransparency', 'Notifications'] }],
    [
      'react-native-fbsdk-next',
      {
        appID: appEventsId,
        clientToken: settings.APP_EVENTS_CLIENT_TOKEN || '0',
        displayName: name,
        scheme: `fb${appEventsId}`,
        isAutoInitEnabled: false,
        autoLogAppEventsEnabled: false,
        advertiserIDCollectionEnabled: false,
        iosUserTrackingPermission: texts.NSUserTrackingUsageDescription,
      },
    ],
  ],
}
