import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, withAndroidStyles, withEntitlementsPlist } from 'expo/config-plugins'
import { version } from './package.json'

const picture = (name: string) => `./src/assets/images/app/${name}.png`

// Two packages write the camera's text, and either takes the permission away when it has none.
const cameraPermission = 'The camera reads QR codes.'
const locationPermission = 'Your location lets the wallet find the Wi-Fi of your Node.'
const background = '#0B0C0D'

// Script updates need an address and the certificate that they are signed for. A build without
// both runs only the script that it came with.
const updatesUrl = process.env.UPDATES_URL
const updatesCertificate = process.env.UPDATES_CERTIFICATE
const signedUpdates = {
  url: updatesUrl,
  codeSigningCertificate: updatesCertificate,
  codeSigningMetadata: { keyid: process.env.UPDATES_KEY_ID || 'main', alg: 'rsa-v1_5-sha256' },
} as const

const config: ExpoConfig = {
  name: 'BrevantMobile',
  slug: 'quorlan-wallet',
  version,
  // Android tells capitals from small letters, and browsers write every scheme in small ones.
  scheme: ['QuorlanWallet', 'quorlanwallet'],
  orientation: 'portrait',
  icon: picture('icon'),
  runtimeVersion: { policy: 'appVersion' },
  updates: {
    enabled: Boolean(updatesUrl && updatesCertificate),
    checkAutomatically: 'NEVER',
    fallbackToCacheTimeout: 0,
    ...(updatesUrl && updatesCertificate ? signedUpdates : undefined),
  },
  android: {
    package: 'com.quorlan.wallet',
    // Keys stay on the device. A restored back-up couldn't open them anyway: their salt never leaves the phone.
    allowBackup: false,
    adaptiveIcon: { foregroundImage: picture('adaptive'), backgroundColor: background },
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    permissions: [
      'android.permission.POST_NOTIFICATIONS',
      'android.permission.ACCESS_NETWORK_STATE',
      'android.permission.CHANGE_NETWORK_STATE',
      'android.permission.ACCESS_WIFI_STATE',
      'android.permission.CHANGE_WIFI_STATE',
    ],
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.SYSTEM_ALERT_WINDOW'],
  },
  ios: {
    // An identifier belongs to the first Apple team that signs with it.
    bundleIdentifier: process.env.IOS_BUNDLE_ID || 'com.quorlan.wallet',
    supportsTablet: false,
    userInterfaceStyle: 'automatic',
    infoPlist: {
      // Nodes are reached over plain HTTP: on the local network, and virtual ones at any host.
      NSAppTransportSecurity: { NSAllowsArbitraryLoads: true },
      NSLocalNetworkUsageDescription: 'The wallet talks to your Node on the local network.',
      LSApplicationQueriesSchemes: ['https', 'http', 'mailto', 'itms-apps', 'wc'],
    },
  },
  web: { name: 'Quorlan Wallet', bundler: 'metro', output: 'single', favicon: picture('favicon') },
  plugins: [
    ['expo-splash-screen', { image: picture('splash'), imageWidth: 200, backgroundColor: background }],
    ['expo-camera', { cameraPermission, microphonePermission: false, recordAudioAndroid: false }],
    [
      'expo-image-picker',
      { photosPermission: 'Pick a picture for a coin that you create.', cameraPermission, microphonePermission: false },
    ],
    ['expo-local-authentication', { faceIDPermission: 'Unlock the wallet with Face ID.' }],
    ['expo-secure-store', { faceIDPermission: 'Unlock the wallet with Face ID.' }],
    [
      'expo-location',
      {
        locationAlwaysAndWhenInUsePermission: locationPermission,
        locationWhenInUsePermission: locationPermission,
        locationAlwaysPermission: locationPermission,
        motionUsagePermission: false,
      },
    ],
    ['expo-notifications', { icon: picture('notification'), color: '#1A73E8' }],
    'expo-sqlite',
    'react-native-wifi-reborn',
  ],
}

/** Android's counterpart of the plain-HTTP exception, and the outside apps that links may open. */
const withManifest = (base: ExpoConfig): ExpoConfig =>
  withAndroidManifest(base, result => {
    const { manifest } = result.modResults
    manifest.application?.forEach(application => {
      application.$['android:usesCleartextTraffic'] = 'true'
    })
    manifest.queries.push({
      intent: ['mailto', 'market', 'wc'].map(scheme => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      })),
    })
    return result
  })

/**
 * Android lays a light veil and dark buttons over its navigation bar while the phone is in its light mode.
 * Without the veil the app's own dark ground shows there, under light buttons.
 */
const withDarkNavigationBar = (base: ExpoConfig): ExpoConfig =>
  withAndroidStyles(base, result => {
    const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles
    for (const name of ['android:enforceNavigationBarContrast', 'android:windowLightNavigationBar']) {
      const item = { add: true, parent: getAppThemeGroup(), name, value: 'false' }
      result.modResults = assignStylesValue(result.modResults, item)
    }
    return result
  })

/**
 * A free Apple account can't sign an app that asks for push messages, or to read and join Wi-Fi networks as the setup
 * of a node device does. So a build has them only when it says so.
 */
const withPaidRightsOnRequest = (base: ExpoConfig): ExpoConfig =>
  withEntitlementsPlist(base, result => {
    if (process.env.IOS_PUSH !== '1') delete result.modResults['aps-environment']
    if (process.env.IOS_WIFI !== '1') {
      delete result.modResults['com.apple.developer.networking.HotspotConfiguration']
      delete result.modResults['com.apple.developer.networking.wifi-info']
    }
    return result
  })

export default withPaidRightsOnRequest(withDarkNavigationBar(withManifest(config)))
