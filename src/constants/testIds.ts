// Interface tests find controls by these texts, whatever the screen; several controls may share one.

export const HEADER = {
  BACK_BUTTON: 'header-back-btn',
  TITLE: 'header-title',
  SUBTITLE: 'header-subtitle',
  RIGHT_BUTTON: 'header-right-btn',
} as const

export const GENERAL = { SELECTED_NETWORK_FEE_UNIT: 'selected-network-fee-unit' } as const

/** The send form and the portal unshield form. */
export const SEND = {
  ADDRESS_INPUT: 'address-input',
  AMOUNT_INPUT: 'amount-input',
  MEMO_INPUT: 'memo-input',
  SUBMIT_BUTTON: 'submit-btn',
  ADDRESS_BOOK_ICON: 'address-book-icon',
  MAX_BUTTON: 'max-button',
} as const

export const WALLET = {
  TOKEN_CODE: 'token-code',
  TOKEN_NAME: 'token-name',
  TOKEN_ITEM_VAL: 'token-item-value',
} as const

/** Rows of a coin's history. */
export const TOKEN = {
  TRANSACTION_TYPE: 'transaction-type',
  TRANSACTION_CONTENT: 'transaction-content',
  TRANSACTION_TIME: 'transaction-time',
  TRANSACTION_STATUS: 'transaction-status',
} as const

export const COPYABLE_ADDRESS = { ADDRESS: 'address', CPY_ICO: 'copy_icon' } as const
