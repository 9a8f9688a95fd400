/*
 * Lists the people who have had no letter yet, and those who get the most. Names and counts come
 * with the habits, while the pictures are looked up among the recipients, so a name can show
 * before its picture. The unwritten list opens a few rows at a time or in full at once; in the
 * second case it also reports its place in the window a moment after it has mounted. A tap on one
 * of its rows only hands the person's id to the caller.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { PencilLineIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { relationCounts } from '@/domain/account/habitTexts'
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useVeluColor } from '@/stores/look/veluColor'
import { Chart, GrowingBar, lengthOf } from './growth'
import { HabitCard, HabitFigure, HabitNote, HabitRow, HabitSection } from './HabitCards'

/**
 * Says how many rows show at first, how many each tap adds, and where the rising motion starts
 * counting anew.
 */
const ROWS_AT_A_TIME = 3
/**
 * The place is measured this long after mounting. If the list moves later, that is not reported.
 */
const FOCUS_AFTER_MS = 900

/**
 * Gives back the picture and the name without a box around them, so the caller has to supply the
 * row.
 */
function Person({ recipientId, name }: { recipientId: string; name: string }) {
  const { soil } = useColors()
  // Nobody is found while the recipients are loading, or when the id is not among them. The round
  // then stays empty in its background colour.
  const person = useRecipients().data?.find(({ id }) => id === recipientId)
  return (
    <>
      <View style={[styles.round, { backgroundColor: soil[100] }]}>
        {person && <RetryImage uri={recipientAvatar(person)} style={styles.round} />}
      </View>
      <Text numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
        {name}
      </Text>
    </>
  )
}

type UnwrittenProps = Pick<LetterHabits, 'unwritten'> & {
  onWrite: (recipientId: string) => void
  /** Lists everybody from the start, and tells `onFocus` where in the window the list begins. */
  isExpanded: boolean
  onFocus: (y: number) => void
}

/** The people who have not had a letter yet. */
export function UnwrittenSection({ unwritten: { count, items }, onWrite, isExpanded, onFocus }: UnwrittenProps) {
  const { soil, stone } = useColors()
  // With infinity, slice returns the whole list, however long it is, and nobody is left for the
  // button that shows more.
  const [rows, setRows] = useState(isExpanded ? Number.POSITIVE_INFINITY : ROWS_AT_A_TIME)
  // The view it points to is marked as not collapsable, because Android may otherwise drop a view
  // that only does layout, and there would be nothing to measure.
  const section = useRef<View>(null)
  // As an effect event it calls the latest onFocus, without a new callback from the parent
  // starting the timer again.
  const tellPlace = useEffectEvent(() => section.current?.measureInWindow((_x, y) => onFocus(y)))
  useEffect(() => {
    if (!isExpanded) return
    const timer = setTimeout(() => tellPlace(), FOCUS_AFTER_MS)
    // Leaving the tab within the 900 ms calls the measuring off.
    return () => clearTimeout(timer)
  }, [isExpanded])

  const shown = items.slice(0, rows)
  return (
    <View ref={section} collapsable={false}>
      <HabitSection title={`아직 편지를 쓰지 않은 인연 ${count}명`}>
        <HabitCard>
          {shown.map((person, i) => {
            const { recipientId, name } = person
            // Built once and used either bare or wrapped. The key on it counts only in the bare
            // case.
            const row = (
              <PressCard
                key={recipientId}
                aria-label={`${name} 편지 쓰기`}
                onPress={() => onWrite(recipientId)}
                style={styles.row}
              >
                <Person {...person} />
                <View style={[styles.round, { backgroundColor: soil[25] }]}>
                  <PencilLineIcon size={vs(20)} color={soil[900]} />
                </View>
              </PressCard>
            )
            // The first rows are there from the start and need no motion of their own.
            if (i < ROWS_AT_A_TIME) return row
            // The wrapper is now the list's element, so it needs the key itself. The index starts
            // again with each batch: the seventh row has i = 6 and rises as number 0, not after
            // six others.
            return (
              <RiseIn key={recipientId} index={i % ROWS_AT_A_TIME} playKey={0}>
                {row}
              </RiseIn>
            )
          })}
          {count > shown.length && (
            <PressCard hitSlop={8} onPress={() => setRows(rows + ROWS_AT_A_TIME)} style={styles.more}>
              <FontIcon name="chevron-down" size={16} color={stone[500]} />
              <HabitNote>{`외 ${count - shown.length}명`}</HabitNote>
            </PressCard>
          )}
        </HabitCard>
      </HabitSection>
    </View>
  )
}

/** Who gets the most letters, one by one and by relation. */
export function ToWhomSection({ top, relations }: Pick<LetterHabits, 'top' | 'relations'>) {
  const { soil, stone } = useColors()
  const liquid = useVeluColor()
  const gender = useAuthStore(({ user }) => user?.gender)
  // The gender of the signed-in user goes along, and is undefined when there is no user.
  const groups = relationCounts(relations, gender)
  // Takes the first group for the largest, so the bars rely on the groups coming in falling order.
  // If the first has 8 letters, a group of 2 fills 25% of its track.
  const most = groups[0]?.n ?? 0
  return (
    <HabitSection title="누구에게">
      {top.length > 0 && (
        <HabitCard>
          {top.map(({ count, ...person }, i) => (
            <View key={person.recipientId} style={styles.row}>
              <Text style={[styles.rank, { color: stone[500] }]}>{i + 1}</Text>
              <Person {...person} />
              <HabitFigure>{`${count}통`}</HabitFigure>
            </View>
          ))}
        </HabitCard>
      )}
      <HabitCard>
        <Chart style={styles.groups}>
          {seenAt =>
            groups.map(({ label, n }, i) => (
              <View key={label} style={styles.group}>
                <HabitRow label={label} value={`${n}통`} />
                <View style={[styles.bar, { backgroundColor: soil[25] }]}>
                  <GrowingBar
                    seenAt={seenAt}
                    delayMs={i * 140}
                    durationMs={750}
                    style={[styles.bar, { width: lengthOf(n, most), backgroundColor: liquid }]}
                  />
                </View>
              </View>
            ))
          }
        </Chart>
      </HabitCard>
    </HabitSection>
  )
}

/**
 * The picture, its background and the round of the pencil share this size, and half of it makes
 * them circles.
 */
const ROUND = vs(42)

/**
 * "bar" gives the track and the bar growing in it the same height and corners; the width is set
 * only on the inner one.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  round: { width: ROUND, height: ROUND, borderRadius: ROUND / 2, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, fontSize: 17, lineHeight: 25, fontWeight: 600 },
  rank: { minWidth: vs(12), fontSize: 15, fontWeight: 600, textAlign: 'center' },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(4), paddingTop: pv(4) },
  groups: { gap: pv(16) },
  group: { gap: pv(6) },
  bar: { height: 8, borderRadius: 4 },
})
