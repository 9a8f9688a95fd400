require('react-native-reanimated').setUpTests()

// These can't even be loaded without a phone. A test of what they do says itself what they answer.
jest.mock('expo-media-library', () => ({}))
jest.mock('react-native-compressor', () => ({}))
jest.mock('expo-notifications', () => ({ setNotificationHandler: () => {} }))

// No test may reach a real server by accident.
process.env.EXPO_PUBLIC_API_URL = 'https://api.test'
