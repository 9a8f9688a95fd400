/*
 * Shows what the letters carry, how long they are and how much AI had a part in them. Each section
 * turns a slice of the habits into rows of text, and two parts add a chart: one bar for the share
 * written by hand, and one small bar for each day of AI use. The charts hand their bars the moment
 * they were seen, and the bars grow from then on. Where there is nothing to count, a sentence
 * mostly takes the place of the rows or bars.
 */
import { StyleSheet } from 'react-native'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { AI_BUCKET_LABELS, pct, shareText } from '@/domain/account/habitTexts'
import { sum } from '@/domain/math/sum'
import { paperInfo } from '@/domain/paper/papers'
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { useVeluColor } from '@/stores/look/veluColor'
import { Chart, GrowingBar, lengthOf, OVERSHOOTING, SPLIT_TRACK } from './growth'
import {
  HabitCard,
  HabitDivider,
  HabitFigure,
  HabitNote,
  HabitRow,
  HabitSection,
  HabitText,
  Legend,
} from './HabitCards'

/**
 * The order here is the order of the rows. Each kind is also a key of the media counts, and "as
 * const" keeps it narrow enough to look them up.
 */
const MEDIA = [
  { kind: 'photo', label: '사진이 들어간 편지' },
  { kind: 'video', label: '영상이 들어간 편지' },
  { kind: 'audio', label: '음성이 들어간 편지' },
] as const

/**
 * A kind that no letter holds gets no row, and the sentence about none of them depends on the
 * separate count "any". The favourite stationery shows independently of both.
 */
export const CarriedSection = ({ media, stationery }: Pick<LetterHabits, 'media' | 'stationery'>) => (
  <HabitSection title="편지에 담은 것">
    <HabitCard>
      {media.any === 0 && <HabitText>아직 사진·영상·음성을 담은 편지가 없어요.</HabitText>}
      {MEDIA.filter(({ kind }) => media[kind] > 0).map(({ kind, label }) => (
        <HabitRow key={kind} label={label} value={shareText(media[kind], media.total)} />
      ))}
      {stationery && (
        <HabitRow label="가장 많이 쓴 편지지" value={`${paperInfo(stationery.id).name} · ${stationery.n}통`} />
      )}
    </HabitCard>
  </HabitSection>
)

export const LengthSection = ({ totalChars, avgChars }: Pick<LetterHabits, 'totalChars' | 'avgChars'>) => (
  <HabitSection title="분량">
    <HabitCard>
      <HabitRow label="지금까지 쓴 글자" value={`${totalChars.toLocaleString()}자`} />
      <HabitRow label="편지 한 통 평균" value={`${avgChars}자`} />
    </HabitCard>
  </HabitSection>
)

/**
 * One bar is enough for two shares: the dark one grows over a track that already has the colour of
 * the other.
 */
function HandShare({ handEdited, total }: Pick<LetterHabits, 'handEdited' | 'total'>) {
  const dark = useColors().soil[900]
  const liquid = useVeluColor()
  // The second legend takes 100 minus this share instead of working out its own, so the two always
  // add up to 100: a share of 67 leaves 33.
  const share = pct(handEdited, total)
  return (
    <>
      <Chart style={[SPLIT_TRACK, { backgroundColor: liquid }]}>
        {seenAt => (
          <GrowingBar
            seenAt={seenAt}
            durationMs={1000}
            easing={OVERSHOOTING}
            style={{ width: `${share}%`, backgroundColor: dark }}
          />
        )}
      </Chart>
      <Legend color={dark}>{`직접 쓰거나 고친 편지 ${handEdited}통 · ${share}%`}</Legend>
      <Legend color={liquid}>{`AI 글 그대로 ${Math.max(0, total - handEdited)}통 · ${100 - share}%`}</Legend>
    </>
  )
}

function SparkBars({ days }: Pick<LetterHabits['ai'], 'days'>) {
  const liquid = useVeluColor()
  const counts = days.map(({ n }) => n)
  // The busiest day sets the scale. If it has 4 uses, a day with 1 stands at 25% of the height.
  const most = Math.max(...counts)
  // The chart would have nothing but stubs then, so a sentence replaces it.
  if (sum(counts) === 0) return <HabitText>최근 30일 동안 AI를 쓰지 않았어요.</HabitText>
  return (
    <>
      <Chart style={styles.sparks}>
        {seenAt =>
          days.map(({ day, n }, i) => (
            <GrowingBar
              key={day}
              isUpright
              seenAt={seenAt}
              delayMs={i * 30}
              durationMs={500}
              style={[styles.spark, { height: lengthOf(n, most), backgroundColor: liquid }]}
            />
          ))
        }
      </Chart>
      <HabitNote>{`30일 동안 ${sum(counts)}번 썼어요.`}</HabitNote>
    </>
  )
}

export function AiSection({ habits: { ai, handEdited, total } }: { habits: LetterHabits }) {
  // Features not used today are dropped, so an empty list means that none was used. A bucket
  // without a label of its own is shown by its key.
  const today = ai.today.filter(({ used }) => used > 0)
  return (
    <HabitSection title="AI와 함께 쓴 기록">
      <HabitCard>
        <HabitFigure>직접 쓰기와 AI 글 그대로</HabitFigure>
        <HandShare handEdited={handEdited} total={total} />
        <HabitDivider />
        <HabitFigure>오늘 쓴 AI 기능</HabitFigure>
        {today.length === 0 && <HabitText>오늘은 아직 AI를 쓰지 않았어요.</HabitText>}
        {today.map(({ bucket, used }) => (
          <HabitRow key={bucket} label={AI_BUCKET_LABELS[bucket] ?? bucket} value={`${used}회`} />
        ))}
        <HabitDivider />
        <HabitFigure>최근 30일</HabitFigure>
        <SparkBars days={ai.days} />
      </HabitCard>
    </HabitSection>
  )
}

/**
 * The least height of 4% leaves a day without use visible as a stub. The bars start 30 ms apart,
 * so the last of 30 days begins after 870 ms and is done after 1370 ms.
 */
const styles = StyleSheet.create({
  sparks: { flexDirection: 'row', alignItems: 'flex-end', gap: 3, height: vs(64) },
  spark: { flex: 1, minHeight: '4%', borderTopLeftRadius: 3, borderTopRightRadius: 3 },
})
