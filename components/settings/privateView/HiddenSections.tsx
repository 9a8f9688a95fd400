/*
 * Lists the hidden people and the hidden letters in two sections with the same layout, each row
 * with a button that releases it. The lists come from a hook that follows the unlocked state, and
 * each carries its own loading state and retry, so one section can fail while the other is usable.
 * Releasing sends the change through the private-view hook; no row is removed here, as the rows
 * follow from the lists.
 */
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { RetryCard } from '@/components/kit/states/RetryCard'
import { SkeletonBlock } from '@/components/kit/states/Skeleton'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { SettingGroup, SettingHeading, SettingRow } from '@/components/settings/SettingRow'
import { tellPrivate, usePrivateView } from '@/services/account/privateViewQueries'
import { type HiddenItem, hiddenKey } from '@/stores/account/privateView'
import { type HiddenList, useHiddenLists } from './useHiddenLists'

/**
 * Stands in for the first row while nothing is known yet.
 */
const PlaceholderRow = () => (
  <View style={[styles.row, styles.placeholder]}>
    <View style={styles.bars}>
      <SkeletonBlock width={84} height={16} />
      <SkeletonBlock width={48} height={12} />
    </View>
    <Spinner size={22} />
  </View>
)

/**
 * The unit is the counter put after the number in the heading, and none is the text for a list
 * that is known to be empty.
 */
type Props = { title: string; unit: string; none: string; list: HiddenList; onRelease: (item: HiddenItem) => void }

function Section({ title, unit, none, list: { state, rows, retry }, onRelease }: Props) {
  const { soil, stone } = useColors()
  // A count is shown once the list is loaded, or during loading if there are rows already. An
  // empty list that is still loading gets no count, as "0" would claim something not yet known.
  const isCounted = state === 'loaded' || (state === 'loading' && rows.length > 0)
  // A failure replaces the whole group, including rows already there. Keys are built from kind and
  // id, because the letter section mixes two kinds. A pending row shows a spinner and can't be
  // released until the server's list has confirmed it.
  return (
    <>
      <SettingHeading text={isCounted ? `${title} ${rows.length}${unit}` : title} />
      {state === 'failed' ? (
        <RetryCard onRetry={retry} />
      ) : (
        <SettingGroup>
          {rows.map(row => (
            <SettingRow key={hiddenKey(row.kind, row.id)} title={row.title} titleLines={1} sub={row.sub}>
              <TapScale
                aria-label={`${row.title} 풀기`}
                disabled={row.isPending}
                onPress={() => onRelease(row)}
                style={[styles.pill, { backgroundColor: soil[75] }]}
              >
                {row.isPending ? (
                  <Spinner size={20} />
                ) : (
                  <Text style={[styles.release, { color: soil[900] }]}>풀기</Text>
                )}
              </TapScale>
            </SettingRow>
          ))}
          {rows.length === 0 &&
            (isCounted ? (
              <Text style={[styles.row, styles.none, { color: stone[500] }]}>{none}</Text>
            ) : (
              <PlaceholderRow />
            ))}
        </SettingGroup>
      )}
    </>
  )
}

/** What the user has hidden, each with the button that brings it back. */
export function HiddenSections() {
  const { unlocked, setPrivate } = usePrivateView()
  // The hook is told whether the view is unlocked and fetches on each opening.
  const { people, letters } = useHiddenLists(unlocked)
  // The notice comes before the change is sent, so the user isn't kept waiting for the answer; if
  // the change fails, the row stays.
  const release = ({ kind, id }: HiddenItem) => {
    tellPrivate(false)
    setPrivate(kind, id, false)
  }
  return (
    <>
      <RiseIn index={1} playKey={0}>
        <Section title="가려 둔 사람" unit="명" none="아직 없어요" list={people} onRelease={release} />
      </RiseIn>
      <RiseIn index={2} playKey={0}>
        <Section
          title="가려 둔 편지"
          unit="통"
          none="직접 가려 둔 편지가 없어요 (가려 둔 사람의 편지는 사람을 풀면 같이 보여요)"
          list={letters}
          onRelease={release}
        />
      </RiseIn>
    </>
  )
}

/**
 * The pill's minimum width keeps it from shrinking around the spinner: before scaling, 20 plus
 * twice 16 is 52, which is below 60.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: pv(20), paddingHorizontal: vs(20) },
  placeholder: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bars: { gap: 6 },
  none: { fontSize: 15, lineHeight: 22 },
  pill: {
    minWidth: vs(60),
    alignItems: 'center',
    paddingVertical: pv(9),
    paddingHorizontal: vs(16),
    borderRadius: radius.full,
  },
  release: { fontSize: 15, fontWeight: 600 },
})
