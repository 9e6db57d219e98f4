import { noAnswer } from '../chain/http'
import { callService } from '../chain/service'
import { ACCOUNT_CONSTANT, STATUS_CODE_SHIELD_PORTAL, STATUS_CODE_UNSHIELD_PORTAL, TX_TYPE } from '../constants'
import type { AccountWallet } from './AccountWallet'
import type { PortalTx } from './historyTypes'
import { orLastList } from './lastLists'
import { sentence } from './rows'

// The portal moves coins such as BTC without a bridge service.

const callPortal = <T>({ services }: AccountWallet, path: string, body?: object): Promise<T> =>
  callService<T>(services.portalService, path, { body })

interface PortalRecord {
  txId: string
  reqTxID: string
  externalTxID: string
  time: number
  amount: number | string
  status: string
  confirmations?: number
  externalFee?: number | string
  quorlanAddress: string
  externalAddress: string
}

const portalRow = (record: PortalRecord, isShield: boolean, tokenID: string): PortalTx => {
  const codes: Record<string, number> = isShield ? STATUS_CODE_SHIELD_PORTAL : STATUS_CODE_UNSHIELD_PORTAL
  return {
    ...record,
    tokenID,
    txType: isShield ? TX_TYPE.SHIELDPORTAL : TX_TYPE.UNSHIELDPORTAL,
    txTypeStr: isShield ? 'Shield' : 'Unshield',
    status: codes[record.status] ?? 0,
    statusStr: sentence(record.status),
    fee: isShield ? 0 : ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
    externalFee: record.externalFee ?? 0,
  }
}

const readPortal = async (account: AccountWallet, tokenID: string, isShield: boolean): Promise<PortalTx[]> => {
  const path = `${isShield ? 'shields' : 'unshields'}?PaymentAddress=${account.PaymentAddress}&TokenID=${tokenID}`
  return (await callPortal<PortalRecord[]>(account, path)).map(record => portalRow(record, isShield, tokenID))
}

/** Shields and unshields through the portal; empty for every other coin. */
export const portalHistory = async (
  account: AccountWallet,
  tokenID: string,
  isShadeToken = false,
): Promise<{ list: PortalTx[]; isStale: boolean }> => {
  if (!isShadeToken) return { list: [], isStale: false }
  return orLastList(`${account.services.portalService} ${account.texts.PublicKey} ${tokenID}`, async () => {
    if (!(await portalCoin(account, tokenID)).IsPortal) return []
    return (await Promise.all([readPortal(account, tokenID, true), readPortal(account, tokenID, false)])).flat()
  })
}

/** The portal's shield as it stands now. */
export const updateStatusShieldPortalTx = async (account: AccountWallet, entry: Partial<PortalTx>, tokenID: string) =>
  (await readPortal(account, tokenID, true)).find(({ txId }) => txId === entry.txId)

/** The portal's unshield as it stands now. */
export const updateStatusUnShieldPortalTx = async (account: AccountWallet, entry: Partial<PortalTx>) =>
  entry.tokenID ? (await readPortal(account, entry.tokenID, false)).find(({ txId }) => txId === entry.txId) : undefined

interface PortalCoin {
  IsPortal: boolean
  MinShieldAmount: number
  MinUnshieldAmount: number
}

const portalCoin = (account: AccountWallet, tokenID: string) => callPortal<PortalCoin>(account, `coins/${tokenID}`)

export const handleCheckIsPortalToken = async (
  account: AccountWallet,
  { tokenID }: { tokenID: string },
): Promise<boolean> => {
  const isPortal: unknown = (await portalCoin(account, tokenID))?.IsPortal
  if (typeof isPortal !== 'boolean') throw noAnswer('The service')
  return isPortal
}

/** Smallest deposit, in base units of the shielded coin. */
export const handleGetPortalMinShieldAmount = async (
  account: AccountWallet,
  { tokenID }: { tokenID: string },
): Promise<number> => (await portalCoin(account, tokenID)).MinShieldAmount

/** Smallest unshield, in base units of the coin. */
export const handleGetPortalMinUnShieldAmount = async (
  account: AccountWallet,
  { tokenID }: { tokenID: string },
): Promise<number> => (await portalCoin(account, tokenID)).MinUnshieldAmount

/** What the outside chain takes for an unshield at present, in base units of the coin. */
export const handleGetAverageUnshieldFee = (account: AccountWallet): Promise<number> =>
  callPortal<number>(account, 'unshield-fee')

/** The account's own deposit address. Rejects with "Shielding address is not compatible…" when there can't be one. */
export const handleGenerateShieldingAddress = async (
  account: AccountWallet,
  { tokenID, qlnAddress, chainName }: { tokenID: string; qlnAddress: string; chainName: string },
): Promise<string> => {
  const body = { TokenID: tokenID, PaymentAddress: qlnAddress, ChainName: chainName }
  return (await callPortal<{ Address: string }>(account, 'shielding-address', body)).Address
}

interface Registration {
  qlnAddress: string
  shieldingAddress: string
}

/** Whether the portal already watches the address for the account. */
export const handleCheckPortalShieldingAddresssExisted = (
  account: AccountWallet,
  request: Registration,
): Promise<boolean> =>
  callPortal<boolean>(
    account,
    `registration?PaymentAddress=${request.qlnAddress}&ShieldingAddress=${request.shieldingAddress}`,
  )

/** Asks the portal to watch the address. */
export const handleAddPortalShieldingAddresss = (account: AccountWallet, request: Registration): Promise<boolean> =>
  callPortal<boolean>(account, 'registration', {
    PaymentAddress: request.qlnAddress,
    ShieldingAddress: request.shieldingAddress,
  })
