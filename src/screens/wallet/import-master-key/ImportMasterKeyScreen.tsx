/*
 * Takes a name and a recovery phrase and turns them into a master key on this device. Depending on
 * the init parameter it either sets up the first key or adds one to those present. Both ways go
 * through run of useMasterKeyWork, which supplies the error and the working state, and they
 * navigate on only after success. The fields keep the text as typed, while checks and actions get
 * trimmed copies.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import BtnScanQrCode from '@/components/buttons/BtnScanQrCode'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { openQrScanner } from '@/components/scanner/openQrScanner'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import MasterKeyButton from '../components/master-key-form/MasterKeyButton'
import { validateMnemonicWithOtherKeys, validateName } from '../components/master-key-form/masterKeyChecks'
import MasterKeyError from '../components/master-key-form/MasterKeyError'
import MasterKeyInput from '../components/master-key-form/MasterKeyInput'
import { useMasterKeyWork } from '../components/master-key-form/useMasterKeyWork'
import { actionLoadInitial } from '../state/master-key/actionLoadInitial'
import { importMasterKey } from '../state/master-key/importMasterKey'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { masterKeysSelector } from '../state/master-key/masterKeySelectors'

/**
 * Two route names share one set of parameters. The component reads them under 'ImportMasterKey'
 * whichever name it was opened by.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ImportMasterKey: { init?: boolean; redirect?: RouteName }
    InitImportMasterKey: RouteParams['ImportMasterKey']
  }
}

const styles = StyleSheet.create({ scan: { marginLeft: 12, paddingVertical: 12 } })

/** Brings a master key that exists elsewhere onto this device, by its recovery phrase. */
const ImportMasterKey = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const isInit = useParam('ImportMasterKey', 'init') === true // a push message can only give a text
  const redirect = useParam('ImportMasterKey', 'redirect', routeNames.MasterKeys)
  const keys = useAppSelector(masterKeysSelector)
  const [typed, setTyped] = useState({ name: '', mnemonic: '' })
  const { error, isInputWrong, clearError, isWorking, run } = useMasterKeyWork()
  // ' Bob ' becomes 'Bob', and a text of blanks becomes empty, which locks the button below.
  const name = typed.name.trim()
  const mnemonic = typed.mnemonic.trim()

  // Merges into the latest state, not into the one of the render that made the callback: a scan
  // may return later and must not undo a name typed before. Clearing the error also unlocks the
  // button after wrong input.
  const change = (part: Partial<typeof typed>) => {
    setTyped(before => ({ ...before, ...part }))
    clearError()
  }

  // The first key skips the comparison with other keys. Loading the initial data is part of the
  // same work, so a failure there is shown here as well and the user stays on this screen.
  const importKey = () => {
    if (isInit) {
      const make = async () => {
        await dispatch(initMasterKey(name, mnemonic))
        await dispatch(actionLoadInitial())
      }
      return void run(make, () => navigate(routeNames.GetStarted))
    }
    // The checks throw, and they do so inside the work so that run can show their messages. The
    // phrase comes first: with a phrase already present and the name '?', the user reads about the
    // phrase.
    const bringIn = async () => {
      validateMnemonicWithOtherKeys(mnemonic, keys)
      validateName(name, keys)
      await dispatch(importMasterKey({ name, mnemonic }))
    }
    // The timestamp makes the refresh parameter differ on each return, so the target can tell a
    // new import from an earlier one. Without a redirect the list of master keys is opened.
    void run(bringIn, () => navigate(...uncheckedRoute(redirect, { refresh: Date.now() })))
  }

  return (
    <ScreenLayout header="Import master key" scrollable keyboardAware>
      <MasterKeyInput
        label="Master key name"
        placeholder="Master"
        value={typed.name}
        onChangeText={text => change({ name: text })}
      />
      <MasterKeyInput
        label="Recovery phrase"
        placeholder="cat dog make ..."
        autoCapitalize="none"
        value={typed.mnemonic}
        onChangeText={text => change({ mnemonic: text })}
        rightComponent={
          <BtnScanQrCode style={styles.scan} onPress={() => openQrScanner(text => change({ mnemonic: text }))} />
        }
      />
      <MasterKeyError text={error} />
      <MasterKeyButton
        label={isWorking ? 'Importing...' : 'Import'}
        onPress={importKey}
        disabled={isWorking || isInputWrong || !name || !mnemonic}
      />
    </ScreenLayout>
  )
}

export default ImportMasterKey
