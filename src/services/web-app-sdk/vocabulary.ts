// What a shadeApp page and the wallet call things. A message is a name, a bar and a JSON text, either way.

const PAGE_COMMANDS = {
  SEND_TX: 'send_tx',
  SELECT_PRIVACY_TOKEN_BY_ID: 'select_privacy_token_by_id',
  SET_LIST_SUPPORT_TOKEN_BY_ID: 'set_list_support_token_by_id',
  REQUEST_OPEN_CAMERA_QR_CODE: 'request_open_camera_qr_code',
} as const

export const CONSTANTSDK = { COMMANDS: PAGE_COMMANDS } as const

export const COMMANDS = { ...PAGE_COMMANDS, ON_RECEIVE_QR_CODE: 'on_receive_qr_code' } as const

export const DATA_NAMES = {
  TOKEN_INFO: 'token_info',
  // Pages know it by this spelling.
  PAYMENT_ADDRESS: 'payment_andress',
  TX_PENDING_RESULT: 'tx_pending_result',
  LIST_TOKEN: 'list_token',
  EXTRA_DATA: 'extra_data',
  DEVICE_ID: 'device_id',
  PUBLIC_KEY: 'public_key',
} as const

/** Ids of well-known coins, for pages to ask for. */
export const SUPPORTED_TOKEN = {
  shadeETH: 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f',
  shadeBTC: 'b832e5d3b1f01a4f0623f7fe91d6673461e1f5d37d91fe78c5c2e6183ff39696',
  shadeBNB: 'b2655152784e8639fa19521a7035f331eea1f1e911b2f3200a507ebb4554387b',
  shadeUSD: 'b20810f4d2a1dde8046028819d9fa12549e04ce14fb299594da8cfca9be5d856',
  shadeTomo: 'a0a22d131bbfdc892938542f0dbe1a7f2f48e16bc46bf1c5404319335dc1f0df',
  shadeUSDT: '716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0',
} as const

export interface PageError {
  code: string
  message: string
}

const ERROR_CODE = { USER_CANCEL_SEND_TX: 'user_cancel_send_tx', SEND_TX_ERROR: 'send_tx_error' } as const

const createError = (code: string, message: string): PageError => ({ code, message })

export const ERRORSDK = {
  ERROR_CODE,
  createError,
  user_cancel_send_tx: createError(ERROR_CODE.USER_CANCEL_SEND_TX, 'The user cancelled the payment.'),
} as const

export const writeMessage = (name: string, value: unknown): string => `${name}|${JSON.stringify(value)}`
