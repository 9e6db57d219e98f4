/*
 * Draws the accounts of the current master key as rows that can be put in use, opened or deleted.
 * The accounts, the default payment address and the node devices come from the store, while the
 * row handlers come from withKeychainActions, which wraps the export, so a caller passes only
 * Scroll. Each focus of the screen asks for the devices again, and the rows follow once the store
 * has them.
 */
import type { ComponentType } from 'react'
import FlatList from '@/components/core/FlatList'
import type { ScrollViewProps } from '@/components/core/ScrollView'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { actionFetchDevices } from '@/screens/settings/state/settingActions'
import { settingSelector } from '@/screens/settings/state/settingSlice'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { defaultAccountSelector, listAccountSelector } from '../state/account/accountSelectors'
import { currentMasterKeySelector } from '../state/master-key/masterKeySelectors'
import { walletSelector } from '../state/walletSlice'
import { isNodeAccount } from './isNodeAccount'
import KeychainItem from './KeychainItem'
import { scrollArea } from './scrollArea'
import { withKeychainActions, type KeychainHandlers } from './withKeychainActions'

interface KeychainListProps {
  /** What the list scrolls in. */
  Scroll: ComponentType<ScrollViewProps>
}

/** Right after a switch the store still holds the accounts of the master key before. */
const isLoadedSelector = (state: RootState) => walletSelector(state) === currentMasterKeySelector(state)?.wallet

/** The keychains of the current master key, drawn as they come near the screen. */
const KeychainList = ({ Scroll, ...handlers }: KeychainListProps & KeychainHandlers) => {
  const keychains = useAppSelector(listAccountSelector)
  const { paymentAddress } = useAppSelector(defaultAccountSelector)
  // While devices is unset no row can be deleted, because an account that runs a node can't be
  // told from the others yet. Once it is there, three accounts of which one runs a node give two
  // deletable rows; a single account gives none, as 1 > 1 is false.
  const { devices } = useAppSelector(settingSelector)
  const dispatch = useAppDispatch()
  useFocus(() => void dispatch(actionFetchDevices()))
  // The selector in this condition runs on every render and no hook comes after the return, so the
  // order of hooks stays the same whether or not the list is drawn.
  if (!useAppSelector(isLoadedSelector)) return <LoadingContainer />
  return (
    <FlatList
      {...scrollArea}
      data={keychains}
      keyExtractor={({ ValidatorKey, name = '' }) => ValidatorKey ?? name}
      renderScrollComponent={props => <Scroll {...props} />}
      renderItem={({ item, index }) => (
        <KeychainItem
          {...handlers}
          keychain={item}
          isDefault={item.paymentAddress === paymentAddress}
          isDeletable={keychains.length > 1 && !!devices && !isNodeAccount(item, devices)}
          isLast={index === keychains.length - 1}
        />
      )}
    />
  )
}

export default withKeychainActions(KeychainList)
