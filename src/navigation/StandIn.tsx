import { useRoute, useNavigation as useStack } from '@react-navigation/native'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnCircleBack from '@/components/buttons/BtnCircleBack'
import Button from '@/components/buttons/Button'
import Text from '@/components/core/Text'
import { styled as headerStyles } from '@/components/header-search/headerStyles'
import { useBackAction } from '@/components/header/useBackAction'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { onBackKey } from '@/platform/backKey'
import { FONT } from '@/theme/font'
import { useFocus } from '@/utils/navigation/useNavigation'

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 24 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 26, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
})

const Page = ({ children }: PropsWithChildren) => {
  const back = useBackAction()
  const { key, name } = useRoute()
  const state = useStack().getState()
  // A way back from the lock would be a way around the passcode.
  const isLock = name === routeNames.AddPin
  const hasWayBack = !isLock && state?.type === 'stack' && state.routes[0]?.key !== key

  useFocus(() =>
    onBackKey(() => {
      if (hasWayBack) back()
      return hasWayBack || isLock
    }),
  )

  return (
    <>
      {hasWayBack && (
        <View style={headerStyles.container}>
          <BtnCircleBack onPress={back} />
        </View>
      )}
      <View style={styles.body}>{children}</View>
    </>
  )
}

/** The page in place of a screen that can't be shown, with the way back where a header has it. */
export const StandIn = withLayout_2(Page)

/** Says what is wrong with the screen, and lets the user try it again. */
export const ScreenTrouble = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <StandIn>
    <Text style={styles.text}>{text}</Text>
    <Button title="Try again" onPress={onRetry} style={styles.button} />
  </StandIn>
)
