// The default is worked out once, as the module loads, so each row loads its own copy. 0.85 lies
// below every step and gets the smallest.
test.each([
  [0.85, 0.9],
  [1, 1],
  [1.15, 1.1],
  [2, 1.2],
])('on a phone that shows texts at %s, the app begins at %s', (phone, scale) => {
  jest.isolateModules(() => {
    require('react-native').PixelRatio.getFontScale = () => phone
    expect(require('./fontScale').useFontScaleStore.getState().scale).toBe(scale)
  })
})
