/*
 * Draws each icon twice, on the dark and on the light background, with its export name beside it.
 * The list merges the icon index with some exports taken straight from their own modules. Each
 * cell supplies its own theme through context, so an icon that reads its colours there follows the
 * cell and not the app's current theme.
 */
import type { ComponentType } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import * as catalogue from '@/components/icons'
import { AddressBookFillIcon } from '@/components/icons/AddressBookIcon'
import { ArrowDownLine } from '@/components/icons/ArrowDown'
import { ArrowRight } from '@/components/icons/ArrowRightGreyIcon'
import { ClearFillIcon } from '@/components/icons/ClearIcon'
import { DeleteFillIcon } from '@/components/icons/DeleteIcon'
import { VectorSettingColor } from '@/components/icons/SettingIcon'
import { appTheme } from '@/theme/palette'
import { ThemeContext } from '@/theme/useColors'

/**
 * These are spread after the catalogue, so on an equal name the entry from here wins.
 */
const companions = { AddressBookFillIcon, ArrowDownLine, ArrowRight, ClearFillIcon, DeleteFillIcon, VectorSettingColor }
/**
 * The cast drops the icons' own prop types, so the compiler won't report a missing prop; such
 * props belong in `needed`.
 */
const icons = Object.entries({ ...catalogue, ...companions }) as unknown as [string, ComponentType<object>][]

/** What some icons need to show anything. */
const needed: Record<string, object> = {
  CircleIcon: { style: { backgroundColor: 'grey' } },
  SuccessIcon: { fill: '#1A73E8' },
  RetryIcon: { styledIcon: { height: 20 } },
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 84 },
  cell: { width: 100, height: 84, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, color: 'grey', fontSize: 12, marginLeft: 12 },
})

/** Every icon on dark and on light ground. */
const Icons = () =>
  icons.map(([name, Icon]) => (
    <View key={name} style={styles.row}>
      {[true, false].map(isDark => {
        const theme = appTheme(isDark)
        // For a name without an entry, `needed[name]` is undefined, and spreading that adds no
        // props.
        return (
          <ThemeContext key={String(isDark)} value={theme}>
            <View style={[styles.cell, { backgroundColor: theme.background1 }]}>
              <Icon {...needed[name]} />
            </View>
          </ThemeContext>
        )
      })}
      <Text style={styles.name}>{name}</Text>
    </View>
  ))

export default Icons
