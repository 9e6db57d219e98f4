/*
 * Runs Expo's command line on this project and checks what it yields: native Android files in a
 * temporary folder, and the introspected config for iOS. One prebuild serves the whole Android
 * group, whose tests then only read its files, while each iOS case starts a process of its own.
 * Paths are relative, so the tests have to start in the repository's root.
 */
import { execFileSync } from 'node:child_process'
import { cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

describe('the generated Android project', () => {
  const folder = mkdtempSync(join(tmpdir(), 'quorlan-native-'))
  const read = (path: string) => readFileSync(join(folder, 'android/app/src/main', path), 'utf8')

  beforeAll(() => {
    // Generated beside the repository: the project's own folder never holds native projects.
    for (const name of ['package.json', 'app.config.ts', 'index.ts', 'tsconfig.json']) cpSync(name, join(folder, name))
    // The folder has to stand before the loop below, which puts the link `src/assets` inside it.
    mkdirSync(join(folder, 'src'))
    for (const name of ['node_modules', 'src/assets'])
      if (existsSync(name)) symlinkSync(resolve(name), join(folder, name))
    // The path of the command line is relative to `cwd`, so it is found through the `node_modules`
    // link made above. A failing exit code throws here, and the hook fails with it.
    execFileSync(process.execPath, ['node_modules/expo/bin/cli', 'prebuild', '--no-install', '--platform', 'android'], {
      cwd: folder,
      env: { ...process.env, CI: '1', EXPO_OFFLINE: '1' },
      stdio: 'pipe',
    })
  })
  afterAll(() => rmSync(folder, { recursive: true, force: true }))

  test('asks for the permissions that the wallet uses, and for no microphone', () => {
    const manifest = read('AndroidManifest.xml')
    // The lookahead scans the whole tag before the name is captured: an entry marked
    // `tools:node="remove"` takes a permission away, so it must not count as granted.
    const granted = [
      ...manifest.matchAll(
        /<uses-permission (?![^>]*tools:node="remove")[^>]*android:name="android\.permission\.(\w+)"/g,
      ),
    ].map(m => m[1])
    expect(granted).toEqual(
      expect.arrayContaining([
        'INTERNET',
        'CAMERA',
        'USE_BIOMETRIC',
        'ACCESS_FINE_LOCATION',
        'ACCESS_WIFI_STATE',
        'CHANGE_WIFI_STATE',
      ]),
    )
    expect(granted).not.toContain('RECORD_AUDIO')
  })

  test('lets the app reach nodes on the local network over plain HTTP', () => {
    expect(read('AndroidManifest.xml')).toMatch(/usesCleartextTraffic="true"|networkSecurityConfig=/)
  })

  test('shows the app’s dark ground behind the navigation bar', () => {
    expect(read('res/values/styles.xml')).toMatch(/"android:enforceNavigationBarContrast"[^>]*>false</)
  })

  test.each([
    ['keeps the keychains out of the back-ups that the system sends away', 'android:allowBackup="false"'],
    ['opens links whose scheme a browser has written small', 'android:scheme="quorlanwallet"'],
    ['has an icon for push messages', 'com.google.firebase.messaging.default_notification_icon'],
  ])('%s', (_, entry) => {
    expect(read('AndroidManifest.xml')).toContain(entry)
  })
})

test.each([
  ['', []],
  ['1', ['aps-environment']],
])('with IOS_PUSH="%s" an iOS build needs the entitlements %j', (IOS_PUSH, entitlements) => {
  const config = execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'config', '--type', 'introspect', '--json'],
    {
      env: { ...process.env, EXPO_OFFLINE: '1', IOS_PUSH },
      encoding: 'utf8',
    },
  )
  // A config without any entitlements may lack the object altogether, which counts as an empty
  // list.
  const { ios } = JSON.parse(config) as { ios: { entitlements?: object } }
  expect(Object.keys(ios.entitlements ?? {})).toEqual(entitlements)
})
