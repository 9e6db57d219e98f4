import type { Entry } from './codeString'

/** Failures that the API service reports. One without a text is shown with the service's own words. */
export const apiErrors = {
  api_email_invalid: [-1000],
  api_email_existed: [-1005],
  api_add_private_token_already_existed: [-1023, 'Coin added.'],
  api_insufficient_funds: [-1024, 'The network is a little busy. Please try again later.'],
  api_bnb_memo_required: [-1027, 'Please supply a memo.'],
  api_not_supported_token: [-1029, 'This coin is not supported by the app.'],
  api_trade_maintain: [-2009, 'The exchange is down for maintenance. Please wait then try again later.'],
  api_invalid_type_upload_file: [-8001, 'Please make sure your image is in PNG format.'],
  api_invalid_size_upload_file: [-8002, 'Please ensure your file size is smaller than 50 kB.'],
  api_invalid_arguments: [-9000],
  api_invalid_limit: [-9002],
  api_tx_added: [-80002],
  api_amount_invalid: [-80003],
  api_tx_hash_invalid: [
    -80006,
    'This is taking a little longer than usual, but will be automatically retried soon. Simply check back later.',
  ],
  api_request_cancelled: [-80007, 'Request cancelled.'],
  api_qrcode_fail_ProductNotFound: [-80008, 'This QR code is unfamiliar. Please try again.'],
  api_qrcode_fail_QRCodeAlreadyStaked: [-80009, "You've already set up this Node."],
  api_unstake_fail: [-80011, 'Please try again after your previous transaction has finished processing.'],
  api_paymentaddres_existed: [-100002],
  api_transfer_fail: [-100003],
} satisfies Record<string, Entry>
