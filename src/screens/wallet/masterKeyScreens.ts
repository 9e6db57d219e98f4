/** The screens of master keys; the code of each is loaded when it is first opened. */
export const masterKeyScreens = {
  MasterKeyList: () => import('./master-keys/MasterKeyListScreen'),
  ImportMasterKey: () => import('./import-master-key/ImportMasterKeyScreen'),
  CreateMasterKey: () => import('./create-master-key/CreateMasterKeyScreen'),
  Passphrase: () => import('./create-master-key/PassphraseScreen'),
  VerifyPassPhrase: () => import('./create-master-key/VerifyPassPhraseScreen'),
  KeysExplained: () => import('./master-keys/KeysExplainedScreen'),
}
