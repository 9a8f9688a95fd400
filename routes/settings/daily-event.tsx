/*
 * The user reads a phrase aloud, and the phase from the reading hook drives the whole screen. The
 * phrase is typed out first, then a pill offers to start, a listening pill takes its place, and a
 * last one closes. What was heard appears below the phrase, while the foot holds the explanation
 * before the start.
 */
import { useLocalSearchParams } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { GameScaffold, INK } from '@/components/games/kit/GameScaffold'
import { ListeningPill } from '@/components/games/readAloud/ListeningPill'
import { useReading } from '@/components/games/readAloud/useReading'
import { FlipPill } from '@/components/kit/buttons/FlipPill'
import { gv, hs } from '@/components/kit/scale'
import { LoadingDotsPill } from '@/components/kit/states/LoadingDotsPill'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { SpeechStandIn } from '@/device/media/speech'
import { DAILY_READ_COLOR } from '@/domain/games/chargeContents'
import { stripPunctuation } from '@/domain/games/readAloud'
import { DAILY_READ_ML } from '@/domain/wallet/prices'

export default function DailyEventScreen() {
  // Route params arrive as strings, so only the text 1 turns practice on; a missing param means a
  // regular reading.
  const isPractice = useLocalSearchParams<{ practice?: string }>().practice === '1'
  const reading = useReading(isPractice)
  const { scene, pill, phase, phrase, typed, transcript } = reading
  // Defined by exclusion, so the transcript stays visible in the done phase and doesn't disappear
  // when listening ends.
  const hasBegun = phase !== 'typing' && phase !== 'ready'
  // The heading is labelled with the full phrase, so a screen reader doesn't get the half-typed
  // text. The dots wait for the first fill and show only if the phrase still hasn't arrived by
  // then.
  return (
    <GameScaffold scene={scene} color={DAILY_READ_COLOR}>
      <View style={[styles.place, styles.lines]}>
        {typed !== '' && (
          <Text role="heading" aria-label={phrase} style={styles.line}>
            {typed}
          </Text>
        )}
        {hasBegun && (
          <Text numberOfLines={2} style={styles.line}>
            {stripPunctuation(transcript)}
          </Text>
        )}
      </View>
      {scene.firstFillDone && !phrase && <LoadingDotsPill />}
      <View style={[styles.place, styles.pill]}>
        {phase === 'ready' && <FlipPill pill={pill} onPress={reading.onPressReadAloud} />}
        {phase === 'listening' && <ListeningPill reading={reading} />}
        {phase === 'done' && <FlipPill pill={pill} onPress={reading.close} />}
      </View>
      <View style={[styles.place, styles.foot]}>
        {phase === 'listening' && <SpeechStandIn />}
        {phase === 'ready' && (
          <Text style={styles.description}>
            {isPractice
              ? '연습 모드예요\n벨루는 쌓이지 않아요'
              : `오늘의 문구를 소리 내어 읽어보세요\n완료하면 벨루 ${DAILY_READ_ML}ml가 쌓여요`}
          </Text>
        )}
      </View>
    </GameScaffold>
  )
}

/**
 * These areas lie over the scene, and box-none lets touches beside their children through. The
 * lines come later in the style array, so their none wins and they take no touches at all.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: hs(24), right: hs(24), pointerEvents: 'box-none' },
  lines: { top: '38%', gap: 4, pointerEvents: 'none' },
  line: {
    fontFamily: fonts.letter,
    fontSize: gv(40),
    lineHeight: gv(52),
    letterSpacing: -1.5,
    textAlign: 'center',
    color: INK,
  },
  pill: { bottom: gv(160) },
  foot: { bottom: gv(94) },
  description: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: INK },
})
