/*
 * Lists the trigger's changes, with what changed, why, and when. The events are drawn in the order
 * they come in, so any sorting has to be done before; the words come from eventTexts and
 * timeLabel. An empty list leaves the heading above an empty panel.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { Panel } from '@/components/legacy/room/Panel'
import type { TriggerEvent } from '@/domain/records/legacy/trigger'
import { eventTexts, timeLabel } from './triggerTexts'

/** Each change of the trigger's state. */
export function TriggerLog({ events }: { events: TriggerEvent[] }) {
  const { amber, hairline, sage, soil, stone } = useColors()
  return (
    <View style={styles.log}>
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        확인 기록
      </Text>
      <Panel role="list" style={styles.rows}>
        {events.map((event, place) => {
          // An event without an earlier state has just the new state as its change.
          const { change, cause } = eventTexts(event)
          return (
            <View
              key={event.id}
              role="listitem"
              style={[styles.row, place > 0 && styles.next, { borderColor: hairline }]}
            >
              <View style={[styles.dot, { backgroundColor: event.to === 'active' ? sage[500] : amber[500] }]} />
              <View style={styles.texts}>
                <Text style={[styles.title, { color: soil[900] }]}>{change}</Text>
                <Text style={[styles.small, { color: stone[500] }]}>{cause}</Text>
              </View>
              <Text style={[styles.small, { color: stone[500] }]}>{timeLabel(event.at)}</Text>
            </View>
          )
        })}
      </Panel>
    </View>
  )
}

/**
 * Rows carry their own padding, so the gap is 0 and the divider, drawn on rows after the first,
 * sits midway between two of them. The title style also sets the list's heading.
 */
const styles = StyleSheet.create({
  log: { gap: pv(12) },
  rows: { gap: 0, paddingVertical: pv(4) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(12), paddingVertical: pv(14) },
  next: { borderTopWidth: 1 },
  dot: { width: 7, height: 7, borderRadius: 4 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 15, lineHeight: 21, fontWeight: 600 },
  small: { fontSize: 13, lineHeight: 18 },
})
