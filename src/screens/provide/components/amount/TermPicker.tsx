/*
 * Lets the user choose one of a pool's lock terms. The hook useTermChoice holds the choice and
 * returns just the props that TermPicker draws as radio rows; a tap goes back through onSelectTerm
 * and the next draw marks the new row.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import RatioIcon from '@/components/icons/RatioIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { initIndexOf } from '../../models/lockTerms'
import type { PoolTerm } from '../../models/poolGroups'

export interface TermChoice {
  terms: readonly PoolTerm[]
  /** One of `terms`; none when there are none. */
  selectedTerm?: PoolTerm
  onSelectTerm: (term: PoolTerm) => void
}

export const useTermChoice = (terms: readonly PoolTerm[]): TermChoice => {
  // The id is kept, not the term: after a reload the terms may be new objects, and the choice must
  // still be found among them.
  const [chosenID, choose] = useState<number>()
  // Before a tap, or when the chosen id is no longer listed, the initial term stands in. If 2 was
  // chosen and a reload brings only 1 and 3, initIndexOf decides; should 2 return, it is selected
  // again. With an empty list the result is undefined.
  const selectedTerm = terms.find(({ termID }) => termID === chosenID) ?? terms[initIndexOf(terms)]
  return { terms, selectedTerm, onSelectTerm: ({ termID }) => choose(termID) }
}

const text = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: FONT.SIZE.medium + 4 }

const styles = StyleSheet.create({
  term: { padding: 7, borderRadius: 16, borderWidth: 1, marginBottom: 5 },
  contentView: { flexDirection: 'row', alignItems: 'center', padding: 8 },
  textLeft: { ...text, flex: 1 },
  textRight: { ...text, marginHorizontal: 10 },
})

export const TermPicker = ({ terms, selectedTerm, onSelectTerm }: TermChoice) => {
  const { blue1, border1, background3 } = useColors()
  // The selected row keeps its border, in the colour of its background, so that rows don't shift
  // by a pixel on selection.
  const selectedButton = { backgroundColor: background3, borderColor: background3 }
  const unSelectedButon = { borderColor: border1 }
  return terms.map(term => {
    // Compared by id for the same reason. With no selected term, no row is marked.
    const selected = term.termID === selectedTerm?.termID
    return (
      <TouchableOpacity
        key={term.termID}
        accessibilityRole="radio"
        aria-checked={selected}
        style={[styles.term, selected ? selectedButton : unSelectedButon]}
        onPress={() => onSelectTerm(term)}
      >
        <View style={styles.contentView}>
          <Text style={styles.textLeft}>{`${term.lockTime} Months`}</Text>
          <Text style={[styles.textRight, { color: blue1 }]}>{`${term.apy}% APR`}</Text>
          <RatioIcon selected={selected} />
        </View>
      </TouchableOpacity>
    )
  })
}
