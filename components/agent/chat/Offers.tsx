/*
 * Draws what an answer offers beneath its words: drafts and other block cards, then a row of
 * chips, and separately the postcard with its pictures. Taps go back to the agent, which runs a
 * card, chats on with a followup's label or asks whether to send a draft. Blocks and chips share
 * one running number, which sets when each of them fades in.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { BlockCard, LetterWords, Paper, SendButtons } from '@/components/agent/cards/Cards'
import { CHIP_ROW, Chip } from '@/components/agent/cards/Chip'
import { PostcardThumbs, PostcardWorkCard } from '@/components/agent/cards/PostcardCards'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { vs } from '@/components/kit/scale'
import { type AgentMessage, isBlock, isChip, isDraftCard, isLink } from '@/domain/agent/entries'
import { useAppFeatures } from '@/services/app/features'
import type { Agent } from './useAgent'

const FADE_MS = 320
/**
 * Added for plain answers only, since a typed one has taken its time before these offers appear.
 */
const AFTER_BUBBLE_MS = 350

type Props = {
  entry: AgentMessage
  agent: Agent
  /** The user's turn follows on this entry. */
  isOpen: boolean
}

/** The cards and chips under an answer, which come in one after another. */
export function Offers({ entry: { cards, followups, animate, plain }, agent, isOpen }: Props) {
  const { runCard, runChip, chat, drafts } = agent
  const { musicLetter } = useAppFeatures()

  const blocks = cards.filter(isBlock).map(card =>
    isDraftCard(card) ? (
      <Paper key={card.draft}>
        <LetterWords title={card.draftTitle} body={card.draft} />
        <SendButtons
          state={drafts.stateOf(card)}
          editLabel="고쳐서 쓰기"
          onEdit={() => runCard(card)}
          onSend={() => drafts.confirmSend(card)}
        />
      </Paper>
    ) : (
      <BlockCard key={card.label} card={card} onPress={() => runCard(card)} />
    ),
  )

  // The media chips speak for a single draft, the first that still takes media. If there is none,
  // this is undefined and both chips fall away in the filter below.
  const unsent = cards.filter(isDraftCard).find(drafts.takesMedia)
  // Only for plain answers, as `TypedBriefing` shows the links of the others and they would appear
  // twice.
  const goChips = plain
    ? cards.filter(isLink).map(card => ({ label: card.label, look: 'go' as const, onPress: () => runCard(card) }))
    : []
  // The order here is the order on screen. A condition that fails leaves `false` or `undefined` in
  // the list, which the filter takes out before anything is drawn.
  const turnChips = [
    ...cards.filter(isChip).map(card => ({ label: card.label, onPress: () => runChip(card) })),
    unsent && musicLetter && { label: '음악 편지로 함께 보내기', onPress: () => drafts.confirmSend(unsent, 'music') },
    unsent && { label: '낭독 영상도 함께 보내기', onPress: () => drafts.confirmSend(unsent, 'narration') },
    ...followups.map(label => ({ label, onPress: () => chat(label) })),
  ].filter(chip => !!chip)
  // Links stay usable in old answers, while chips that carry the talk on vanish once the entry is
  // no longer open.
  const chips = [...goChips, ...(isOpen ? turnChips : [])]

  // Each item starts when the one before has finished. In a plain answer with two blocks the first
  // chip has place 2 and so waits 350 + 2 * 320 = 990 ms. The place is also the key, which is why
  // chips count on from the number of blocks.
  const inTurn = (item: ReactNode, place: number) =>
    animate ? (
      <FadeUpView
        key={place}
        duration={FADE_MS}
        distance={16}
        delay={(plain ? AFTER_BUBBLE_MS : 0) + place * FADE_MS}
        style={styles.item}
      >
        {item}
      </FadeUpView>
    ) : (
      <View key={place} style={styles.item}>
        {item}
      </View>
    )
  return (
    <>
      {blocks.map(inTurn)}
      {chips.length > 0 && (
        <View style={[CHIP_ROW, styles.chips]}>
          {chips.map((chip, place) => inTurn(<Chip {...chip} />, blocks.length + place))}
        </View>
      )}
    </>
  )
}

/** The postcard that stands under an answer, and the pictures that it offers. */
export function PostcardOffers({ entry, agent: { talk, postcards, sending } }: Omit<Props, 'isOpen'>) {
  const { postcard, isBusy } = useStore(talk)
  // Looks at the talk's one postcard, wherever it stands, because a pick under any entry would
  // replace it in the middle of its sending.
  const isTaken = isBusy || (!!postcard && sending.stateOf(postcard.work.key) === 'sending')
  return (
    <>
      {postcard?.entryId === entry.id && (
        <PostcardWorkCard work={postcard.work} postcards={postcards} sending={sending} isBusy={isBusy} />
      )}
      {!!entry.postcards?.length && (
        <PostcardThumbs shown={entry.postcards} disabled={isTaken} onPick={postcards.pick} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  item: { maxWidth: '100%' },
  chips: { marginTop: vs(2) },
})
