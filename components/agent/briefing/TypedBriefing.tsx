/*
 * Types out a message of the agent with its links and highlights in their places. `briefingLayout`
 * cuts the text into pieces, `useTyping` tells how far the typing has come, and `usePlaces` finds
 * where lines, links and marks lie in the laid-out text. Strokes are drawn first, then the text,
 * the inline links and the press areas, so that each lies over the one before; dots and the
 * remaining links follow below.
 */
import { useEffect, useEffectEvent, useMemo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { isLight, useColors } from '@/components/kit/theme'
import { briefingLayout } from '@/domain/agent/briefingLayout'
import type { AgentCard, AgentMark } from '@/domain/records/letters/agent'
import { hexToRgb, veluBrightness } from '@/domain/wallet/veluColor'
import { useVeluColor } from '@/stores/look/veluColor'
import { Dots } from './Dots'
import { InlineLink, TextLink } from './Links'
import { bandOf, MarkSweep, MarkTap } from './Marks'
import { pieceRuns } from './pieceRuns'
import type { MessageStyle } from './sizes'
import { usePlaces } from './usePlaces'
import { useTyping } from './useTyping'

/**
 * A light theme takes the velu colour in full, and calls it dark below a brightness of 0.4. A dark
 * theme thins it to 34%, and never calls it dark. A colour that can't be read as hex is used as it
 * stands.
 */
function useMarkColor() {
  const velu = useVeluColor()
  const isOnLight = isLight(useColors())
  const rgb = hexToRgb(velu)
  return { color: isOnLight || !rgb ? velu : `rgba(${rgb},0.34)`, isDark: isOnLight && veluBrightness(velu) < 0.4 }
}

type Props = {
  text: string
  /** Shown as links within the text. */
  cards: AgentCard[]
  /**
   * Their `s` and `e` are positions in `text`.
   */
  marks: AgentMark[]
  animate: boolean
  /** More text is to come. */
  pending?: boolean
  style: MessageStyle
  onRunCard: (card: AgentCard) => void
  /** Tells the lower edge of the line that is being typed. */
  onLine?: (bottom: number) => void
  onDone?: () => void
}

/**
 * A message of the agent, typed out. It is laid out whole from the start and only changes colour, so that no line
 * breaks anew; links and highlights lie over and under it. A press shows the rest at once.
 */
export function TypedBriefing({
  text,
  cards,
  marks,
  animate,
  pending = false,
  style,
  onRunCard,
  onLine,
  onDone,
}: Props) {
  // Compared by identity: new arrays with the same content make a new layout, so the caller should
  // hand over the same ones while nothing changes.
  const layout = useMemo(() => briefingLayout(text, cards, marks), [text, cards, marks])
  const shown = useTyping(layout, { animate, pending, onDone })
  const { lines, isLost, linkBoxes, markBoxes, emojiWidth, reporter, rulers } = usePlaces(layout, style)
  const fontSize = style.fontSize * useEffectiveFontScale()
  const { color, isDark } = useMarkColor()
  const { typed, isDone } = shown

  // `typed` has to be turned into a position in the full laid-out string, which is what the lines
  // count in. On an edge that two lines share, the upper one is taken.
  const caret = layout.fullOf(typed)
  const line = isDone ? undefined : lines.find(({ start, end }) => start <= caret && caret <= end)
  const lineBottom = line && line.y + line.height
  // An effect event calls the newest `onLine` without depending on it, so a new callback alone
  // doesn't tell the same edge again.
  const tellLine = useEffectEvent((bottom: number) => onLine?.(bottom))
  useEffect(() => {
    if (lineBottom !== undefined) tellLine(lineBottom)
  }, [lineBottom])

  const swept = layout.marks.slice(0, shown.marks)
  // A mark that runs over two lines gives two strokes, with the keys "12 0" and "12 1" if it
  // begins at 12. Until its boxes are known it gives none.
  const strokes = swept.flatMap((mark, place) =>
    (markBoxes[place] ?? []).map((box, line) => ({ key: `${mark.s} ${line}`, mark, line, box: bandOf(box, fontSize) })),
  )
  // Only marks with a known box, so that letters without a stroke beneath them keep their colour.
  const darkMarks = isDark ? swept.filter((_, place) => markBoxes[place]?.length) : []
  // When the places are lost, the inline links have no box to be drawn in, so they join the row
  // below.
  const below = isLost ? [...layout.rest, ...layout.links.map(({ card }) => card)] : layout.rest
  // A finished message without links or marks has no use for its lines, and doesn't report them.
  const needsLines = !isDone || layout.links.length > 0 || layout.marks.length > 0

  return (
    <View>
      {strokes.map(({ key, box, line }) => (
        <MarkSweep key={key} box={box} color={color} line={line} instant={isDone} />
      ))}
      <Pressable accessible={false} tabIndex={-1} style={isDone && styles.still} onPress={shown.finish}>
        {/* Another text is a new one, which reports its lines anew. */}
        <Text key={`${fontSize} ${layout.fullStr}`} style={style} {...(needsLines && reporter)}>
          {pieceRuns(layout.pieces, style, { typed, darkMarks, emojiWidth })}
        </Text>
      </Pressable>
      {rulers}
      {layout.links.slice(0, shown.links).map(({ card, end }, place) => {
        const box = linkBoxes[place]
        return (
          box && (
            <InlineLink
              key={end}
              box={box}
              instant={isDone}
              label={card.label}
              style={style}
              onPress={() => onRunCard(card)}
            />
          )
        )
      })}
      {strokes.map(({ key, box, mark: { s, e, action } }) => (
        <MarkTap
          key={key}
          box={box}
          words={text.slice(s, e)}
          onPress={() => onRunCard({ kind: 'route', label: '', action })}
        />
      ))}
      {shown.isWaiting && <Dots />}
      {isDone && below.length > 0 && (
        <View style={styles.below}>
          {below.map(card => (
            <TextLink key={JSON.stringify(card)} label={card.label} style={style} onPress={() => onRunCard(card)} />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  still: { cursor: 'auto' },
  below: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 18, marginTop: 6 },
})
