/*
 * Raises the things that appear above a page: toasts, an alert, a modal in two styles and the
 * device log. Toasts and the alert are plain function calls that need no state here. The modal and
 * the log panel are rendered by this component and follow its state.
 */
import { useState } from 'react'
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Alert from '@/components/core/Alert'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import DeviceLog from '@/components/log/DeviceLog'
import { showError, showInfo, showSuccess, showWarning } from '@/services/toast'

const Overlays = () => {
  // One value drives both styles, so they can't be open together: undefined is closed, and the
  // other two open the same Modal with a different `transparent`.
  const [modal, setModal] = useState<'page' | 'transparent' | undefined>()
  // Nothing sets this back to false, so the panel stays until the page unmounts.
  const [hasLog, setLog] = useState(false)
  const close = () => setModal(undefined)
  return (
    <View>
      <BtnPrimary title="Success" onPress={() => showSuccess('Copied')} />
      <BtnPrimary title="Error" onPress={() => showError('Something went wrong. Please try again. '.repeat(4))} />
      <BtnPrimary title="Info" onPress={() => showInfo('One line that is just a little wider than the box')} />
      <BtnPrimary title="Warning" onPress={() => showWarning('Please make sure the app has access to your camera.')} />
      <BtnPrimary
        title="Alert"
        onPress={() =>
          Alert.alert('Remove keychain?', 'This can not be undone.', [
            { text: 'Cancel', style: 'cancel' },
            { text: 'Remove' },
          ])
        }
      />
      <BtnPrimary title="Modal" onPress={() => setModal('page')} />
      <BtnPrimary title="Transparent modal" onPress={() => setModal('transparent')} />
      <BtnPrimary
        title="Log"
        onPress={() => {
          // This only schedules a render, so on the first press the entry below is logged before
          // the panel has mounted.
          setLog(true)
          DeviceLog.logInfo('An entry that is certainly longer than one line of this narrow panel can show')
        }}
      />
      <Modal
        visible={modal !== undefined}
        transparent={modal === 'transparent'}
        close={close}
        headerText="A header text that is much too long for one line"
      >
        <Text>Content</Text>
      </Modal>
      {hasLog && <DeviceLog />}
    </View>
  )
}

export default Overlays
