/*
 * Renders the log store's entries as a list that updates itself: `useSyncExternalStore` subscribes
 * to the store and re-renders when it hands out a new array. The entry's level picks its text
 * colour.
 */
import dayjs from 'dayjs'
import { useState, useSyncExternalStore } from 'react'
import { FlatList, StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { logStore, type LogEntry, type LogLevel } from './logStore'

/**
 * The `Record` type makes a new `LogLevel` fail to compile until it has a colour here.
 */
const colors: Record<LogLevel, string> = {
  plain: COLORS.white,
  info: COLORS.blue,
  debug: COLORS.orange,
  success: COLORS.green1,
}

const styles = StyleSheet.create({ entry: { fontSize: FONT.SIZE.superSmall, paddingVertical: 3 } })

const Entry = ({ entry }: { entry: LogEntry }) => {
  // Kept per row, so opening one entry leaves the others cut to one line.
  const [expanded, setExpanded] = useState(false)
  return (
    <Text
      style={[styles.entry, { color: colors[entry.level] }]}
      numberOfLines={expanded ? undefined : 1}
      onPress={() => setExpanded(!expanded)}
    >
      {dayjs(entry.time).format('HH:mm:ss')} {entry.text}
    </Text>
  )
}

/** The entries, oldest first; a tap shows the whole of one. */
const LogList = () => (
  <FlatList
    data={useSyncExternalStore(logStore.subscribe, logStore.getEntries)}
    keyExtractor={({ id }) => String(id)}
    renderItem={({ item }) => <Entry entry={item} />}
  />
)

export default LogList
