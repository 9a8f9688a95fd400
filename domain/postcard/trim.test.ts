/*
 * Checks that a stretch stays in tenths of a second and inside its clip, both while dragged and
 * when the clip's length turns out different.
 */
import { dragRange, fitRange, type TrimGrip } from './trim'

// Dragging the start keeps the end: from [12, 3] the end is 15, so the start stops at 5 with
// length 10.
test.each<[string, [number, number], TrimGrip, number, number, [number, number]]>([
  ['the body, by tenths', [0, 10], 'body', 3.14, 35.2, [3.1, 10]],
  ['the body, to the end', [0, 10], 'body', 99, 35.2, [25.2, 10]],
  ['the body, to an end between two tenths', [0, 10], 'body', 99, 35.28, [25.2, 10]],
  ['the start, up to a second before the end', [5, 10], 'start', 99, 35.2, [14, 1]],
  ['the start, back to ten seconds before the end', [12, 3], 'start', -99, 35.2, [5, 10]],
  ['the start, back to the beginning', [2, 3], 'start', -99, 35.2, [0, 5]],
  ['the end, to the longest', [5, 3], 'end', 99, 35.2, [5, 10]],
  ['the end, to that of the clip', [30, 3], 'end', 99, 35.2, [30, 5.2]],
  ['the end, to the shortest', [5, 3], 'end', -99, 35.2, [5, 1]],
  ['the end of a clip under a second', [0, 0.6], 'end', -99, 0.6, [0, 0.6]],
])('dragging %s', (_, [start, len], grip, bySec, clipSec, moved) =>
  expect(Object.values(dragRange({ start, len }, grip, bySec, clipSec))).toEqual(moved),
)

// 11.87 is cut down to 11.8, so ten seconds can start at 1.8 at the latest.
test.each([
  [12, { start: 2, len: 10 }],
  [11.87, { start: 1.8, len: 10 }],
  [9.96, { start: 0, len: 9.9 }],
])('the stretch from 2 to 12 s in a clip that turns out to last %d s', (clipSec, range) =>
  expect(fitRange({ start: 2, len: 10 }, clipSec)).toEqual(range),
)
