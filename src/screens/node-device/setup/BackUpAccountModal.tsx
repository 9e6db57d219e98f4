import SuccessModal from '@/components/modals/SuccessModal'

/** The last word of a setup. */
const BackUpAccountModal = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <SuccessModal
    visible={visible}
    title="Keep your Node safe."
    extraInfo="A keychain has been created for you. Remember to copy your private key and keep it somewhere safe."
    closeSuccessDialog={onClose}
  />
)

export default BackUpAccountModal
