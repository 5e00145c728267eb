const { withAppDelegate, withMainActivity } = require('expo/config-plugins')

const name = 'Quillmark'
const faces = ['Montserrat', 'Roboto', 'NotoSansThai'].flatMap(font => [`${font}-Regular`, `${font}-SemiBold`])

/** The native hosts start the component that the app registers under its own name. */
const withComponentName = config => {
  const rename = mod => {
    const { contents } = mod.modResults
    mod.modResults.contents = contents.replace(/(getMainComponentName\(\)[^"]*|withModuleName: )"main"/, `$1"${name}"`)
    if (mod.modResults.contents === contents) throw new Error('The native template starts its component in another way')
    return mod
  }
  return withAppDelegate(withMainActivity(config, rename), rename)
}

module.exports = {
  name,
  slug: 'korvel',
  version: '1.0.0',
  orientation: 'default', // the app locks the screen upright itself, and turns it for the large chart
  scheme: 'quillmark',
  platforms: ['ios', 'android', 'web'],
  icon: './src/images/app/icon.png',
  web: { bundler: 'metro', output: 'single', favicon: './src/images/app/favicon.png' },
  ios: {
    bundleIdentifier: 'com.korvel.quillmark',
    userInterfaceStyle: 'automatic', // Android follows the system by itself
    infoPlist: { NSFaceIDUsageDescription: 'Log in with your face' },
  },
  android: {
    package: 'com.korvel.quillmark',
    adaptiveIcon: { foregroundImage: './src/images/app/icon-front.png', backgroundColor: '#E30E18' },
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW', 'com.google.android.gms.permission.AD_ID'],
  },
  plugins: [
    withComponentName,
    [
      'expo-camera',
      {
        cameraPermission: 'Take photos of documents and scan codes',
        recordAudioAndroid: false,
        microphonePermission: false,
      },
    ],
    ['expo-image-picker', { photosPermission: 'Choose a photo', microphonePermission: false }],
    ['expo-media-library', { savePhotosPermission: 'Save codes to your photos', granularPermissions: ['photo'] }],
    'expo-notifications',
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
        // The service refuses to start without an id; "0" belongs to nobody.
        appID: process.env.APP_EVENTS_ID || '0',
        clientToken: process.env.APP_EVENTS_CLIENT_TOKEN || '0',
        displayName: name,
        scheme: `fb${process.env.APP_EVENTS_ID || '0'}`,
        isAutoInitEnabled: false,
        autoLogAppEventsEnabled: false,
        advertiserIDCollectionEnabled: false,
        iosUserTrackingPermission: 'Measure adverts',
      },
    ],
  ],
}
