/*
 * Shows the page that explains the export and starts it. It holds no state: the wrapper supplies
 * the action and the flag that opens the progress modal.
 */
import { StyleSheet } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import { FONT } from '@/theme/font'
import { withExportCSV, type ExportCSVProps } from './withExportCSV'

/**
 * The separator contains two line breaks, so the sentences appear as two paragraphs with an empty
 * line between them.
 */
const EXPLANATION = [
  'We need file and folder permission so we can export csv and stored it in your device. Please grant us the permission.',
  'We will export transaction data of trade, provide and withdraw node rewards.',
].join(' \n\n ')

const styles = StyleSheet.create({
  text: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, lineHeight: FONT.SIZE.regular + 8 },
  button: { marginTop: 32 },
})

const ExportCSVScreen = ({ loadingExportCSV, exportCSV }: ExportCSVProps) => (
  <ScreenLayout header="Reporting" scrollable>
    <Text style={styles.text}>{EXPLANATION}</Text>
    <ButtonBasic title="Export" btnStyle={styles.button} onPress={exportCSV} />
    <ProgressTxModal open={loadingExportCSV} />
  </ScreenLayout>
)

/**
 * The wrapper fills in both props, so the exported screen takes none itself.
 */
export default withExportCSV(ExportCSVScreen)
