/*
 * Lets the user pick the period of the alive check on a gauge and saves it. Until something is
 * chosen, the figure and the gauge follow a sweep from the longest period down to the current one;
 * the first touch of the gauge ends the sweep and takes over. A successful save closes the sheet,
 * a failed one leaves it open with the choice kept.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { useColors } from '@/components/kit/theme'
import { PERIOD_MAX, PERIOD_MIN } from '@/domain/legacy/aliveCheck'
import { clamp } from '@/domain/math/clamp'
import { useSetAlivePeriod } from '@/services/legacy/triggerQueries'
import { showTryLater } from '@/stores/notices/failure'
import { DaysFigure } from './DaysFigure'
import { PeriodGauge } from './PeriodGauge'

/**
 * The sweep sets React state, so it runs in JavaScript. It ends about 1.5 s after its start: 380
 * ms of delay and 1100 ms of movement.
 */
const SWEEP = { delay: 380, duration: 1100, easing: Easing.out(Easing.cubic), useNativeDriver: false }

/** Runs from the longest period down to this one, to show that the gauge can be moved. */
function useSweep(toValue: number, isPlaying: boolean) {
  const [days, setDays] = useState(PERIOD_MAX)
  useEffect(() => {
    if (!isPlaying) return
    // A new value for each run, so a changed target or a new showing starts at the longest period
    // again.
    const sweep = new Animated.Value(PERIOD_MAX)
    sweep.addListener(({ value }) => setDays(Math.round(value)))
    const running = Animated.timing(sweep, { toValue, ...SWEEP })
    running.start()
    // Stops the sweep when a choice is made, the sheet hides or the component goes.
    return running.stop
  }, [toValue, isPlaying])
  return days
}

type Props = { visible: boolean; currentDays: number; onClose: () => void }

function PeriodChoice({ visible, currentDays, onClose }: Props) {
  const { soil } = useColors()
  const { mutateAsync, isPending } = useSetAlivePeriod()
  const [chosen, setChosen] = useState<number | null>(null)
  const swept = useSweep(clamp(currentDays, PERIOD_MIN, PERIOD_MAX), visible && chosen === null)
  const days = chosen ?? swept
  // Judged by `chosen` and not by `days`, so the numbers the sweep passes through can't enable the
  // button.
  const isChanged = chosen !== null && chosen !== currentDays
  const save = () => mutateAsync(days).then(onClose, error => showTryLater('주기를 바꾸지 못했어요', error))
  return (
    <View style={styles.content}>
      <DaysFigure days={days} color={soil[900]} />
      <PeriodGauge days={days} onChange={setChosen} />
      <BottomSheetButton onPress={save} disabled={!isChanged} loading={isPending} loadingLabel="바꾸는 중…">
        {isChanged ? `${days}일마다 확인할게요` : '지금 주기예요'}
      </BottomSheetButton>
    </View>
  )
}

/** Lets the user choose for how many days they may be silent. Each opening starts from the period in force. */
export const AlivePeriodSheet = (props: Props) => (
  <BottomSheet label="안부 확인 주기" visible={props.visible} onClose={props.onClose} dragWholeArea={false}>
    <PeriodChoice {...props} />
  </BottomSheet>
)

const styles = StyleSheet.create({ content: { gap: pv(36) } })
