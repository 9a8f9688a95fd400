import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FlipPill } from '@/components/kit/buttons/FlipPill'
import { FILL_TARGET_PCT } from '@/components/kit/liquid/motion/physics'
import { fv, gv, hs } from '@/components/kit/scale'
import { LoadingDotsPill } from '@/components/kit/states/LoadingDotsPill'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { readableOn } from '@/domain/wallet/shades'
import { BUTTON_BOTTOM, useBarPlace } from './barPlace'
import { GameScaffold } from './GameScaffold'
import { PopIn } from './PopIn'
import type { Game } from './useGame'

export type GameLook = {
  color: string
  title: string
  description: string
  /** How it is answered: by a tap on an option, by a word that is sent, or by typing alone, which needs no button. */
  answeredBy: 'tap' | 'sending' | 'typing'
}

type Props<Day> = {
  game: Game<Day>
  look: GameLook
  /** Texts that the liquid may rise over. */
  panel?: (ink: string) => ReactNode
  /** The button was pressed in place of an option. */
  onNudge?: () => void
  children?: ReactNode
}

/** What all word games show around their questions: the title, the button and the description. */
export function GameScreen<Day>({ game, look, panel, onNudge, children }: Props<Day>) {
  const { color, title, description, answeredBy } = look
  const { phase, scene, isPlaying } = game
  const { pillBottom } = useBarPlace()
  const { height } = useWindowSize()
  const isTapped = answeredBy === 'tap'
  const isLoading = phase === 'filling' && scene.firstFillDone
  const isCompact = isPlaying && !isTapped
  const hasButton = phase !== 'filling' && !(isPlaying && answeredBy === 'typing')
  const onPress = { filling: undefined, intro: game.start, asking: onNudge, resulting: undefined, summary: game.close }[
    phase
  ]

  // On a short screen the space above the title gives way, so that it stays clear of the liquid.
  const heading = (ink: string) => (
    <View key="title" style={[styles.place, styles.aboveLiquid]}>
      <View style={{ height: height * (isTapped ? 0.38 : 0.34), flexShrink: 1 }} />
      <PopIn>
        <Text role="heading" style={[styles.title, isTapped && styles.longTitle, { color: ink }]}>
          {title}
        </Text>
      </PopIn>
    </View>
  )
  return (
    <GameScaffold scene={scene} color={color} panel={isLoading || phase === 'intro' ? heading : panel}>
      {children}
      {isLoading && <LoadingDotsPill color={color} />}
      {hasButton && (
        <View style={[styles.place, { bottom: isCompact ? pillBottom : BUTTON_BOTTOM }]}>
          <FlipPill pill={game.pill} compact={isCompact} onPress={onPress} />
        </View>
      )}
      {(phase === 'intro' || (phase === 'asking' && isTapped)) && (
        <Text style={[styles.place, styles.description, { color: readableOn(color) }]}>
          {game.isPractice ? '연습 모드예요\n벨루는 쌓이지 않아요' : description}
        </Text>
      )}
    </GameScaffold>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: hs(16), right: hs(16), pointerEvents: 'box-none' },
  aboveLiquid: { top: 0, bottom: `${FILL_TARGET_PCT}%`, paddingBottom: 12, pointerEvents: 'none' },
  title: { fontFamily: fonts.letter, fontSize: 40, lineHeight: 54, letterSpacing: -1, textAlign: 'center' },
  longTitle: { fontSize: fv(30), lineHeight: 42 },
  description: { bottom: gv(94), fontSize: 14, lineHeight: 20, textAlign: 'center', pointerEvents: 'none' },
})
