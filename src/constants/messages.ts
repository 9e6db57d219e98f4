import { INSUFFICIENT_BALANCE, NOT_ENOUGH_NETWORK_FEE } from 'chain-sdk/src/constants'
import { supportEmail } from '@/settings'

/** Texts for the user that several screens share. */
export const MESSAGES = {
  KEY_OR_PHRASE: 'This looks like a key or a recovery phrase. Never enter one here.',
  VNODE_WITHDRAWAL: 'Withdrawal initiated! Your balance will update in approximately 5 minutes.',
  ALL_NODE_WITHDRAWAL: 'Withdrawal initiated! Your balance will update when the process is complete.',
  SHADENODE_WITHDRAWAL:
    'Withdrawal initiated! This process may take up to 24 hours. Your balance will update when the process is complete.',
  CAN_NOT_GET_SHADEDEX_TRADE_HISTORIES: 'Please refresh this screen to reload your shadeDEX history.',
  CAN_NOT_GET_SHADEDEX_DATA: 'Please refresh this screen to reload shadeDEX.',
  CAN_NOT_GET_POOL_DATA: 'Please refresh this screen to reload Provide.',
  CAN_NOT_GET_POOL_HISTORIES: 'Please refresh this screen to reload your Provide history.',
  INSUFFICIENT_BALANCE,
  NOT_ENOUGH_NETWORK_FEE,
  CHANGE_WIFI_SUCCESSFULLY_TITLE: 'Success!',
  CHANGE_WIFI_SUCCESSFULLY_DESCRIPTION: 'You changed your Node’s Wi-Fi network.',
  CAN_NOT_CHANGE_WIFI: 'Unable to change Wi-Fi networks. Please try again.',
  CAN_NOT_GET_HOTSPOT_ID: 'Can not get hotspot id.',
  CAN_NOT_CONNECT_HOTSPOT: `Unable to connect to Node. Please find it in your Wi-Fi list and try connecting again. If that doesn't work, please contact ${supportEmail}.`,
  NODE_OUT_OF_DATE:
    'Your Node is currently undergoing a firmware upgrade, which should take just a few minutes. Simply try again later.',
  NODE_NOT_SUPPORTED_UPDATE_WIFI_TITLE: `Please reach out to ${supportEmail}.`,
  NODE_NOT_SUPPORTED_UPDATE_WIFI_DESCRIPTION: `Your Node is not up to date. Please reach out to ${supportEmail} for support.`,
  UPDATE_WIFI_INSTRUCTION:
    'Please turn off cellular data on your device. Using Wi-Fi only, make sure your Node is online before proceeding to change networks.',
  MAKE_UPDATE_FIRMWARE_NODE:
    'Make sure your firmware is up to date and that everything is working properly. This may take a few minutes. Your screen will update when the process is complete.',
  UPDATE_FIRMWARE_NODE_DONE: 'All done! Your Node is as good as new.',
  UPDATE_FIRMWARE_NODE_FAIL: 'Please power cycle your Node to continue.',
} as const
