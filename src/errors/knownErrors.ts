import { MESSAGES } from '@/constants/messages'
import { supportEmail } from '@/settings'
import type { Entry } from './codeString'

/**
 * The app's own failures. Those without a text can only be raised under a name of their own;
 * a few of them appear inside the texts about failed transactions.
 */
export const knownErrors = {
  timeout_promise: [-2, 'Timeout excuting funtion'],
  firebase_init_failed: [-8, `Your device is not compatible with the app. Please contact ${supportEmail} for support.`],
  network_make_request_failed: [-9, "Please make sure you're connected to the internet, then try again."],
  getStarted_can_not_create_wallet_on_existed: [-10, 'Can not create new wallet on existing wallet.'],
  withdraw_balance_must_not_be_zero: [-12, MESSAGES.INSUFFICIENT_BALANCE],
  withdraw_gen_withdraw_address_failed: [-13, 'Something went wrong. Please try again.'],
  wallet_can_not_create_new_wallet: [-14, 'Unable to create new keychain. Please restart your app and try again.'],
  wallet_can_not_load_existed_wallet: [
    -15,
    `Something's not quite right. Please make sure you're connected to the internet.\n\nIf your connection is strong but the app still won't load, please contact us at\u00a0${supportEmail}.\n`,
  ],
  createAccount_failed: [-16, 'Account was not created! Please try again.'],
  createAccount_existed_name: [-17, 'You already have a keychain with this name. Please try another.'],
  home_load_following_token_failed: [-18, 'Refresh your Assets screen to see your updated list of coins.'],
  home_load_balance_failed: [-19, 'Refresh this screen to reload your balance.'],
  importAccount_failed: [-20, 'Something went wrong. Please try again.'],
  importAccount_existed: [-21, 'This keychain already exists on this device. '],
  node_duplicate: [-22, 'This Node already exists on your device. Please try another.'],
  node_invalid_host: [-23, 'This address is not a valid domain or ip address. Please try another.'],
  getStarted_load_token_failed: [
    -24,
    `Please make sure you're connected to the internet, then try again. If that doesn't work, contact ${supportEmail}.`,
  ],
  payment_address_empty: [-25],
  click_stake: [-26],
  user_login_failed: [-27, 'We have an authorization issue.'],
  shadeaaps_invalid_daap_url: [-28, 'Please enter a valid shadeApp URL'],
  addBep2Token_not_found: [-30, "This coin doesn't seem to exist. Please check and try again."],
  addErc20Token_not_found: [-31, 'Coin added.'],
  node_auth_firebase_fail: [-32, 'Something’s not right. Please try to set up your Node again.'],
  node_verify_code_fail: [
    -33,
    `Something’s not right. Please send an email to ${supportEmail} so we can assist you directly.`,
  ],
  node_create_account_fail: [-34, 'Something’s not right. Please close the app and try again.'],
  node_can_not_connect_hotspot: [
    -35,
    'Connection lost. Please open Wi-Fi settings on your device and connect to Node again.',
  ],
  node_pending_withdrawal: [-36, 'Please try again after your previous transaction has finished processing.'],
  node_can_not_get_wifi_name: [-37],
  WITHDRAW_FAIL: [-40],
  shadeapp_can_not_opened: [-41, 'Could not open this shadeApp. Please check the URL and try again.'],
  shadeapp_the_token_is_not_supported: [-42, "The shadeApp doesn't support this coin. Please try another."],
  document_picker_oversize: [-43, 'Please ensure your file size is smaller than 50 kB.'],
  document_picker_must_be_png: [-44, 'Please make sure your image is in PNG format.'],
  addBep20Token_not_found: [-45, 'Coin added.'],
  NOT_ENOUGH_NETWORK_FEE_ADD: [-61, MESSAGES.NOT_ENOUGH_NETWORK_FEE],
  master_key_name_existed: [-100, 'You already have a master key with this name. Please choose another.'],
  invalid_master_key_name: [-101, 'Master key names must be alphanumeric. Please choose another.'],
  invalid_mnemonic: [-102, 'That’s not quite right. Please try again.'],
  duplicate_mnemonic: [-103, 'This master key already exists on your device. Please try another.'],
  INVALID_ACCOUNT: [-1001],
  INVALID_TIME: [-1002],
  INVALID_FEE: [-1016],
  PENDING_TX: [-6005],
  FULLNODE_DOWN: [-9999, 'The network is a little busy. Please try again later.'],
} satisfies Record<string, Entry>
