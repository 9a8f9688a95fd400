/*
 * Checks the tag for a build without updates, for installed code, for an update and for an unknown
 * version.
 */
import { buildTag } from './buildTag'

const installed = { version: '1.4.0', build: '7', runtimeVersion: null, updateId: null, updateCreatedAt: null }
/**
 * Months count from 0, so 2 is March and the tag reads 3/5 07:04.
 */
const updated = { ...installed, updateId: 'abcdef-123', updateCreatedAt: new Date(2026, 2, 5, 7, 4) }

test.each([
  ['no updates in this build', installed, false, '앱 1.4.0'],
  ['the code it was installed with', installed, true, '앱 1.4.0 · 업데이트 없음(기본)'],
  ['an update', updated, true, '앱 1.4.0 · 업데이트 3/5 07:04 (abcdef)'],
  ['nothing known', { ...installed, version: null }, false, ''],
])('%s', (_, facts, updatesEnabled, tag) => expect(buildTag(facts, updatesEnabled)).toBe(tag))
