/*
 * Shows when the letters arrive: as shares of one bar for now, soon and afterlife, and as
 * sentences about the next and the farthest arrival. The numbers come ready from the habits, and
 * only the shares are worked out here. The bar runs on the clock of its chart, but it also waits
 * for the counters, so the timing section needs the counts too.
 */
import { useState } from 'react'
import { mixToBright } from '@/components/kit/motion/pulse'
import { useColors } from '@/components/kit/theme'
import { arrivalEnding, farText, shareText } from '@/domain/account/habitTexts'
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { useVeluColor } from '@/stores/look/veluColor'
import { rollingMs } from './Counters'
import { Chart, GrowingBar, lengthOf, OVERSHOOTING, SETTLING, SPLIT_TRACK } from './growth'
import { HabitCard, HabitFigure, HabitNote, HabitSection, HabitText, Legend } from './HabitCards'

function TimingShares({ timing: { now, soon, afterlife, undated }, counts }: Pick<LetterHabits, 'timing' | 'counts'>) {
  const dark = useColors().soil[900]
  const liquid = useVeluColor()
  // The soon share gets a colour between the other two, so that the three legends can be told
  // apart.
  const between = mixToBright(liquid, 0.5, dark)
  // One thing moves at a time.
  const [countersRestAt] = useState(() => Date.now() + rollingMs(counts))
  // Undated letters stay out of the whole. With 3 now, 1 soon and 4 afterlife it is 8, so the bars
  // take 37.5% and 12.5%, and the bare dark track that is left stands for the afterlife.
  const dated = now + soon + afterlife
  // Must stay below the hooks, which have to run at each render.
  if (dated === 0) return <HabitText>도착 시점이 정해진 편지가 아직 없어요.</HabitText>
  // With a second bar to follow, the first takes 550 ms and the second starts just then. A bar
  // that is alone takes 1100 ms and overshoots.
  const nowMs = soon > 0 ? 550 : 1100
  return (
    <>
      <Chart style={[SPLIT_TRACK, { backgroundColor: dark }]}>
        {seenAt => {
          // Null stays null, which keeps the bars waiting until the chart is seen. After that the
          // later of the two moments counts.
          const start = seenAt && Math.max(seenAt, countersRestAt)
          return (
            <>
              <GrowingBar
                seenAt={start}
                durationMs={nowMs}
                easing={soon > 0 ? SETTLING : OVERSHOOTING}
                style={{ width: lengthOf(now, dated), backgroundColor: liquid }}
              />
              <GrowingBar
                seenAt={start}
                delayMs={now > 0 ? nowMs : 0}
                durationMs={now > 0 ? 650 : 1100}
                easing={OVERSHOOTING}
                style={{ width: lengthOf(soon, dated), backgroundColor: between }}
              />
            </>
          )
        }}
      </Chart>
      <Legend color={liquid}>{`지금 ${shareText(now, dated)}`}</Legend>
      <Legend color={between}>{`곧 ${shareText(soon, dated)}`}</Legend>
      <Legend color={dark}>{`떠난 후 ${shareText(afterlife, dated)}`}</Legend>
      {undated > 0 && <HabitNote>{`임시 저장된 편지 ${undated}통은 날짜가 없어서 빼고 셌어요.`}</HabitNote>}
    </>
  )
}

export const TimingSection = ({ habits }: { habits: LetterHabits }) => (
  <HabitSection title="도착 시점">
    <HabitCard>
      <TimingShares timing={habits.timing} counts={habits.counts} />
    </HabitCard>
  </HabitSection>
)

/**
 * The lead brings its own space at the end, since JSX drops the line breaks between the pieces.
 */
const Arrival = ({ lead, days, name }: { lead: string; days: number; name: string }) => (
  <HabitText>
    {lead}
    <HabitFigure>{farText(days)}</HabitFigure>
    {arrivalEnding(days, name)}
  </HabitText>
)

export const UpcomingSection = ({ upcoming }: Pick<LetterHabits, 'upcoming'>) => (
  <HabitSection title="도착 예정">
    <HabitCard>
      {!upcoming && <HabitText>앞으로 도착할 편지가 아직 없어요.</HabitText>}
      {upcoming?.next && <Arrival lead="다음 편지는 " {...upcoming.next} />}
      {upcoming?.farthest && <Arrival lead="가장 먼 편지는 " {...upcoming.farthest} />}
    </HabitCard>
  </HabitSection>
)
