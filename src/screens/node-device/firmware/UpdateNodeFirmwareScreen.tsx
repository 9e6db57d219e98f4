import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { MESSAGES } from '@/constants/messages'
import { selectUserNodeToken } from '@/screens/node/state/nodeSelectors'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { updateFirmware } from './updateFirmware'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    UpdateNodeFirmware: { host: string }
  }
}

const styles = StyleSheet.create({
  message: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 24 },
  error: { marginTop: 16, color: COLORS.orange },
  button: { marginTop: 32 },
})

const UpdateNodeFirmwareScreen = () => {
  const navigation = useNavigation()
  const host = useParam('UpdateNodeFirmware', 'host', '')
  const { accessToken, refreshToken } = useAppSelector(selectUserNodeToken)
  const [updating, setUpdating] = useState(false)
  const [updateSuccess, setUpdateSuccess] = useState(false)
  const [error, setError] = useState('')
  const underWay = useRef(false)

  const update = async () => {
    if (underWay.current) return
    underWay.current = true
    setUpdating(true)
    setError('')
    const done = await updateFirmware({ host, accessToken, refreshToken })
    underWay.current = false
    setUpdating(false)
    setUpdateSuccess(done)
    setError(done ? '' : MESSAGES.UPDATE_FIRMWARE_NODE_FAIL)
  }

  const goBack = () => (updateSuccess ? navigation.navigate('Node', { refresh: Date.now() }) : navigation.goBack())

  return (
    <>
      <Header title="Update Node" onGoBack={goBack} />
      <ScrollViewBorder paddingBottom>
        <Text style={styles.message}>
          {updateSuccess ? MESSAGES.UPDATE_FIRMWARE_NODE_DONE : MESSAGES.MAKE_UPDATE_FIRMWARE_NODE}
        </Text>
        {error !== '' && <Text style={[styles.message, styles.error]}>{error}</Text>}
        <RoundCornerButton
          style={styles.button}
          title={updateSuccess ? 'OK' : updating ? 'Updating' : 'Update now'}
          isLoading={updating}
          onPress={updateSuccess ? goBack : () => void update()}
        />
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(UpdateNodeFirmwareScreen)
