/*
 * Checks two tables: how dotted versions are ordered, and when a published package counts as
 * newer, by build number or else by file time.
 */
import { isOlderVersion, newerBuild } from './appVersion'

// Parts compare as numbers, so 1.9 comes before 1.10. In 1.x.9 the x counts as 0, which puts it
// before 1.1.
test.each([
  ['1.9', '1.10', true],
  ['1.10', '1.9.9', false],
  ['1.9.5', '1.10.0', true],
  ['2.0', '2', false],
  ['2', '2.0.1', true],
  ['1.4.0-beta2', '1.4', false],
  ['1.x.9', '1.1', true],
])('%s is older than %s: %s', (version, other, isOlder) => expect(isOlderVersion(version, other)).toBe(isOlder))

const at = new Date('2026-12-01T00:00:00Z')
/**
 * Exactly the 60 seconds of margin after `at`; the comparison is strict, so this still counts as
 * the installed file.
 */
const justAfter = '2026-12-01T00:01:00Z'
const later = '2026-12-01T00:05:00Z'
const NONE = { available: false, newFileOnly: false }

test.each([
  ['a higher number', { build: '41', at }, { build: 42, builtAt: later }, { available: true, newFileOnly: false }],
  ['a fresh file', { build: '42', at }, { build: 42, builtAt: later }, { available: true, newFileOnly: true }],
  ['the installed file', { build: '42', at }, { build: 42, builtAt: justAfter }, NONE],
  ['no answer yet', { build: '42', at }, {}, NONE],
  ['an unknown installation', { build: null, at: undefined }, { build: 42, builtAt: later }, NONE],
])('a newer package: %s', (_, installed, published, expected) =>
  expect(newerBuild(installed, published)).toEqual(expected),
)
