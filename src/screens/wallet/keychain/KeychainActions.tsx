/*
 * Builds the menu for the keychains of the current master key. Two functions return the actions as
 * plain data, with their navigation already bound, and the component joins both lists and draws a
 * row for each. The actions that need a master key of its own come first and are left out when
 * there is none or it is the masterless one.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowCurved from '@/components/icons/ArrowCurved'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import IconDownload from '@/components/icons/IconDownload'
import LockArrowIcon from '@/components/icons/LockArrowIcon'
import PaperPlusIcon from '@/components/icons/PaperPlusIcon'
import RestoreIcon from '@/components/icons/RestoreIcon'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation, type ScreenNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { itemStyled } from '../components/itemStyled'
import type { MasterKeyModel } from '../models/MasterKeyModel'
import { currentMasterKeySelector } from '../state/master-key/masterKeySelectors'

/**
 * Describes a row without its position: whether it is first or last is known only after the lists
 * are joined.
 */
interface Action {
  title: string
  icon: ReactNode
  handlePress: () => void
  /** It shows phrases or private keys. */
  isSecret?: boolean
}

/**
 * The overrides for the outer rows: the first has no space above it and the last no line below it.
 * They come after the shared style in the array, because later entries win.
 */
const styles = StyleSheet.create({
  first: { paddingTop: 0 },
  last: { borderBottomWidth: 0 },
  title: { flex: 1, minWidth: 0, marginRight: 12 },
})

/**
 * The border colour depends on the theme, so it is read during render and can't be part of the
 * static styles.
 */
const KeychainActionItem = ({
  title,
  icon,
  handlePress,
  isSecret,
  isFirst,
  isLast,
}: Action & { isFirst: boolean; isLast: boolean }) => (
  <TouchableOpacity
    seenFirst={isSecret}
    style={[
      itemStyled.wrapSetting,
      { borderColor: useColors().border1 },
      isFirst && styles.first,
      isLast && styles.last,
    ]}
    onPress={handlePress}
  >
    <View style={itemStyled.wrapIcon}>{icon}</View>
    <Text style={[itemStyled.mediumBlack, styles.title]}>{title}</Text>
    <ArrowRightGreyIcon style={itemStyled.arrow} />
  </TouchableOpacity>
)

/**
 * Creating a keychain and revealing a phrase both need a master key, so the caller leaves this
 * list out for a missing or masterless one. For a key named Alice the second title is 'Reveal
 * Alice recovery phrase'.
 */
const ofMasterKey = ({ name, mnemonic }: MasterKeyModel, { navigate }: ScreenNavigation): Action[] => [
  { title: 'Create', icon: <PaperPlusIcon />, handlePress: () => navigate(routeNames.CreateAccount) },
  {
    title: `Reveal ${name} recovery phrase`,
    icon: <LockArrowIcon />,
    // Name and phrase are taken from the key this row was built for and travel with the
    // navigation.
    handlePress: () => navigate(routeNames.MasterKeyPhrase, { data: { name, mnemonic, isBackUp: true } }),
    isSecret: true,
  },
]

/**
 * Needs no master key, so these rows are there even if none is selected.
 */
const ofAll = ({ navigate }: ScreenNavigation): Action[] => [
  { title: 'Import a keychain', icon: <IconDownload />, handlePress: () => navigate(routeNames.ImportAccount) },
  { title: 'Back up', icon: <ArrowCurved />, handlePress: () => navigate(routeNames.BackupKeys), isSecret: true },
  { title: 'Restore', icon: <RestoreIcon />, handlePress: () => navigate(routeNames.Standby), isSecret: true },
]

/** What can be done with the keychains of the current master key. */
const KeychainActions = () => {
  const masterKey = useAppSelector(currentMasterKeySelector)
  const navigation = useNavigation()
  // With an ordinary master key there are five rows, 'Create' being first. Otherwise there are
  // three, starting with 'Import a keychain', which then gets the style of a first row.
  const actions = [
    ...(masterKey && !masterKey.isMasterless ? ofMasterKey(masterKey, navigation) : []),
    ...ofAll(navigation),
  ]
  // The title serves as the React key, so no two actions may share one. The index marks the ends:
  // 0 is the first row, and with five rows 4 is the last.
  return actions.map((action, index) => (
    <KeychainActionItem key={action.title} {...action} isFirst={!index} isLast={index === actions.length - 1} />
  ))
}

export default KeychainActions
