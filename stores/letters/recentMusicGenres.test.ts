// Checks that two overlapping calls lose neither genre, whatever text was saved before.
jest.mock('@/device/storage/tokenStore')

const KEY = 'talvo.recentMusicGenres.v1'

test.each([
  ['["rock",7,"jazz"]', '["pop","jazz","rock"]'],
  ['{"rock":1}', '["pop","jazz"]'],
  ['not JSON', '["pop","jazz"]'],
])('two genres used at once are both kept, in front of %s', async (saved, expected) => {
  // The module keeps its one read as a promise, so each row needs a new copy, and the token store
  // that goes with it. In the first row 7 is dropped, then jazz and pop move to the front in turn.
  jest.resetModules()
  const { tokenStore } = require('@/device/storage/tokenStore')
  const { rememberMusicGenre } = require('./recentMusicGenres')
  await tokenStore.set(KEY, saved)
  await Promise.all([rememberMusicGenre('jazz'), rememberMusicGenre('pop')])
  expect(await tokenStore.get(KEY)).toBe(expected)
})
