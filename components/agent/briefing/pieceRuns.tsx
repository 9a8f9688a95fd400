import { Fragment } from 'react'
import type { TextStyle } from 'react-native'
import { hiddenRuns, latinRuns } from '@/components/agent/textRuns'
import { Text } from '@/components/kit/text/Text'
import { WITHIN_LINE } from '@/device/drawing/textLines'
import type { Piece } from '@/domain/agent/briefingLayout'
import type { AgentMark } from '@/domain/records/letters/agent'
import { ICON_SIZE, LINK_FONT } from './sizes'

const ON_DARK_MARK = 'rgba(255,255,255,0.7)'

/** One character that is as wide as asked. */
const spacer = (width: number): TextStyle => ({ ...WITHIN_LINE, fontSize: 1, letterSpacing: width })

const ROOMS = {
  space: {},
  padL: spacer(4),
  sep: spacer(10 + ICON_SIZE),
  padR: spacer(10 + ICON_SIZE),
  label: { ...WITHIN_LINE, ...LINK_FONT },
}

type Progress = {
  typed: number
  /** The marks on which the text's own colour could not be read. */
  darkMarks: AgentMark[]
  emojiWidth: number
}

function wordRuns(text: string, at: number, style: TextStyle, { typed, darkMarks, emojiWidth }: Progress) {
  const between = (from: number, to: number) => text.slice(Math.max(0, from - at), Math.max(0, to - at))
  const [light, unseen] = [
    { ...style, color: ON_DARK_MARK },
    { ...style, color: 'transparent' },
  ]
  const untyped = between(typed, Infinity)
  return (
    <>
      {darkMarks.map(({ s, e }, place) => (
        <Fragment key={s}>
          {latinRuns(between(darkMarks[place - 1]?.e ?? 0, s), style)}
          <Text style={light}>{latinRuns(between(s, e), light)}</Text>
        </Fragment>
      ))}
      {latinRuns(between(darkMarks.at(-1)?.e ?? 0, typed), style)}
      {untyped !== '' && <Text style={unseen}>{hiddenRuns(untyped, unseen, emojiWidth)}</Text>}
    </>
  )
}

/** The children of a text that shows its words as far as they are typed, and keeps the room of everything else. */
export const pieceRuns = (pieces: Piece[], style: TextStyle, progress?: Progress) =>
  pieces.map(piece =>
    piece.kind === 'words' ? (
      <Fragment key={`at${piece.at}`}>
        {progress ? wordRuns(piece.text, piece.at, style, progress) : latinRuns(piece.text, style)}
      </Fragment>
    ) : (
      <Text key={piece.start} aria-hidden style={[style, ROOMS[piece.kind], { color: 'transparent' }]}>
        {piece.text}
      </Text>
    ),
  )
