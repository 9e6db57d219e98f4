/**
 * Checked by the compiler only: every browser form and every double offers all that the phone's form
 * does. An import of the phone's types would otherwise hide a name that is missing at run time.
 */
type Fits<Phone, Other extends Phone> = Other

/**
 * Each entry pairs a phone module with its browser form. The constraint in `Fits` makes an entry a
 * compile error as soon as the second module lacks an exported value of the first or gives it a
 * type that doesn't fit; if the browser form of links had no `openSettings`, the links entry would
 * fail. Further exports are allowed. Exported interfaces and type aliases aren't compared, since
 * `typeof import` covers values only. A pair is checked only while it is listed, so a new browser
 * form needs its own entry.
 */
export type BrowserForms = [
  Fits<typeof import('../alert'), typeof import('../alert.web')>,
  Fits<typeof import('../backKey'), typeof import('../backKey.web')>,
  Fits<typeof import('../biometrics'), typeof import('../biometrics.web')>,
  Fits<typeof import('../clipboard'), typeof import('../clipboard.web')>,
  Fits<typeof import('../connectivity'), typeof import('../connectivity.web')>,
  Fits<typeof import('../device'), typeof import('../device.web')>,
  Fits<typeof import('../files'), typeof import('../files.web')>,
  Fits<typeof import('../hash'), typeof import('../hash.web')>,
  Fits<typeof import('../imagePicker'), typeof import('../imagePicker.web')>,
  Fits<typeof import('../KeepAwake'), typeof import('../KeepAwake.web')>,
  Fits<typeof import('../keyValueStore'), typeof import('../keyValueStore.web')>,
  Fits<typeof import('../links'), typeof import('../links.web')>,
  Fits<typeof import('../localNetwork'), typeof import('../localNetwork.web')>,
  Fits<typeof import('../localNotifications'), typeof import('../localNotifications.web')>,
  Fits<typeof import('../permissions'), typeof import('../permissions.web')>,
  Fits<typeof import('../push'), typeof import('../push.web')>,
  Fits<typeof import('../QrCamera'), typeof import('../QrCamera.web')>,
  Fits<typeof import('../random'), typeof import('../random.web')>,
  Fits<typeof import('../restart'), typeof import('../restart.web')>,
  Fits<typeof import('../screenFrame'), typeof import('../screenFrame.web')>,
  Fits<typeof import('../secureStore'), typeof import('../secureStore.web')>,
  Fits<typeof import('../share'), typeof import('../share.web')>,
  Fits<typeof import('../updates'), typeof import('../updates.web')>,
  Fits<typeof import('../WebView'), typeof import('../WebView.web')>,
]

/**
 * The same check for the doubles. They may export more than the phone's module, which is what lets
 * a test reach names such as `memoryStore` or `fakeLinks`. The annotations inside a double check
 * only the exports that it has; a forgotten one shows up here, whereas in a test it would just be
 * undefined, because the mocks are loaded through `require` without a comparison of types. A new
 * double needs an entry of its own to be covered.
 */
export type Doubles = [
  Fits<typeof import('../alert'), typeof import('./alert')>,
  Fits<typeof import('../analytics'), typeof import('./analytics')>,
  Fits<typeof import('../appState'), typeof import('./appState')>,
  Fits<typeof import('../backKey'), typeof import('./backKey')>,
  Fits<typeof import('../biometrics'), typeof import('./biometrics')>,
  Fits<typeof import('../clipboard'), typeof import('./clipboard')>,
  Fits<typeof import('../connectivity'), typeof import('./connectivity')>,
  Fits<typeof import('../device'), typeof import('./device')>,
  Fits<typeof import('../files'), typeof import('./files')>,
  Fits<typeof import('../hash'), typeof import('./hash')>,
  Fits<typeof import('../imagePicker'), typeof import('./imagePicker')>,
  Fits<typeof import('../KeepAwake'), typeof import('./KeepAwake')>,
  Fits<typeof import('../keyValueStore'), typeof import('./keyValueStore')>,
  Fits<typeof import('../links'), typeof import('./links')>,
  Fits<typeof import('../localNotifications'), typeof import('./localNotifications')>,
  Fits<typeof import('../permissions'), typeof import('./permissions')>,
  Fits<typeof import('../push'), typeof import('./push')>,
  Fits<typeof import('../QrCamera'), typeof import('./QrCamera')>,
  Fits<typeof import('../random'), typeof import('./random')>,
  Fits<typeof import('../restart'), typeof import('./restart')>,
  Fits<typeof import('../secureStore'), typeof import('./secureStore')>,
  Fits<typeof import('../share'), typeof import('./share')>,
  Fits<typeof import('../updates'), typeof import('./updates')>,
  Fits<typeof import('../WebView'), typeof import('./WebView')>,
]
