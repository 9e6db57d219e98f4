/*
 * Resumes an unfinished setup and draws its progress. The run made from the verify code owns the
 * state; the component subscribes to it, presses once after mounting and offers the same `press`
 * on the button for a retry. Without a code it shows an explanation and keeps the button disabled.
 */
import { useEffect, useState, useSyncExternalStore } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { createResumeSetup } from './run/resumeSetup'
import { setupWizardStyles } from './setupWizardStyles'
import { SetupTitle, StepLog } from './StepLog'

/**
 * `unfaded` keeps the button at full opacity while it is disabled.
 */
const styles = StyleSheet.create({
  dashed: { width: '100%', height: 2 },
  line: { width: '100%', marginVertical: 10 },
  unfaded: { opacity: 1 },
})

const NOTHING_TO_RESUME = 'There is no setup to continue here. Please go back and open your list of Nodes.'

const dashes = require('@/assets/images/node/dashed.png')

export const Dashed = ({ source = dashes }: { source?: ImageSourcePropType }) => (
  <Image source={source} style={styles.dashed} />
)

export const LineView = ({ height = 1, color = COLORS.black }: { height?: number; color?: string }) => (
  <View style={[styles.line, { height, backgroundColor: color }]} />
)

/** Starts by itself, and shows its progress. */
const RepairingSetupWifi = ({ verifyProductCode, onNext }: { verifyProductCode: string; onNext: () => void }) => {
  // The initialiser runs once per mount, so a later change of `verifyProductCode` or `onNext` does
  // not reach this run.
  const [{ run, press }] = useState(() => createResumeSetup(verifyProductCode, onNext))
  // `run.mount` serves as the subscribe function, so React calls it on mounting and calls what it
  // returns on unmounting.
  const state = useSyncExternalStore(run.mount, run.getState)
  // `press` keeps its identity from the state above, so re-rendering does not start the run again.
  useEffect(() => void press(), [press])

  return (
    <>
      <SetupTitle state={state} />
      {!verifyProductCode && <Text style={setupWizardStyles.errorText}>{NOTHING_TO_RESUME}</Text>}
      {state.steps.length > 0 && <StepLog state={state} dotSize={15} />}
      <View style={setupWizardStyles.footer}>
        <RoundCornerButton
          title={state.steps.length ? 'Retry' : 'Next'}
          isLoading={state.loading}
          disabled={!verifyProductCode || state.running || state.finished}
          disabledStyle={styles.unfaded}
          onPress={() => void press()}
        />
      </View>
    </>
  )
}

export default RepairingSetupWifi
