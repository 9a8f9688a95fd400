/*
 * Draws the parts that the agent's cards are built from: a pressable sentence, the sheet under a
 * letter, its words, and the buttons below. Nothing here keeps state. The caller passes in how far
 * a sending has come, and presses go back to it through the handlers.
 */
import type { ReactNode } from 'react'
import { StyleSheet, type TextStyle, View } from 'react-native'
import { latinRuns } from '@/components/agent/textRuns'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { fv, fvf, hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, fonts, radius, useColors } from '@/components/kit/theme'
import { cardSentence } from '@/domain/agent/entries'
import type { AgentCard } from '@/domain/records/letters/agent'
import { CHIP_ROW, Chip } from './Chip'
import type { SendState } from './useSending'

export const BUBBLE_TEXT: TextStyle = {
  fontFamily: fonts.body,
  fontSize: fv(16),
  lineHeight: fv(24),
  letterSpacing: -0.3,
}
const TITLE: TextStyle = { fontFamily: fonts.letter, fontSize: fvf(28), lineHeight: fvf(38), letterSpacing: -1 }
const BODY: TextStyle = { fontFamily: fonts.letter, fontSize: fvf(18), lineHeight: fvf(30), letterSpacing: -1 }

/** A sentence, and the button that acts on it. */
export function BlockCard({ card, onPress }: { card: AgentCard; onPress: () => void }) {
  const colors = useColors()
  // The whole card takes the press. The pill is a plain View without a handler, so it must not be
  // counted on as a button of its own.
  return (
    <PressCard style={[styles.block, { backgroundColor: colors.card }]} onPress={onPress}>
      <Text style={[BUBBLE_TEXT, styles.sentence, { color: colors.soil[900] }]}>{cardSentence(card)}</Text>
      <View style={[styles.pill, { backgroundColor: colors.soil[900] }]}>
        <Text numberOfLines={1} style={[styles.pillText, { color: colors.soil[25] }]}>
          {card.label}
        </Text>
      </View>
    </PressCard>
  )
}

/** The sheet on which a draft or a postcard lies. */
export function Paper({ children }: { children: ReactNode }) {
  return <View style={[styles.paper, { backgroundColor: useColors().card }]}>{children}</View>
}

/**
 * A missing or empty title drops the heading together with its line. Each style goes both to the
 * Text and to latinRuns, so change them in one place, here, or the runs and the words around them
 * drift apart.
 */
export function LetterWords({ title, body }: { title?: string; body: string }) {
  const { soil, hairlineStrong } = useColors()
  const [titleStyle, bodyStyle] = [
    { ...TITLE, color: soil[900] },
    { ...BODY, color: soil[800] },
  ]
  return (
    <>
      {!!title && (
        <View style={[styles.heading, { borderBottomColor: hairlineStrong }]}>
          <Text style={titleStyle}>{latinRuns(title, titleStyle)}</Text>
        </View>
      )}
      <Text style={bodyStyle}>{latinRuns(body, bodyStyle)}</Text>
    </>
  )
}

type ButtonsProps = {
  state: SendState
  /**
   * Without a label there is no edit button, which is how PostcardWorkCard removes it after
   * sending.
   */
  editLabel?: string
  /**
   * Holds back the send button alone; the edit button is blocked by the state 'sending'.
   */
  disabled?: boolean
  /**
   * Fades the send button but leaves it pressable, so `onSend` must cope with what is still
   * missing.
   */
  isDimmed?: boolean
  onEdit: () => void
  onSend: () => void
}

/**
 * Once sent, the send button gives way to a disabled one without a handler.
 */
export function SendButtons({ state, editLabel, disabled, isDimmed, onEdit, onSend }: ButtonsProps) {
  return (
    <View style={[CHIP_ROW, styles.buttons]}>
      {editLabel && <Chip label={editLabel} disabled={state === 'sending'} onPress={onEdit} />}
      {state === 'sent' ? (
        <Chip look="main" label="보냈어요" disabled />
      ) : (
        <Chip
          look="main"
          label="지금 보내기"
          isWaiting={state === 'sending'}
          disabled={disabled}
          isDimmed={isDimmed}
          onPress={onSend}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    padding: vs(14),
    paddingLeft: vs(16),
    borderRadius: radius.xl,
  },
  sentence: { flex: 1 },
  pill: { maxWidth: hs(130), paddingHorizontal: vs(12), paddingVertical: vs(8), borderRadius: radius.full },
  pillText: { fontFamily: fonts.semibold, fontSize: fv(13), letterSpacing: -0.2 },
  paper: { ...CARD_SHADOW, gap: vs(14), padding: vs(20), borderRadius: radius.xl },
  heading: { paddingBottom: vs(12), borderBottomWidth: StyleSheet.hairlineWidth },
  buttons: { justifyContent: 'flex-end' },
})
