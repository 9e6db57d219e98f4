import { useMemo, useState, type ComponentType } from 'react'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { getPoolConfig, getUserPoolData } from '../api/provideApi'
import type { PoolConfigModel } from '../models/poolConfig'
import { groupPoolCoins, loadUserPoolData, type GroupedCoin } from '../models/poolGroups'
import { withCoinDecimals, type UserCoinPoolModel } from '../models/userCoinPool'
import { useDebouncedLoad } from './useDebouncedLoad'

type Account = AccountProps['account']

export interface PoolDataProps extends Omit<ReturnType<typeof loadUserPoolData>, 'userData'> {
  loading: boolean
  /** Of the last load. */
  hasFailed: boolean
  /** Absent, like `userData`, from each focus until its load has brought it. */
  config?: PoolConfigModel
  groupedCoins: GroupedCoin[]
  /** Rows whose term is no longer offered have the decimals of their coin. */
  userData?: UserCoinPoolModel[]
  nativeToken: ReturnType<ReturnType<typeof getPrivacyDataByTokenID>>
  /** Always starts a load: a pull looks at `loading` first. */
  onLoad: (account?: Account) => void
}

/** Loads the pool's terms and the account's rows whenever the screen comes to the front. Needs `withAccount`. */
export const withPoolData = <Props extends { account: Account }>(Screen: ComponentType<Props & PoolDataProps>) =>
  function WithPoolData(props: Omit<Props, keyof PoolDataProps>) {
    const { account } = props as Props
    const address = account.PaymentAddress ?? ''
    const dispatch = useAppDispatch()
    const coinOf = useAppSelector(getPrivacyDataByTokenID)
    const [config, setConfig] = useState<PoolConfigModel>()
    const [groupedCoins, setGroupedCoins] = useState<GroupedCoin[]>([])
    const [rows, setRows] = useState<UserCoinPoolModel[] | undefined>([])

    const { loading, hasFailed, load, loadSoon } = useDebouncedLoad<void>(
      address,
      MESSAGES.CAN_NOT_GET_POOL_DATA,
      async (_, isWanted) => {
        inBackground(dispatch(loadMissingLists()))
        const loaded = await getPoolConfig()
        if (!isWanted()) return
        setConfig(loaded)
        setGroupedCoins(groupPoolCoins(loaded.coins))
        const received = await getUserPoolData(address, loaded.coins)
        if (isWanted()) setRows(received)
      },
    )

    useFocus(() => {
      setRows(undefined)
      setConfig(undefined)
      loadSoon()
    }, address)

    const own = useMemo(() => loadUserPoolData((rows ?? []).map(row => withCoinDecimals(row, coinOf))), [rows, coinOf])

    return (
      <Screen
        {...(props as Props)}
        {...own}
        userData={rows && own.userData}
        loading={loading}
        hasFailed={hasFailed}
        config={config}
        groupedCoins={groupedCoins}
        nativeToken={coinOf(QIV_ID)}
        // Whoever asks late may name an account that is no longer the chosen one, which alone is ever loaded.
        onLoad={asked => asked && load()}
      />
    )
  }
