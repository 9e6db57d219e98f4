import type { ComponentType } from 'react'
import { isMaybeSent } from 'chain-sdk'
import { actionGetNodesInfoFromApi } from '@/screens/node/state/nodeListActions'
import { actionUpdateShadeNodeItem, actionUpdateVNodeItem } from '@/screens/node/state/nodeRefresh'
import { actionCheckWithdrawTxs } from '@/screens/node/state/nodeWithdrawals'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import type { DetailData } from './withNodeItemDetailData'

/** A push message brings a text in a callback's place. */
const callable = <Callback,>(param: Callback) => (typeof param === 'function' ? param : undefined)

const useNodeItemDetailHandlers = ({ item, isLoading, setProcessing }: DetailData) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const onStake = callable(useParam('NodeItemDetail', 'onStake'))
  const onUnstake = callable(useParam('NodeItemDetail', 'onUnstake'))
  const onWithdraw = callable(useParam('NodeItemDetail', 'onWithdraw'))
  const onImport = callable(useParam('NodeItemDetail', 'onImport'))

  return {
    /** After a withdrawal has gone out, or may have, the button stays off for as long as the screen is open. */
    onWithdrawPress: async () => {
      if (!onWithdraw) return
      setProcessing(true)
      try {
        await onWithdraw(item)
      } catch (error) {
        if (!isMaybeSent(error)) setProcessing(false)
      }
    },
    onStakePress: () => onStake?.(item),
    onUnStakePress: () => onUnstake?.(item),
    onImportAccountPress: () => (onImport ? onImport() : navigate('ImportAccount', {})),
    onChangeWifiPress: () => navigate('NodeUpdateWifi', { device: item }),
    onUpdateNode: () => navigate('UpdateNodeFirmware', { host: item.Host }),
    onPressMonitorDetail: () => navigate('MonitorDetail', { blsKey: item.PublicKeyMining ?? '' }),
    onRefresh: () => {
      if (isLoading) return
      void dispatch(actionGetNodesInfoFromApi())
      void dispatch(actionCheckWithdrawTxs())
      void dispatch(item.IsVNode ? actionUpdateVNodeItem(item) : actionUpdateShadeNodeItem(item.ProductId))
    },
  }
}

export type DetailProps = DetailData & ReturnType<typeof useNodeItemDetailHandlers>

export const withNodeItemDetailHandlers = (Screen: ComponentType<DetailProps>) =>
  function WithNodeItemDetailHandlers(data: DetailData) {
    return <Screen {...data} {...useNodeItemDetailHandlers(data)} />
  }
