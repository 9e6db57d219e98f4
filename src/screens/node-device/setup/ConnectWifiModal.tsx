import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import Button from '@/components/buttons/Button'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import { useNativeDriver } from '@/platform/animation'
import { COLORS } from '@/theme/colors'
import { THEME } from '@/theme/presets'
import { ScreenWidth } from '@/theme/screenDimensions'
import { FailureAnimationView, LoadingAnimationView, SuccessAnimationView } from './animationViews'

interface ConnectWifiModalProps {
  isVisible?: boolean
  title: string
  isLoading?: boolean
  /** Counts once the work has ended. */
  isSuccess?: boolean
  titleConfirm: string
  titleRetry: string
  onPressOK?: () => void
  onPressRetry?: () => void
}

const SIDE = 0.8 * ScreenWidth

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    ...THEME.SHADOW.normal,
    width: SIDE,
    height: SIDE,
    padding: 20,
    borderRadius: THEME.BORDER_RADIUS.picker,
    backgroundColor: COLORS.white,
  },
  area: { flex: 1 },
  title: { ...THEME.text.headerTextStyle, textAlign: 'center' },
  buttons: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  buttonText: { width: 0.35 * SIDE },
})

/** Tells how an attempt to join a network stands. */
const ConnectWifiModal = ({ isVisible = false, title, isLoading, isSuccess, ...buttons }: ConnectWifiModalProps) => {
  const [opacity] = useState(() => new Animated.Value(0))
  // The window stays until it has faded out.
  const [isOpen, setOpen] = useState(isVisible)
  if (isVisible && !isOpen) setOpen(true)

  useEffect(() => {
    if (!isOpen) return
    const toValue = isVisible ? 1 : 0
    const fade = Animated.timing(opacity, { toValue, duration: isVisible ? 800 : 1000, useNativeDriver })
    fade.start(({ finished }) => finished && setOpen(isVisible))
    return () => fade.stop()
  }, [isOpen, isVisible, opacity])

  return (
    <ModalWindow transparent visible={isOpen}>
      <Animated.View style={[styles.backdrop, { opacity }]}>
        <View style={styles.card}>
          <View style={styles.area}>
            <Text style={styles.title}>{title}</Text>
          </View>
          {isLoading ? <LoadingAnimationView /> : isSuccess ? <SuccessAnimationView /> : <FailureAnimationView />}
          <View style={styles.buttons}>
            <Button title={buttons.titleConfirm} onPress={buttons.onPressOK} textContainerStyle={styles.buttonText} />
            <Button title={buttons.titleRetry} onPress={buttons.onPressRetry} textContainerStyle={styles.buttonText} />
          </View>
        </View>
      </Animated.View>
    </ModalWindow>
  )
}

export default ConnectWifiModal
