import SuccessModal from '@/components/modals/SuccessModal'

interface MissingSetupModalProps {
  visible: boolean
  onResume: () => void
  onGoBack: () => void
}

/** Offers to go on with a device's setup that stopped before its end. */
const MissingSetupModal = ({ visible, onResume, onGoBack }: MissingSetupModalProps) => (
  <SuccessModal
    visible={visible}
    title="Something stopped unexpectedly"
    extraInfo="Please resume setup to bring Node online."
    buttonTitle="Back"
    closeSuccessDialog={onGoBack}
    successTitle="Resume"
    onSuccess={onResume}
  />
)

export default MissingSetupModal
