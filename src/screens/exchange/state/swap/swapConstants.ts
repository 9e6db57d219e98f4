export const FORM_SWAP = 'FORM_SWAP'

/** The form holds amounts as typed; the slice's fields of the same names hold token ids. */
export const formConfigs = {
  formName: FORM_SWAP,
  selltoken: 'selltoken',
  buytoken: 'buytoken',
  slippagetolerance: 'slippagetolerance',
  feetoken: 'feetoken',
} as const

export const ROOT_TAB_SUB_INFO = 'ROOT_TAB_SUB_INFO'
export const TAB_HISTORY_ID = '[swap_sub_info] history order'
