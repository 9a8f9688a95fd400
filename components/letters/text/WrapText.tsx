import { Fragment, useDeferredValue } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { textStyle, useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { BareText } from '@/device/drawing/bareText'
import { openOutside } from '@/device/sharing/browser'
import { keyedTexts } from '@/domain/keyedTexts'
import { findCardLineIndex, isUrlWord, wordsIn } from '@/domain/letters/text/bodyLinks'
import { hasEmojiOrFlag, isEmojiOnlyLine, splitEmojiRuns } from '@/domain/letters/text/emojiRuns'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { buildInlineEmojiStyle, STANDALONE_EMOJI_SCALE, standaloneEmojiStyle } from './emojiStyles'
import { LinkPreviewCard } from './LinkPreviewCard'
import { SpokenLine } from './SpokenLine'

/** More than any screen shows. They stand first, and the rest of a long letter follows without holding up a touch. */
const FIRST_LINES = 50
/** A word of this length may be wider than its line. */
const LONG_WORD = 10
const RIGHT_TO_LEFT = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]/

/** A long letter has thousands of words: their styles are worked out once, not by the kit's `Text` for each. */
function wordStyles(style: StyleProp<TextStyle>, gap: number, fontScale: number) {
  const base = { fontSize: 16, ...StyleSheet.flatten(style) }
  // Only a word wider than the whole line breaks inside.
  const scaled = (face: StyleProp<TextStyle>) => textStyle([face, styles.word], fontScale, false)
  // Made into a sheet, they are classes in a browser instead of being written into every word.
  return StyleSheet.create({
    line: { ...styles.pieces, columnGap: gap },
    blankLine: { height: base.lineHeight ?? 24 },
    plain: scaled(base),
    link: scaled([base, styles.link]),
    inlineEmoji: scaled(buildInlineEmojiStyle(base)),
    standaloneEmoji: scaled([base, standaloneEmojiStyle(base.fontSize * STANDALONE_EMOJI_SCALE)]),
  })
}

function Line({ line, look }: { line: string; look: ReturnType<typeof wordStyles> }) {
  const words = wordsIn(line)
  if (words.length === 0) return <View style={look.blankLine} />
  // Side by side in boxes, words that run from right to left would change places.
  if (RIGHT_TO_LEFT.test(line)) return <BareText style={look.plain}>{line}</BareText>
  const isEmojiOnly = isEmojiOnlyLine(line)
  const isInPieces = words.length > 1 || (!isEmojiOnly && !isUrlWord(line.trim()) && hasEmojiOrFlag(line))
  return (
    <View style={look.line}>
      {isInPieces && <SpokenLine>{words.join(' ')}</SpokenLine>}
      {keyedTexts(words).map(({ key, text: word }) => {
        if (isUrlWord(word)) {
          return (
            <Text key={key} role="link" style={look.link} onPress={() => openOutside(word)} allowFontScaling={false}>
              {word}
            </Text>
          )
        }
        if (isEmojiOnly || !hasEmojiOrFlag(word)) {
          return (
            <BareText key={key} aria-hidden={isInPieces} style={isEmojiOnly ? look.standaloneEmoji : look.plain}>
              {word}
            </BareText>
          )
        }
        const runs = splitEmojiRuns(word)
        if (word.length > LONG_WORD) {
          return (
            // Beside boxes that break inside, an emoji would have a line to itself.
            <Text key={key} aria-hidden style={look.plain} allowFontScaling={false}>
              {runs.map(({ text, emoji }, place) =>
                emoji ? (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place
                  <Text key={place} style={look.inlineEmoji} allowFontScaling={false}>
                    {text}
                  </Text>
                ) : (
                  text
                ),
              )}
            </Text>
          )
        }
        return (
          <View key={key} aria-hidden style={[styles.pieces, styles.word]}>
            {runs.map(({ text, emoji }, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a run is its place
              <BareText key={place} style={emoji ? look.inlineEmoji : look.plain}>
                {text}
              </BareText>
            ))}
          </View>
        )
      })}
    </View>
  )
}

type Props = {
  text: string | null | undefined
  style?: StyleProp<TextStyle>
  /** Between words, in place of the space. */
  gap?: number
  linkPreview?: LinkPreview | null
}

/** The text of a letter. Every word is a box of its own, since a phone would break a Korean line within a word. */
export function WrapText({ text, style, gap = 6, linkPreview }: Props) {
  const look = wordStyles(style, gap, useEffectiveFontScale())
  const lines = (text ?? '').split('\n')
  const cardLine = findCardLineIndex(lines, linkPreview)
  const isWhole = useDeferredValue(true, lines.length <= FIRST_LINES)
  return (
    <View>
      {(isWhole ? lines : lines.slice(0, FIRST_LINES)).map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line is its place
        <Fragment key={place}>
          <Line line={line} look={look} />
          {place === cardLine && <LinkPreviewCard preview={linkPreview} style={styles.card} />}
        </Fragment>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  pieces: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  word: { maxWidth: '100%' },
  link: { textDecorationLine: 'underline', letterSpacing: 0 },
  card: { marginTop: vs(10), marginBottom: vs(6) },
})
