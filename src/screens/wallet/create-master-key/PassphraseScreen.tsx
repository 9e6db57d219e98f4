/*
 * Shows the words of a recovery phrase as numbered chips, with a QR code that copies the phrase
 * when tapped. In back-up mode the phrase comes from the record, and a successful copy closes the
 * screen. Otherwise the phrase is generated here and handed on to the verify screen, where the key
 * is made from it; until then this screen stores nothing.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { clipboard } from '@/components/copy-qr/clipboard'
import QrCode from '@/components/copy-qr/QrCode'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import MasterKeyButton from '../components/master-key-form/MasterKeyButton'
import { withCreationRecord, type CreationRecord } from './creationRecord'
import { generateNewMnemonic } from './generateNewMnemonic'
import { WordChip, WordChips } from './WordChip'

/**
 * Used twice: as the header of the screen, and as the title of what is shown when no record came
 * with the route.
 */
const TITLE = 'Master key phrase'

const styles = StyleSheet.create({
  text: { ...FONT.TEXT.quorlanP1, lineHeight: 24 },
  tile: { alignSelf: 'center', alignItems: 'center', borderRadius: 8, padding: 12, paddingBottom: 8 },
  copy: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 24, marginTop: 8 },
})

/** Shows a recovery phrase: a new one with each opening, or that of an existing master key to back it up. */
const Passphrase = ({ data }: { data: CreationRecord }) => {
  const { navigate, goBack } = useNavigation()
  const { background3 } = useColors()
  const { isBackUp, isInit } = data
  // Made once: the user may be writing it down already.
  const [mnemonic] = useState(() => (isBackUp ? (data.mnemonic ?? '') : generateNewMnemonic()))

  // A refused copy leaves the screen open, so the user can try again. A new phrase keeps it open
  // even after a successful copy, since verifying is the next step.
  const copy = async () => {
    const isCopied = await clipboard.set(mnemonic, { copiedMessage: 'Phrase was copied.' })
    if (isCopied && isBackUp) goBack()
  }
  // Adds the phrase to the record and keeps the name and `isInit`, which the verify screen needs
  // to make the key.
  const verify = () =>
    navigate(isInit ? routeNames.InitVerifyPassphrase : routeNames.VerifyPassphrase, { data: { ...data, mnemonic } })

  // Chips are numbered from 1, so the last of 12 words reads like '12 yellow'. Their position is
  // the React key because a word may occur twice in a phrase.
  return (
    <ScreenLayout header={TITLE} scrollable loading={!mnemonic}>
      <Text style={styles.text}>Save these words in the correct order. Never share this phrase with anyone else.</Text>
      <WordChips>
        {mnemonic.split(' ').map((word, index) => (
          <WordChip key={index} text={`${index + 1} ${word}`} />
        ))}
      </WordChips>
      <TouchableOpacity seenFirst style={[styles.tile, { backgroundColor: background3 }]} onPress={() => void copy()}>
        <QrCode value={mnemonic} size={80} />
        <Text style={styles.copy}>Copy</Text>
      </TouchableOpacity>
      {!isBackUp && <MasterKeyButton label="I've saved my phrase" onPress={verify} />}
    </ScreenLayout>
  )
}

export default withCreationRecord(TITLE, Passphrase)
