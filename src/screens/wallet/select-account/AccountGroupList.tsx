/*
 * Lists accounts in one section per keychain, and turns a tap on an account into leaving the
 * screen and switching to it. Taps pass through one debounced function shared by the rows, while
 * folding is local state that only decides which sections get their accounts as data.
 */
import debounce from 'lodash/debounce'
import { useEffect, useMemo, useState, type ReactElement } from 'react'
import { SectionList, StyleSheet, type RefreshControlProps } from 'react-native'
import { useMovingRows } from '@/components/common/movingRows'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import type { MasterKeyGroup } from '../state/master-key/masterKeySelectors'
import AccountGroup from './AccountGroup'
import AccountItem from './AccountItem'
import { selectAccount, type SelectableAccount } from './selectAccount'

interface AccountGroupListProps {
  groups: readonly MasterKeyGroup[]
  refreshControl?: ReactElement<RefreshControlProps>
}

const styles = StyleSheet.create({ content: { paddingTop: 24, paddingBottom: 50 } })

/**
 * One shared array, so a folded section gets the same empty data on each render.
 */
const NO_ACCOUNTS: MasterKeyGroup['child'] = []

/** Leaves the screen with the account that is tapped; of a burst of taps with the last. */
const useSelect = () => {
  const dispatch = useAppDispatch()
  const { goBack } = useNavigation()
  const handleSelectedAccount = useParam('SelectAccount', 'handleSelectedAccount')
  // The memo keeps one timer across renders; with a new function per render, taps on either side
  // of a render would each go through. Taps at 0, 40 and 80 ms lead to one call at about 180 ms,
  // with the last account.
  const select = useMemo(
    () =>
      debounce((account: SelectableAccount) => {
        // The screen closes before the switch begins; the opener is told only once the switch has
        // ended.
        goBack()
        const tellOpener = () => typeof handleSelectedAccount === 'function' && handleSelectedAccount()
        inBackground(dispatch(selectAccount(account)).then(tellOpener))
      }, 100),
    [dispatch, goBack, handleSelectedAccount],
  )
  // Whoever has left by the back button meanwhile must not be taken back another step.
  useEffect(() => () => select.cancel(), [select])
  return select
}

/** Accounts by keychain, drawn as they come near the screen. */
const AccountGroupList = ({ groups, refreshControl }: AccountGroupListProps) => {
  const select = useSelect()
  // Names the rows in the order they are drawn. The addresses must be the ones AccountItem passes
  // to isStrayTap.
  useMovingRows(groups.flatMap(({ name, child }) => [name, ...child.map(({ PaymentAddress }) => PaymentAddress)]))
  // Holds the folded names, not the open ones, so a keychain that appears later starts open.
  const [folded, setFolded] = useState<readonly string[]>([])
  const toggle = (name: string) =>
    setFolded(names => (names.includes(name) ? names.filter(other => other !== name) : [...names, name]))
  return (
    <SectionList
      sections={groups.map(({ name, child }) => ({ name, data: folded.includes(name) ? NO_ACCOUNTS : child }))}
      keyExtractor={({ ValidatorKey }) => ValidatorKey}
      renderSectionHeader={({ section: { name } }) => (
        <AccountGroup name={name} isExpanded={!folded.includes(name)} onToggle={toggle} />
      )}
      renderItem={({ item }) => <AccountItem account={item} onPress={select} />}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
      refreshControl={refreshControl}
    />
  )
}

export default AccountGroupList
