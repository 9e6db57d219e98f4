/*
 * Shows the basic text, box and image components next to each other, so that their differences in
 * style can be seen. The numbered variants are given the same content or the same style, and the
 * font presets are listed from the theme itself. There is no state; the page looks the same on
 * each render.
 */
import ActivityIndicator from '@/components/core/ActivityIndicator'
import AddBreakLine from '@/components/core/AddBreakLine'
import Image from '@/components/core/Image'
import Image1 from '@/components/core/Image1'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Text4 from '@/components/core/Text4'
import Text5 from '@/components/core/Text5'
import Text9 from '@/components/core/Text9'
import View from '@/components/core/View'
import View2 from '@/components/core/View2'
import View3 from '@/components/core/View3'
import View4 from '@/components/core/View4'
import View5 from '@/components/core/View5'
import { FONT } from '@/theme/font'
import Sample from '../Sample'

/**
 * The keys serve as captions as well as React keys, so a box added here appears in the row under
 * its own name.
 */
const views = { View, View2, View3, View4, View5 }
/**
 * The path must stay a literal, because the bundler resolves `require` before the code runs. Both
 * image components get this one picture at 20 by 20.
 */
const picture = require('@/assets/images/icons/qr_code.png')
/**
 * Has no spaces to break at. Held to one line with the ellipsis in the middle, it keeps its
 * beginning and its end in view.
 */
const address =
  '12S5Lrs1XeQLbqN4ySyKtjAjd2d7sBP2tjFijzmp6avrrkQCNFMpkXm3FPzj2Wcu2ZNqJEmh9JriVuRErVwhuQnLmWSaggobEWsBEci'

/**
 * Each preset writes its own name in its own style, so a new entry in `FONT.TEXT` shows up without
 * a change here. The nested `Text` shows what a marked word looks like when only the sentence
 * around it is given a size.
 */
const Core = () => (
  <>
    <Sample name="Text, 3, 4, 5, 9">
      <Text>Text: the main text</Text>
      <Text3>Text3: description</Text3>
      <Text4>Text4: value of an input</Text4>
      <Text5>Text5: small print</Text5>
      <Text9>Text9: text to copy</Text9>
    </Sample>
    <Sample name="one word marked, one line, presets">
      <Text3 style={{ fontSize: 20 }}>
        You receive <Text>12.5 QIV</Text> in the end
      </Text3>
      <Text numberOfLines={1} ellipsizeMode="middle">
        {address}
      </Text>
      {Object.entries(FONT.TEXT).map(([name, preset]) => (
        <Text key={name} style={preset}>
          {name}
        </Text>
      ))}
      <Text style={{ fontFamily: FONT.NAME.specialRegular }}>ℚ 1,234.56</Text>
    </Sample>
    <Sample name="View, 2, 3, 4, 5" row>
      {Object.entries(views).map(([name, Box]) => (
        <Box key={name} style={{ padding: 10 }}>
          <Text>{name}</Text>
        </Box>
      ))}
    </Sample>
    <Sample name="View borderTop paddingHorizontal on View2">
      <View2 style={{ paddingTop: 20 }}>
        <View borderTop paddingHorizontal>
          <Text>A content sheet</Text>
          <AddBreakLine />
          <Text>after AddBreakLine</Text>
        </View>
      </View2>
    </Sample>
    <Sample name="ActivityIndicator, Image, Image1" row>
      <ActivityIndicator />
      <ActivityIndicator size="large" />
      <Image source={picture} style={{ width: 20, height: 20 }} />
      <Image1 source={picture} style={{ width: 20, height: 20 }} />
    </Sample>
  </>
)

export default Core
