import { genNamspace } from './genNamspace'

const typeOf = genNamspace('SELECTED_PRIVACY')

export const SELECTED_PRIVACY_TYPES = { SET: typeOf('SET'), CLEAR: typeOf('CLEAR') } as const

/** Makes a coin the one that the coin screens show; null selects none. */
export const setSelectedPrivacy = (tokenId: string | null) => {
  if (tokenId === undefined) throw new Error('Privacy coin ID is required')
  return { type: SELECTED_PRIVACY_TYPES.SET, data: tokenId }
}

export const clearSelectedPrivacy = () => ({ type: SELECTED_PRIVACY_TYPES.CLEAR })
