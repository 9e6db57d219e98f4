import { useEffect, useState } from 'react'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { ExHandler } from '@/errors/ExHandler'
import { device } from '@/platform/device'
import { sha256Hex } from '@/platform/hash'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import type { APPSDK, TokenEntry } from '@/services/web-app-sdk/APPSDK'
import { convertUtils } from '@/utils/numbers/convertUtils'

const { QIV_TOKEN_ID, CRYPTO_SYMBOL } = CONSTANT_COMMONS

/** All that a page learns of the wallet. */
export interface WalletData {
  account?: { PaymentAddress?: string; PublicKeyCheckEncode?: string }
  deviceId?: string
  selectedPrivacy?: MaybeCoin
  list?: readonly TokenEntry[]
}

/** QIV, then the followed coins that the page supports. */
export const buildSupportedTokenList = (
  supportTokenIds: readonly string[] = [],
  tokens: readonly Partial<TokenEntry>[] = [],
): TokenEntry[] => {
  const supported = new Set(supportTokenIds)
  const list = new Map<string, TokenEntry>()
  list.set(QIV_TOKEN_ID, { id: QIV_TOKEN_ID, symbol: CRYPTO_SYMBOL.QIV, name: CRYPTO_SYMBOL.QIV })
  for (const { id, symbol, name } of tokens) if (id && supported.has(id)) list.set(id, { id, symbol, name })
  return [...list.values()]
}

export const pushWalletData = (sdk: APPSDK, { account, deviceId, selectedPrivacy, list }: WalletData): void => {
  try {
    if (account?.PaymentAddress) sdk.sendUpdatePaymentAddress(account.PaymentAddress)
    if (account?.PublicKeyCheckEncode) sdk.sendUpdatePublicKey(account.PublicKeyCheckEncode)
    if (deviceId) sdk.sendUpdateDeviceId(deviceId)
    // Without its decimals a page would misread every amount of it.
    if (selectedPrivacy && !selectedPrivacy.isUnread) {
      const { tokenId: id, symbol, name, amount, shadeDecimals } = selectedPrivacy
      const balance = convertUtils.toHumanAmount(amount, shadeDecimals)
      sdk.sendUpdateTokenInfo({ balance, id, symbol, name, nanoBalance: amount, shadeDecimals })
    }
    if (list) sdk.sendListToken(list)
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}

/** An id that is stable for this phone. Never its own one: that logs in at the API service and at the node vendor. */
export const usePageDeviceId = (): string | undefined => {
  const [deviceId, setDeviceId] = useState<string>()
  useEffect(() => {
    device
      .uniqueId()
      .then(id => id && sha256Hex(`shadeApp device id:${id}`))
      .then(setDeviceId, (error: unknown) => new ExHandler(error).showErrorToast())
  }, [])
  return deviceId
}
