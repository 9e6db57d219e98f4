import SuccessModal from '@/components/modals/SuccessModal'

/** A phone names and joins networks only for apps that may know its location. */
const LocationModal = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <SuccessModal
    visible={visible}
    title="Help Node find you"
    extraInfo="Please give the app permission to access your location."
    closeSuccessDialog={onClose}
  />
)

export default LocationModal
