/*
 * Shows suggested pictures to start a postcard from, and then the postcard in the making. Both get
 * their picture from a suggestion through the same helper. Changes are not kept here: a press
 * calls into `postcards`, and the card is drawn again from the `work` it is given. How far the
 * sending has come is asked from `sending`, and decides what can still be changed.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { fv, hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { PostcardMedia } from '@/components/postcard/PostcardMedia'
import { SugPostcardMedia } from '@/components/postcard/SugPostcardMedia'
import type { PostcardWork } from '@/domain/agent/postcardWork'
import type { Suggestion } from '@/domain/records/home/suggestion'
import { suggestedFront } from '@/domain/suggestions/suggestedLetter'
import { LetterWords, Paper, SendButtons } from './Cards'
import { CHIP_ROW, Chip } from './Chip'
import type { Postcards } from './usePostcards'
import type { Sending } from './useSending'

/**
 * The chip's label first, then the instruction for the rewriting; both are handed to
 * `postcards.rewrite`.
 */
const REWRITES = [
  ['더 짧게', '엽서 글을 더 짧고 간결하게'],
  ['더 따뜻하게', '엽서 글을 더 따뜻하고 다정하게'],
] as const

/**
 * A suggestion without a front still gives both props, with an empty uri and no video, so callers
 * can spread the result unchecked.
 */
function pictureOf(sug: Suggestion) {
  const front = suggestedFront(sug)
  return { uri: front?.url ?? '', video: front?.type === 'video' }
}

type ThumbsProps = { shown: Suggestion[]; disabled: boolean; onPick: Postcards['pick'] }

/**
 * A pick hands over the whole row besides the chosen suggestion. The label for screen readers is
 * trimmed because a missing place would leave a space at its start.
 */
export function PostcardThumbs({ shown, disabled, onPick }: ThumbsProps) {
  const { soil } = useColors()
  return (
    <View style={styles.thumbs}>
      {shown.map(sug => (
        <PressCard
          key={sug.id}
          aria-label={`${sug.pc?.place ?? ''} 사진으로 엽서 쓰기`.trim()}
          haptic={false}
          disabled={disabled}
          style={[styles.thumb, { backgroundColor: soil[75] }]}
          onPress={() => onPick(sug, shown)}
        >
          <PostcardMedia {...pictureOf(sug)} mode="poster" badge={28} />
        </PressCard>
      ))}
    </View>
  )
}

type Props = { work: PostcardWork; postcards: Postcards; sending: Sending; isBusy: boolean }

/** The postcard that is being made, with all that can be changed on it. */
export function PostcardWorkCard({ work, postcards, sending, isBusy }: Props) {
  const { soil } = useColors()
  // `work.key` ties the card to its sending: both the state and `isWritten` are asked by it.
  const state = sending.stateOf(work.key)
  // After a try whose answer was lost, it may have gone out as it is.
  const isFixed = isBusy || state === 'sending' || sending.isWritten(work.key)
  const caption = [styles.caption, { color: soil[600] }]
  // `isFixed` locks the people and the changes, but not the send button, which is disabled by
  // `isBusy` alone. So a postcard that was already written can be sent once more, unchanged. After
  // sending, both groups and the edit button are gone.
  return (
    <Paper>
      <View style={styles.picture}>
        <SugPostcardMedia {...pictureOf(work.sug)} label={work.place || '장소를 정해 주세요'} />
      </View>
      <LetterWords body={work.body} />
      {state !== 'sent' && (
        <>
          <View style={styles.group}>
            <Text style={caption}>받는 사람</Text>
            {postcards.people.length === 0 && (
              <Text style={[styles.hint, { color: soil[700] }]}>
                지금 보낼 수 있는 인연이 없어요. 인연에 연락처를 등록하면 보낼 수 있어요.
              </Text>
            )}
            <View style={CHIP_ROW}>
              {postcards.people.map(({ id, name }) => {
                // A press on the chosen person takes the choice back: with recipient 'a', chip 'a'
                // calls choose(null) and chip 'b' calls choose('b').
                const isChosen = id === work.recipientId
                return (
                  <Chip
                    key={id}
                    label={name}
                    look={isChosen ? 'main' : undefined}
                    isChosen={isChosen}
                    disabled={isFixed}
                    onPress={() => postcards.choose(isChosen ? null : id)}
                  />
                )
              })}
            </View>
          </View>
          <View style={styles.group}>
            <Text style={caption}>고치기</Text>
            <View style={CHIP_ROW}>
              <Chip label="장소 바꾸기" disabled={isFixed} onPress={postcards.askPlace} />
              {REWRITES.map(([label, instruction]) => (
                <Chip
                  key={label}
                  label={label}
                  disabled={isFixed}
                  onPress={() => postcards.rewrite(work, label, instruction)}
                />
              ))}
            </View>
          </View>
        </>
      )}
      <SendButtons
        state={state}
        editLabel={state === 'sent' ? undefined : '고쳐서 보내기'}
        disabled={isBusy}
        isDimmed={!work.recipientId}
        onEdit={() => postcards.openInCompose(work)}
        onSend={() => postcards.send(work)}
      />
    </Paper>
  )
}

/**
 * The thumbs share the row evenly, and `maxWidth` keeps one or two of them from filling it. The
 * picture moves up into the Paper's padding: of its vs(20), vs(12) is taken back, which leaves
 * about vs(8) above it.
 */
const styles = StyleSheet.create({
  thumbs: { flexDirection: 'row', gap: vs(8) },
  thumb: { flex: 1, maxWidth: hs(96), aspectRatio: 1, borderRadius: radius.md, overflow: 'hidden' },
  picture: { marginTop: -vs(12) },
  group: { gap: vs(8) },
  caption: { fontFamily: fonts.semibold, fontSize: fv(13) },
  hint: { fontSize: fv(14), lineHeight: fv(21) },
})
