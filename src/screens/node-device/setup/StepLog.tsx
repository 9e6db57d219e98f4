/*
 * Draws the state of a setup run: a title, and a log with one line per step. Both only read the
 * `RunState` they are given, so the component that subscribes to the run decides when they change.
 */
import { useRef } from 'react'
import { Pressable, ScrollView, View } from 'react-native'
import { ViewUtil } from '@/components/common/ViewUtil'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import type { RunState } from './run/setupRun'
import { setupWizardStyles as styles } from './setupWizardStyles'

interface StepLogProps {
  state: RunState
  dotSize: number
  fadesOlderLines?: boolean
}

/**
 * The first logged step switches the title from asking for the details to connecting.
 */
export const SetupTitle = ({ state }: { state: RunState }) => (
  <Text style={styles.title2}>
    {state.steps.length ? 'Connecting Node\n to your home Wi-Fi' : 'Enter your home Wi-Fi details'}
  </Text>
)

/** What a setup has done so far; a tap copies it with its details. */
export const StepLog = ({ state: { steps, loading }, dotSize, fadesOlderLines = false }: StepLogProps) => {
  // Used to scroll to the end whenever the content changes size, which keeps the newest line in
  // view.
  const area = useRef<ScrollView>(null)
  const copyLogs = () => void clipboard.set(JSON.stringify(steps), { copiedMessage: 'Logs copied.' })
  // Half the size as radius makes a circle: a size of 12 gives a radius of 6.
  const dot = { width: dotSize, height: dotSize, borderRadius: dotSize / 2 }

  return (
    <ScrollView
      ref={area}
      nestedScrollEnabled
      style={styles.logArea}
      onContentSizeChange={() => area.current?.scrollToEnd()}
    >
      <Pressable onPress={copyLogs} accessibilityHint="Copies the log">
        {steps.map(({ name, isSuccess }, index) => {
          const isNewest = index === steps.length - 1
          return (
            <View key={index} style={styles.log}>
              <View style={styles.logIcon}>
                {isNewest && loading ? (
                  ViewUtil.loadingComponent()
                ) : (
                  <View style={[dot, { backgroundColor: isSuccess ? COLORS.primary : COLORS.red }]} />
                )}
              </View>
              <Text style={[styles.logText, fadesOlderLines && !isNewest && styles.disabledText]}>{name}</Text>
            </View>
          )
        })}
      </Pressable>
    </ScrollView>
  )
}
