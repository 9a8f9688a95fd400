/*
 * Checks how a briefing's text, link cards and marks become one layout, how typing walks through
 * it step by step, and how drawn lines are matched to the text again. Positions are UTF-16 indexes
 * into the text.
 */
import type { AgentCard } from '@/domain/records/letters/agent'
import { type BriefingLayout, briefingLayout, computeSpans, piecesBetween } from './briefingLayout'
import { nextStep, UNTYPED } from './typing'

const action = { path: '/' }
const card = (label: string, place: Partial<AgentCard> = {}): AgentCard => ({ kind: 'route', label, action, ...place })
const mark = (s: number, e: number) => ({ s, e, action })

/**
 * Flattens each step to its bare values, so the expected rows depend on the order of its keys. The
 * walk ends when nextStep gives nothing more.
 */
function stepsOf(layout: BriefingLayout) {
  const steps = []
  for (let step = nextStep(layout, UNTYPED); step; step = nextStep(layout, step)) steps.push(Object.values(step))
  return steps
}

test('typing stops at the end of a paragraph for its links, then for its marks', () => {
  const layout = briefingLayout('안녕하세요.\n\n네', [card('가기', { paragraph: 0 })], [mark(0, 2), mark(2, 4)])
  expect(stepsOf(layout)).toEqual([
    [2, 0, 0, 30],
    [4, 0, 0, 30],
    [6, 0, 0, 140],
    [6, 1, 0, 520],
    [6, 1, 1, 300],
    [6, 1, 2, 560],
    [8, 1, 2, 380],
    [9, 1, 2, 30],
  ])
})

test.each([['가👨‍👩‍👧'], ['가❤️'], ['가😀']])('%s is typed without breaking its emoji', text =>
  expect(nextStep(briefingLayout(`${text}나다`, [], []), UNTYPED)?.typed).toBe(text.length),
)

// The text is 6 long, and places outside it are pulled to its ends. A position that isn't whole
// gives way to the paragraph, whose end is 2.
test.each([
  [{ at: -5 }, 0],
  [{ at: 99 }, 6],
  [{ at: 1.5, paragraph: 0 }, 2],
  [{ paragraph: 7 }, 6],
  [{}, 6],
])('a link placed by %j stands at %i', (place, at) =>
  expect(briefingLayout('하나\n\n두울', [card('가기', place)], []).links[0]?.at).toBe(at),
)

test('three links share a spot, and marks beside it leave them out', () => {
  const cards = ['가 기', '나', '다', '라'].map(label => card(label, { at: 2 }))
  const { fullStr, rest, marks, links, pieces } = briefingLayout('하나두울', cards, [mark(2, 4), mark(0, 2)])
  expect(fullStr).toBe('하나 _가_기 나 다_두울'.replaceAll('_', '\u00A0'))
  expect(rest).toEqual([cards[3]])
  expect(marks.map(({ from, to }) => fullStr.slice(from, to))).toEqual(['하나', '두울'])
  expect(links.map(({ end }) => fullStr[end - 1])).toEqual(['기', '나', '다'])
  expect(piecesBetween(pieces, { start: 1, end: 3 }).map(({ text }) => text)).toEqual(['나', '\u00A0'])
})

// The mark at 5 begins inside the first. The one at 9 stays, because the mark just before it ends
// at 8, though the first runs on to 10. The others are empty or reach outside the 14 characters.
test('a mark is dropped when it is unsound, or begins within the one before it', () => {
  const given = [mark(0, 10), mark(5, 8), mark(9, 12), mark(3, 3), mark(12, 99), mark(-1, 2)]
  expect(briefingLayout('가'.repeat(14), [], given).marks.map(({ s }) => s)).toEqual([0, 9])
})

// Each line is looked for after the one before, so the second '축하' finds the later one. A single
// line that isn't in the text leaves no spans at all, even for those that matched.
test.each([
  ['with the spaces at their ends', ['생일 🎂 ', '축하\n', '\n', '축하'], ['생일 🎂', '축하', '', '축하']],
  ['while an emoji is hidden', ['생일 \u3000 ', '축하\n', '\n', '축하'], ['생일 🎂', '축하', '', '축하']],
  ['of another text', ['생일', '안녕'], []],
])('lines %s', (_, lines, shown) => {
  const text = '생일 🎂 축하\n\n축하'
  const spans = computeSpans(
    lines.map(line => ({ text: line })),
    text,
  )
  expect(spans.map(({ start, end }) => text.slice(start, end))).toEqual(shown)
})
