/*
 * Lays out the button components in their variants, grouped by kind, so that they can be compared
 * and pressed by hand. Nearly all of them share one press counter, whose value shows in the title
 * of the first button and in the checkbox at the end. A press anywhere can thus be seen to have
 * arrived.
 */
import { useState } from 'react'
import { View } from 'react-native'
import * as buttons from '@/components/buttons'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import Button from '@/components/buttons/Button'
import ButtonExtension from '@/components/buttons/ButtonExtension'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import Sample from '../Sample'

/**
 * Used as a title in two places, to show how a button copes with text that cannot fit on one line.
 */
const long = 'A title that is a good deal longer than any phone is wide'
/**
 * Resolves after 1500 ms and never rejects, so the async button has a promise to wait for as long
 * as its title says. It leaves the counter alone.
 */
const later = () => new Promise(resolve => setTimeout(resolve, 1500))

const Buttons = () => {
  // Odd counts tick the checkbox and even ones clear it: after three presses 3 % 2 is 1, so it is
  // checked, and the fourth clears it again.
  const [presses, setPresses] = useState(0)
  // Adds to the value of the current render, so two presses handled before the next render would
  // count as one.
  const count = () => setPresses(presses + 1)
  // One size for the whole row of tiles, passed as style, so that differences between them come
  // from the components and not from their boxes.
  const tile = { width: 90, height: 70 }
  // The index's button is written `buttons.Button` because the plain name is taken by the one
  // imported from its own path; both are shown. Disabled and loading buttons keep their `onPress`
  // in most samples, so a press that gets through would move the counter.
  return (
    <>
      <Sample name="Button: plain, types, disabled, async, long">
        <View style={{ gap: 8 }}>
          <Button title={`Pressed ${presses}`} onPress={count} />
          <Button title="primary" type="primary" onPress={count} />
          <Button title="danger" type="danger" onPress={count} />
          <Button title="secondary" type="secondary" onPress={count} />
          <Button title="disabled" disabled onPress={count} />
          <Button title="busy 1.5 s" isAsync onPress={later} />
          <Button title={long} isAsync isLoading />
          <ButtonExtension title="ButtonExtension" onPress={count} />
        </View>
      </Sample>
      <Sample name="BtnPrimary, BtnSecondary, RoundCornerButton">
        <BtnPrimary title="Send" onPress={count} />
        <BtnPrimary title="Buy" background={COLORS.green} onPress={count} />
        <BtnPrimary title="disabled" disabled onPress={count} />
        <BtnSecondary title="Receive" onPress={count} />
        <BtnSecondary title="disabled" disabled onPress={count} />
        <RoundCornerButton title="Continue" onPress={count} />
        <RoundCornerButton title="Sending" isLoading onPress={count} style={{ marginTop: 8 }} />
      </Sample>
      <Sample name="ButtonBasic, ButtonTrade, ButtonTrade1, BtnDefault">
        <View style={{ gap: 8 }}>
          <buttons.ButtonBasic title="Shield" onPress={count} />
          <buttons.ButtonBasic title="Shielding" loading onPress={count} />
          <buttons.ButtonBasic title="disabled" disabled onPress={count} />
          <buttons.ButtonBasic customContent={<Text>own content</Text>} loading onPress={count} />
          <buttons.ButtonTrade title="Preview your order" onPress={count} />
          <buttons.ButtonTrade title="disabled" disabled onPress={count} />
          <buttons.ButtonTrade1 title="Cancel" onPress={count} />
          <buttons.BtnDefault title="Default" loading onPress={count} />
          <buttons.BtnDefault title={long} disabled onPress={count} />
        </View>
      </Sample>
      <Sample name="tiles: BtnEdit, BtnDelete, BtnRead, BtnQuestion, Button" row>
        <buttons.BtnEdit style={tile} onPress={count} />
        <buttons.BtnDelete style={tile} onPress={count} />
        <buttons.BtnDelete style={tile} showIcon={false} onPress={count} />
        <buttons.BtnRead style={tile} onPress={count} />
        <buttons.BtnQuestion style={tile} onPress={count} />
        <buttons.Button style={tile} title="Tile" onPress={count} />
      </Sample>
      <Sample name="BtnMax, BtnGrey, ButtonTyni, BtnResume, BtnChecked" row>
        <buttons.BtnMax onPress={count} />
        <buttons.BtnGrey title="Grey" btnStyle={{ backgroundColor: COLORS.colorGrey }} onPress={count} />
        <buttons.ButtonTyni title="Tyni" onPress={count} />
        <View style={{ backgroundColor: COLORS.white, padding: 4 }}>
          <buttons.BtnResume resuming onPress={count} />
        </View>
        <buttons.BtnChecked
          checked={presses % 2 === 1}
          onPress={count}
          hook={<Text style={[{ marginLeft: 8 }, FONT.STYLE.medium]}>Show unverified coins</Text>}
        />
      </Sample>
    </>
  )
}

export default Buttons
