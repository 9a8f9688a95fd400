/*
 * Pins how a loosely typed answer becomes a style type: which values fall back, which entries are
 * dropped, and which answers count as no type at all.
 */
import { parseStyleType } from './styleType'

/**
 * The result when no field can be used. Each case adds only its differences.
 */
const EMPTY = {
  line: null,
  name: null,
  head: null,
  since: null,
  sinceLetters: 0,
  progress: { have: 0, need: 5 },
  recheckEvery: 10,
  fresh: null,
  history: [],
  compare: null,
}

// A blank `head` ends as an empty string while a blank `line` ends as null. A `need` of 0 falls
// back to 5, and 'x' is no number, so `recheckEvery` falls back to 10.
test.each([
  ['an empty answer', {}, {}],
  ['a list', [], {}],
  ['blank texts', { line: ' ', name: 3, head: ' ', since: 3 }, { head: '' }],
  ['numbers in text form', { progress: { have: '2', need: 0 }, recheckEvery: 'x' }, { progress: { have: 2, need: 5 } }],
  ['an unknown kind of news', { fresh: { kind: 'other' } }, {}],
  ['news without details', { fresh: { kind: 'change' } }, { fresh: { kind: 'change', prev: null, at: '' } }],
  [
    'a history with gaps',
    { history: [{ line: ' a ', kind: 'x', prev: 'b' }, null, {}, { line: 'b', kind: 'change', at: '2026' }] },
    {
      history: [
        { line: ' a ', kind: 'first', prev: 'b', at: '' },
        { line: 'b', kind: 'change', prev: null, at: '2026' },
      ],
    },
  ],
  ['a comparison without a list', { compare: { same: true } }, {}],
  [
    'a comparison',
    { compare: { diffs: [{ label: '말끝', usual: '해요체' }, { here: 1 }] } },
    { compare: { same: false, diffs: [{ label: '말끝', usual: '해요체', here: '' }] } },
  ],
])('%s', (_, answer, expected) => expect(parseStyleType(answer)).toEqual({ ...EMPTY, ...expected }))

// Whatever is not a record gives null, not the empty type.
test.each([[undefined], [null], ['해요체'], [3]])('%j is no type', answer => expect(parseStyleType(answer)).toBeNull())
