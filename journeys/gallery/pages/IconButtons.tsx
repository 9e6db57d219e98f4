/*
 * Lays out the icon buttons in a wrapping grid with their names beneath, and pressing one shows
 * its name in a toast. Buttons that need nothing but a plain `onPress` come from a table and share
 * one cell layout. BtnFast has a cell of its own, because its callback receives a flag that the
 * toast includes.
 */
import { View } from 'react-native'
import * as buttons from '@/components/buttons'
import Text3 from '@/components/core/Text3'
import { showInfo } from '@/services/toast'

/**
 * The key serves as React key, caption and toast text, so it should match the export it points to.
 */
const plain = {
  BtnThreeDotsHor: buttons.BtnThreeDotsHor,
  BtnHistory: buttons.BtnHistory,
  BtnThreeDotsVer: buttons.BtnThreeDotsVer,
  BtnBack: buttons.BtnBack,
  BtnClose: buttons.BtnClose,
  BtnQRCode: buttons.BtnQRCode,
  BtnSetting: buttons.BtnSetting,
  BtnQuestionDefault: buttons.BtnQuestionDefault,
  BtnCircleBack: buttons.BtnCircleBack,
  BtnInfinite: buttons.BtnInfinite,
  BtnScanQrCode: buttons.BtnScanQrCode,
  BtnOpenUrl: buttons.BtnOpenUrl,
  BtnExport: buttons.BtnExport,
  BtnCopy: buttons.BtnCopy,
  BtnInfo: buttons.BtnInfo,
  BtnNotification: buttons.BtnNotification,
  BtnHasNotification: buttons.BtnHasNotification,
  BtnRetry: buttons.BtnRetry,
  BtnChevron: buttons.BtnChevron,
  ButtonRefresh: buttons.ButtonRefresh,
  ButtonChart: buttons.ButtonChart,
  BtnOrderHistory: buttons.BtnOrderHistory,
  BtnStar: buttons.BtnStar,
}

/**
 * Three cells of 33% take 99% of the width, so a fourth wraps to the next row.
 */
const IconButtons = () => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
    {Object.entries(plain).map(([name, Button]) => (
      <View key={name} style={{ width: '33%', height: 78, alignItems: 'center', justifyContent: 'flex-end' }}>
        <Button onPress={() => showInfo(name)} />
        <Text3 style={{ fontSize: 10, marginTop: 6 }}>{name}</Text3>
      </View>
    ))}
    <View style={{ width: '33%', height: 78, alignItems: 'center', justifyContent: 'flex-end' }}>
      <buttons.BtnFast onPress={isFast => showInfo(`BtnFast ${isFast}`)} />
      <Text3 style={{ fontSize: 10, marginTop: 6 }}>BtnFast</Text3>
    </View>
  </View>
)

export default IconButtons
