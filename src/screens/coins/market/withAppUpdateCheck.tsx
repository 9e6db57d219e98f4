import { useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import GlobalModal from '@/components/global-modal/GlobalModal'
import { ExHandler } from '@/errors/ExHandler'
import { canOpenUrl } from '@/platform/links'
import { storeLink } from '@/platform/storeLink'
import AppUpdater from '@/screens/shell/components/app-updater/AppUpdater'
import { homeAppVersionSelector } from '@/screens/shell/state/app-version/homeSlice'
import { openForeignLink } from '@/services/foreignLinks'
import { linkingService } from '@/services/linkingService'
import { afterStart } from '@/utils/async/afterStart'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { AwaitsCoinsContext } from '../components/NoMarketCoins'
import { getInternalTokenList, getShadeTokenList } from '../state/tokenActions'
import UpdateAvailableModal from './UpdateAvailableModal'
import { useFrameDrawn } from './useFrameDrawn'

const openStore = async (fallback = '') => {
  const link = storeLink()
  const hasStore = await canOpenUrl(link).catch(() => false)
  if (hasStore) linkingService.openUrl(link)
  else openForeignLink(fallback)
}

const OutdatedDialog = () => {
  const { outdatedVersion, Link } = useAppSelector(homeAppVersionSelector)
  return <UpdateAvailableModal visible={!!outdatedVersion} onPress={() => openStore(Link)} />
}

/** Loads the coin lists, and draws what concerns the whole app: its modal and both kinds of update. */
export const withAppUpdateCheck = <Props extends object>(Screen: ComponentType<Props>) => {
  const CheckedScreen = (props: Props) => {
    const dispatch = useAppDispatch()
    // The tab bar doesn't wait for the dialogs, nor for the question to the update service.
    const isFrameDrawn = useFrameDrawn()
    const [awaitsCoins, setAwaitsCoins] = useState(true)
    useEffect(() => {
      // Without this list the market is empty, and the user should know why.
      dispatch(getShadeTokenList()).then(
        coins => setAwaitsCoins(coins.length > 0),
        error => {
          setAwaitsCoins(false)
          new ExHandler(error).showErrorToast()
        },
      )
      afterStart(() => dispatch(getInternalTokenList()))
    }, [dispatch])
    return (
      <HocWrapper>
        <AwaitsCoinsContext value={awaitsCoins}>
          <Screen {...props} />
        </AwaitsCoinsContext>
        <GlobalModal />
        {isFrameDrawn && <AppUpdater />}
        {isFrameDrawn && <OutdatedDialog />}
      </HocWrapper>
    )
  }
  return CheckedScreen
}
