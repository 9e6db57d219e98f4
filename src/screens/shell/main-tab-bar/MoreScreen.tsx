/*
 * Lays the entries of `moreEntries` out as a grid. Each entry hands its opener to
 * `useFeatureConfig` and gets back the function to call at a press and whether the feature is off.
 * An entry that is off is dimmed but still takes presses, which leaves the response to that
 * function.
 */
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View5 from '@/components/core/View5'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { RootState } from '@/utils/store/state'
import { useFeatureConfig } from '../components/feature-switches/useFeatureConfig'
import { moreEntries, type MoreEntry } from './moreEntries'

/**
 * A cell of 25% puts four entries in a row. In a grid 360 wide a cell measures 90, so a label of
 * 96 reaches 3 beyond it on each side, and the centring keeps it under its disc.
 */
const styles = StyleSheet.create({
  title: { ...FONT.TEXT.quorlanH4, fontWeight: '600' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 10 },
  cell: { width: '25%', alignItems: 'center', marginBottom: 24 },
  off: { opacity: 0.7 },
  disc: { width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center' },
  label: {
    ...FONT.STYLE.medium,
    fontSize: FONT.SIZE.small,
    lineHeight: FONT.SIZE.small + 7,
    marginTop: 8,
    // The longest word is wider than a narrow phone's cell, and would be broken.
    width: 96,
    textAlign: 'center',
  },
})

const Entry = ({ label, icon, feature, open }: MoreEntry) => {
  const { navigate } = useNavigation()
  const { getState } = useStore<RootState>()
  // Reads the address from the store inside the callback instead of selecting it while rendering,
  // so a change of account redraws no entry. If the account has no payment address, the opener
  // gets an empty string.
  const openEntry = useCallback(
    () => open(navigate, defaultAccountSelector(getState()).paymentAddress ?? ''),
    [getState, navigate, open],
  )
  // `press` is called through an arrow function below, so the touch event doesn't reach it as an
  // argument.
  const [press, isDisabled] = useFeatureConfig(feature, openEntry)
  return (
    <TouchableOpacity style={[styles.cell, isDisabled && styles.off]} onPress={() => press()}>
      <View5 style={styles.disc}>{icon}</View5>
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  )
}

/** The launcher of everything that has no tab. */
const MoreScreen = () => (
  <>
    <Header title="Privacy Services" titleStyled={styles.title} hideBackButton />
    <ScrollViewBorder>
      <View style={styles.grid}>
        {moreEntries.map(entry => (
          <Entry key={entry.label} {...entry} />
        ))}
      </View>
    </ScrollViewBorder>
  </>
)

export default withGlobalModal(withLayout_2(MoreScreen))
