require('react-native-gesture-handler/jestSetup')
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)

// These can't even be loaded without a phone. A test of what they do says itself what they answer.
jest.mock('expo-audio', () => require('./jestAudio'))
jest.mock('expo-calendar', () => ({}))
jest.mock('expo-camera', () => ({}))
jest.mock('expo-contacts', () => ({ ContactField: {} }))
jest.mock('expo-location', () => ({}))
jest.mock('expo-media-library', () => ({}))
jest.mock('expo-navigation-bar', () => ({ NavigationBar: () => null }))
jest.mock('expo-sensors', () => ({}))
jest.mock('expo-speech-recognition', () => ({}))
jest.mock('expo-video', () => ({}))
jest.mock('react-native-compressor', () => ({}))
jest.mock('expo-notifications', () => ({ setNotificationHandler: () => {} }))

// The preset's random bytes are all zero: every seal code would be the same.
jest.mock('@/device/security/randomBytes', () => ({ randomBytes: require('node:crypto').randomBytes }))

// Animations take their time, as they do on a phone; there is no thread but the test's own.
jest.mock('@/device/drawing/animation', () => ({ NATIVE_DRIVER: false, SCREENS_SLIDE: true }))
jest.mock('react-native/Libraries/Animated/AnimatedMock', () =>
  jest.requireActual('react-native/Libraries/Animated/AnimatedImplementation'),
)

// A test sets the size of its window by `Dimensions`.
jest.mock('@/device/drawing/windowSize', () => require('@/device/drawing/windowSize.web'))

// Sixty frames a second, as on a phone: the preset would draw an animation anew every millisecond.
global.requestAnimationFrame = draw => setTimeout(() => draw(Date.now()), 16)

// The preset's clock keeps a record of each call, and React asks it about everything that it draws. This one follows the
// test's clock.
performance.now = () => Date.now()

// Hermes calls what `finally` is given without asking whether it is a function.
const lenientFinally = Promise.prototype.finally
Promise.prototype.finally = function (onSettled) {
  return lenientFinally.call(this, () => onSettled())
}

// The preset still tells a picture's size to a listener; by now it is promised.
require('react-native').Image.getSize = (_, tell) => void Promise.resolve().then(() => tell?.(320, 240))

// The preset's phone shows its texts at double size.
require('react-native').PixelRatio.getFontScale = () => 1

// The preset's text field has no caret.
require('react-native').TextInput.prototype.setSelection = () => {}

// The app is in front as long as a test doesn't say otherwise.
require('react-native').AppState.currentState = 'active'

// No test may reach a real server by accident.
process.env.EXPO_PUBLIC_API_URL = 'https://api.test'
