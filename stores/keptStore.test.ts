/*
 * Checks that the kept stores find their saved fields after a simulated restart, and what they
 * hold when saving or reading fails. The stores are shared by the tests, so `restart` first puts
 * them back to their initial state and then has them read the mocked token store again. The last
 * test needs that call too: only once the stores have been woken does a new one read by itself.
 */
import type { StoreApi } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { useLastLoginMethodStore } from './account/lastLoginMethod'
import { useCalendarLinkStore, usePhotoLinkStore } from './home/deviceLinks'
import { useNoticeChoicesStore } from './home/noticeChoices'
import { keptStore, wakeKeptStores } from './keptStore'
import { useReadingMusicStore } from './letters/readingMusic'
import { useSelfReplyStore } from './letters/selfReply'
import { useFontScaleStore } from './look/fontScale'
import { useThemeStore } from './look/theme'

jest.mock('@/device/storage/tokenStore')

const STORES: StoreApi<object>[] = [
  useCalendarLinkStore,
  useFontScaleStore,
  useLastLoginMethodStore,
  useNoticeChoicesStore,
  usePhotoLinkStore,
  useReadingMusicStore,
  useSelfReplyStore,
  useThemeStore,
]

/** As after a start of the app. */
async function restart() {
  // The initial state has `hydrated` false again; without that `hydrate` would return before it
  // reads.
  for (const { getInitialState, setState } of STORES) setState(getInitialState())
  wakeKeptStores()
  // Waking doesn't wait for the reads. This lets their promise chains run out before a test looks
  // at the fields.
  await new Promise(setImmediate)
}

const PUT_OFF = { promptCount: 1, promptSnoozedUntil: 5 }
// Each row is a key, the text under it, the store and the fields expected of it. An unfit text
// still leaves the store hydrated: '1.15' ends as scale 1, and in `["a",1]` only the text
// survives. The cut-off JSON and 'null' both make `read` throw, the latter because null can't be
// destructured, so the calendar link stays as on a new device.
test.each([
  ['theme_mode', 'dark', useThemeStore, { mode: 'dark' }],
  ['theme_mode', 'system', useThemeStore, { mode: 'light' }],
  ['font_scale', '1.1', useFontScaleStore, { scale: 1.1 }],
  ['font_scale', '1.15', useFontScaleStore, { scale: 1 }],
  ['last_login_method', 'google', useLastLoginMethodStore, { method: 'google' }],
  ['last_login_method', 'kakao', useLastLoginMethodStore, { method: null }],
  ['bgm_on', '0', useReadingMusicStore, { isOn: false }],
  ['self_reply_pref', '0', useSelfReplyStore, { preferred: false }],
  ['home_notice_snooze_until', '17', useNoticeChoicesStore, { snoozeUntilMs: 17 }],
  ['home_notice_never_ids', '["a",1]', useNoticeChoicesStore, { neverIds: ['a'] }],
  ['photo_link_v1', JSON.stringify({ userOff: true, ...PUT_OFF }), usePhotoLinkStore, { userOff: true, ...PUT_OFF }],
  ['calendar_link_v1', '{"enabled":true,"dismissed":["a"]}', useCalendarLinkStore, { enabled: true, dismissed: ['a'] }],
  ['calendar_link_v1', '{"enabled":tr', useCalendarLinkStore, { enabled: false, promptCount: 0 }],
  ['calendar_link_v1', 'null', useCalendarLinkStore, { enabled: false, promptCount: 0 }],
])('saved by any version under %s, %s is read at the start', async (key, saved, store, fields) => {
  await tokenStore.set(key, saved)
  await restart()
  expect(store.getState()).toMatchObject({ ...fields, hydrated: true })
})

test('choices are there after a restart; what can’t be saved or read holds until then', async () => {
  useThemeStore.getState().setMode('dark')
  useFontScaleStore.getState().setScale(1.2)
  useCalendarLinkStore.getState().setEnabled(true)
  useCalendarLinkStore.getState().snoozePrompt(1)
  useNoticeChoicesStore.getState().neverShow('a')
  await restart()
  expect(useThemeStore.getState().mode).toBe('dark')
  expect(useFontScaleStore.getState().scale).toBe(1.2)
  expect(useCalendarLinkStore.getState()).toMatchObject({ enabled: true, promptCount: 1 })
  expect(useNoticeChoicesStore.getState().neverIds).toContain('a')

  // Fails one save only, so 'dark' remains in storage while the store in memory turns to light.
  jest.spyOn(tokenStore, 'set').mockRejectedValueOnce(new Error('full'))
  useThemeStore.getState().toggle()
  expect(useThemeStore.getState().mode).toBe('light')
  // Every read fails from here until the mock is restored. The 'light' after the restart is thus
  // the initial mode: a read that worked would have brought back 'dark'.
  const locked = jest.spyOn(tokenStore, 'get').mockRejectedValue(new Error('locked'))
  await restart()
  locked.mockRestore()
  expect(useThemeStore.getState()).toMatchObject({ mode: 'light', hydrated: true })
})

test('a store that is first needed after the start reads what it has saved by itself', async () => {
  await restart()
  // Written after the restart, so that only the read at the store's own creation can find it.
  await tokenStore.set('late', 'saved')
  const useLateStore = keptStore(
    { text: '' },
    { late: { read: text => ({ text }), write: ({ text }) => text } },
    () => ({}),
  )
  await new Promise(setImmediate)
  expect(useLateStore.getState()).toMatchObject({ text: 'saved', hydrated: true })
})
