import { View } from 'react-native'
import Modal from '@/components/core/Modal'
import { modalStyles } from '@/components/core/modalStyles'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { QrCamera } from '@/platform/QrCamera'
import { COLORS } from '@/theme/colors'
import { shadeAppStyles as styles } from './shadeAppStyles'

const noCamera = (
  <View style={styles.noCamera}>
    <Text style={styles.centered}>Can not use QR Scanner right now, please enable camera permission</Text>
  </View>
)

/** The scanner that a page opens. Not the app's own one: a page must never get a code that was scanned for a form. */
const PageScanner = ({ onRead, onClose }: { onRead: (text: string) => void; onClose: () => void }) => (
  <Modal visible close={onClose} isShowHeader={false}>
    <View style={styles.scannerStrip}>
      <TouchableOpacity style={modalStyles.closeBtn} onPress={onClose} accessibilityLabel="Close">
        <Glyph name="close" size={30} color={COLORS.colorGreyBold} />
      </TouchableOpacity>
    </View>
    <QrCamera onRead={text => text && onRead(text)} notAuthorizedView={noCamera} style={styles.scanner} />
  </Modal>
)

export default PageScanner
