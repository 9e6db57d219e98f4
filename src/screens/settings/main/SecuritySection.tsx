/*
 * A settings row for the passcode lock. The switch shows whether a pin is in the store, and a tap
 * changes nothing by itself: it leads to the pin screen, or to an alert that offers the backup
 * screen while no backup is recorded.
 */
import { useState } from 'react'
import SecurityIcon from '@/components/icons/SecurityIcon'
import { CONSTANT_KEYS } from '@/constants/keys'
import { routeNames } from '@/constants/routeNames'
import { alert } from '@/platform/alert'
import { pinSelector } from '@/screens/shell/state/pin/pinSlice'
import { chunkedStorage } from '@/services/chunkedStorage'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import SwitchSection from '../components/SwitchSection'

/**
 * A missing entry reads as 'false'; text that is not JSON, or a failed read, ends in the catch.
 * Each of these counts as not backed up.
 */
const readBackedUp = async (): Promise<boolean> => {
  try {
    return Boolean(JSON.parse((await chunkedStorage.getItem(CONSTANT_KEYS.IS_BACKEDUP_ACCOUNT)) ?? 'false'))
  } catch {
    return false
  }
}

/** The passcode. Who forgets it needs a backup, so that comes first. */
const SecuritySection = () => {
  const { navigate } = useNavigation()
  const isLocked = Boolean(useAppSelector(pinSelector).pin)
  const [isBackedUp, setBackedUp] = useState(false)
  // Tied to focus rather than mount, so a backup made on another screen counts on the way back.
  useFocus(() => void readBackedUp().then(setBackedUp))

  const toggle = () => {
    if (isBackedUp) return navigate(routeNames.AddPin, { action: isLocked ? 'remove' : 'create' })
    alert(
      'Backup your account first',
      'Please back up your accounts before using pass code',
      [
        { text: 'Later', style: 'cancel' },
        { text: 'Back up now', onPress: () => navigate(routeNames.BackupKeys) },
      ],
      { cancelable: false },
    )
  }

  return (
    <SwitchSection
      icon={<SecurityIcon />}
      label="Security"
      description="Passcode lock"
      value={isLocked}
      onValueChange={toggle}
    />
  )
}

export default SecuritySection
