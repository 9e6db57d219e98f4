/*
 * Loads the list of networks, shows it, and carries out the switch to another one. The outer
 * screen holds the list and tells the screen that opened it once loading is done; the inner list
 * handles the choice. A switch runs under a loading modal and ends in a restart of the app.
 */
import { useEffect, useRef, useState } from 'react'
import { onClickView } from '@/components/common/ViewUtil'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import LoadingModal from '@/components/modals/LoadingModal'
import Toast from '@/components/toast/Toast'
import { restartApp } from '@/platform/restart'
import { Server } from '@/services/wallet/Server'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { switchNetwork } from '@/services/wallet/switchNetwork'
import { useParam } from '@/utils/navigation/useNavigation'
import NetworkItem from './NetworkItem'

/**
 * Catches the failure itself and shows it as a toast, so the caller's steps after the await run in
 * either case.
 */
const setDefaultNetwork = async (network: ServerRecord) => {
  try {
    await switchNetwork(network)
    Toast.showInfo('You successfully changed networks.')
  } catch {
    Toast.showError('Something went wrong. Please try again.')
  }
}

/**
 * Undefined if no network has the mark; then no row is shown as active.
 */
const findDefaultNetwork = (networks: readonly ServerRecord[]) => networks.find(network => network.default)?.id

const NetworkList = ({ networks }: { networks: readonly ServerRecord[] }) => {
  const [isBusy, setBusy] = useState(false)
  // A ref changes at once, whereas isBusy would still be false for a second tap that arrives
  // before the next render.
  const isSwitching = useRef(false)
  // The initialiser runs once per mount, so all rows and renders share one wrapped handler. The
  // network comes in as an argument, and the ref and the state setter stay the same, so the
  // closure doesn't go stale.
  const [handleActive] = useState(() =>
    onClickView(async (network: ServerRecord) => {
      // One switch a run: a second one would swap the wallets back while the app restarts.
      if (isSwitching.current) return
      // Not set back anywhere, not even after a failure: this list accepts no further switch while
      // it is mounted.
      isSwitching.current = true
      setBusy(true)
      await setDefaultNetwork(network)
      setBusy(false)
      // Not in an effect: the restart is due even if this screen has gone meanwhile.
      setTimeout(restartApp)
    }),
  )
  const activeNetworkId = findDefaultNetwork(networks)
  return (
    <>
      <Header title="Network" />
      <ScrollViewBorder paddingBottom>
        {networks.map(network => (
          <NetworkItem
            key={network.id}
            network={network}
            active={network.id === activeNetworkId}
            onActive={() => void handleActive(network)}
          />
        ))}
      </ScrollViewBorder>
      <LoadingModal loading={isBusy} />
    </>
  )
}

const NetworkSettingScreen = () => {
  const [networks, setNetworks] = useState<readonly ServerRecord[]>()
  // Holds the function from the first render, so the effect that depends on it loads the list once
  // per mount.
  const onReloadedNetworks = useRef(useParam('NetworkSetting', 'onReloadedNetworks')).current

  useEffect(() => {
    const reloadNetworks = async () => {
      try {
        // Empty entries are dropped here, as the list reads id and default from each one.
        setNetworks((await Server.get()).filter(Boolean))
        if (typeof onReloadedNetworks === 'function') onReloadedNetworks()
      } catch {
        Toast.showError('Something went wrong. Please refresh the screen.')
        // After a failed load the list becomes empty, which replaces the loading view. If the
        // callback threw after the list had arrived, that list is kept.
        setNetworks(loaded => loaded ?? [])
      }
    }
    void reloadNetworks()
  }, [onReloadedNetworks])

  // Undefined means still loading. An empty array is truthy and shows the list with its header.
  return networks ? <NetworkList networks={networks} /> : <LoadingContainer />
}

export default withLayout_2(NetworkSettingScreen)
