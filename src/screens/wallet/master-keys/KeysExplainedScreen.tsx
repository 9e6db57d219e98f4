/*
 * A static help page about master keys, keychains and how to keep them safe. It reads no state and
 * takes no props; Section gives each part the same title and text style, and ScreenLayout adds the
 * header and the scrolling.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, lineHeight: 28, marginTop: 24, marginBottom: 8 },
  text: { ...FONT.TEXT.quorlanP1, lineHeight: 24 },
  must: FONT.STYLE.bold,
})

/**
 * The children sit inside one Text, so they have to be strings or nested Text elements. That lets
 * a bold word flow within its paragraph and inherit the line height.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{children}</Text>
  </>
)

/**
 * JSX drops line breaks and the spaces around them. The explicit {' '} therefore keeps "You" apart
 * from "must", and the explicit line feeds make the blank line inside the keychain section.
 */
const KeysExplained = () => (
  <ScreenLayout header="Keys explained" scrollable>
    <Text style={styles.text}>Different keys enable different access and actions.</Text>
    <Section title="Master key">
      A master key will allow you to recover all associated keychains and their keys, using a secret 12-word. You{' '}
      <Text style={styles.must}>must</Text> keep the master key phrase safe – it’s the only way to ensure no one but you
      can access your funds.
    </Section>
    <Section title="Keychain">
      Each keychain is comprised of several essential keys, much like your car key or house key. The payment key allows
      you to receive funds, the validator key allows you to run a Node, and the private key – the most important key in
      any keychain – allows you to recover all other keys in that keychain.{'\n\n'}If you need more than one payment
      address, or want to run more than one Node, simply generate new keychains.
    </Section>
    <Section title="Be safe">
      A private key will restore its keychain, and a master key phrase will restore all its associated keychains. Anyone
      who gains access to these, gains access to your funds. So keep them safe.
    </Section>
  </ScreenLayout>
)

export default KeysExplained
