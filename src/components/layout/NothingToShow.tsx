import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import ScrollViewBorder from './ScrollViewBorder'

export const NOTHING_TO_SHOW = 'There is nothing to show here. Please go back.'

const styles = StyleSheet.create({ content: { flexGrow: 1 } })

/** In place of a screen that was opened without what it is about, as a push message can. */
const NothingToShow = ({ title }: { title: string }) => (
  <>
    <Header title={title} />
    <ScrollViewBorder contentContainerStyle={styles.content}>
      <EmptyBookIcon message={NOTHING_TO_SHOW} />
    </ScrollViewBorder>
  </>
)

export default NothingToShow
