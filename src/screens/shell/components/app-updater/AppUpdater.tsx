import { useEffect } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { routeNames } from '@/constants/routeNames'
import { actionToggleBackupAllKeys, isToggleBackupAllKeysSelector } from '@/screens/settings/state/settingSlice'
import { sleep } from '@/utils/async/wait'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import UpdaterDialog from './UpdaterDialog'
import { useUpdates } from './useUpdates'

const { BUILD_VERSION } = CONSTANT_CONFIGS

const REMINDER =
  'Congratulations, welcome to the latest Quorlan app with Privacy version 2.\n Please back up all keychains in a safe place prior to doing any other actions, it will help you recover funds in unexpected circumstances.\n(Note: take your own risk if you ignore it)'

/**
 * Checks for an update of the app's script when it is mounted. It draws only its dialogs: what is new after an update,
 * and, once for good, the reminder to back up the keys.
 */
const AppUpdater = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const isReminderOn = useAppSelector(isToggleBackupAllKeysSelector)
  const { downloading, updating, firstRun, check, closeNews } = useUpdates()

  useEffect(() => {
    AppUpdater.update = () => void check()
  }, [check])
  useEffect(() => {
    if (firstRun) AppUpdater.appVersion = firstRun.appVersion
  }, [firstRun])

  const goToBackup = async () => {
    dispatch(actionToggleBackupAllKeys(false))
    await sleep(200)
    navigate(routeNames.BackupKeys)
  }

  return (
    <>
      <UpdaterDialog
        visible={Boolean(firstRun)}
        title={`What's new in ${BUILD_VERSION}?`}
        text={firstRun?.description ?? ''}
        onClose={closeNews}
      />
      <UpdaterDialog
        visible={isReminderOn && !updating && !downloading && !firstRun}
        title="Updated new version"
        text={REMINDER}
        onClose={() => void goToBackup()}
      >
        <BtnPrimary title="Go to backup" wrapperStyle={{ marginTop: 30 }} onPress={() => void goToBackup()} />
      </UpdaterDialog>
    </>
  )
}

/** Checks again, once an updater was mounted. */
AppUpdater.update = (): void => undefined
/** The version that the Settings show: the build's, or that of the update that was just installed. */
AppUpdater.appVersion = BUILD_VERSION as string

export default AppUpdater
