// What a new phone's own code would answer. All above it is real, the files of device/ too.

jest.unmock('@/device/drawing/animation')
jest.unmock('@/device/drawing/windowSize')

// Only the measurements are replaced; the rest of the library stays real. The bars of 48 and 24
// come back in the window height below.
jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  initialWindowMetrics: {
    frame: { x: 0, y: 0, width: 440, height: 956 },
    insets: { top: 48, right: 0, bottom: 24, left: 0 },
  },
}))
// Up to Android 14 the window may be said to be lower than it is, by these bars.
const display = { width: 440, height: 956, scale: 3, fontScale: 1 }
require('react-native').Dimensions.set({ screen: display, window: { ...display, height: 956 - 48 - 24 } })

require('react-native').Linking.openURL = async () => {}

// What is stored lives in this map, so it lasts as long as the map does. A key that was never set,
// or was deleted, gives null.
jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>()
  return {
    getItemAsync: async (key: string) => stored.get(key) ?? null,
    // Map.set returns the map; void drops it, so that the promise resolves to undefined.
    setItemAsync: async (key: string, value: string) => void stored.set(key, value),
    deleteItemAsync: async (key: string) => void stored.delete(key),
  }
})

// The sensor is said to be there, but its listeners are never called, so a screen has to do
// without any movement.
jest.mock('expo-sensors', () => ({
  DeviceMotion: {
    isAvailableAsync: async () => true,
    setUpdateInterval: () => {},
    addListener: () => ({ remove: () => {} }),
  },
}))

jest.mock('expo-sharing', () => ({ getSharedPayloads: () => [], clearSharedPayloads: () => {} }))

jest.mock('expo-notifications', () => {
  // Permission is denied for good: asking gives the same answer as looking it up, and canAskAgain
  // is false.
  const refused = async () => ({ status: 'denied', canAskAgain: false })
  const listen = () => ({ remove: () => {} })
  return {
    AndroidImportance: {},
    setNotificationHandler: () => {},
    setNotificationChannelAsync: async () => {},
    setBadgeCountAsync: async () => {},
    getPermissionsAsync: refused,
    requestPermissionsAsync: refused,
    getPresentedNotificationsAsync: async () => [],
    getLastNotificationResponse: () => null,
    addNotificationReceivedListener: listen,
    addNotificationResponseReceivedListener: listen,
  }
})

jest.mock('expo-video', () => {
  // Required in here because Jest lifts jest.mock above the imports, so the factory can't lean on
  // them.
  const { useState } = require('react')
  const newPlayer = () => ({ play: () => {}, pause: () => {}, addListener: () => ({ remove: () => {} }) })
  // useState is given the function itself and calls it on the first render only, so a component
  // keeps the same player through all its renders.
  return { useVideoPlayer: () => useState(newPlayer)[0], VideoView: () => null }
})

jest.mock('expo-image-manipulator', () => require('./imageManipulator'))

jest.mock('expo-video-thumbnails', () => ({ getThumbnailAsync: async () => ({ uri: 'file:///cache/frame.jpg' }) }))

jest.mock('expo-contacts', () => {
  const allowed = async () => ({ granted: true, status: 'granted' })
  const contact = { id: '1', fullName: '박서준', phones: [{ number: '010-2222-0001' }], thumbnail: null }
  return {
    ContactField: {},
    Contact: { getAllDetails: async () => [contact] },
    getPermissionsAsync: allowed,
    requestPermissionsAsync: allowed,
  }
})

jest.mock('expo-calendar', () => {
  const allowed = async () => ({ granted: true })
  const getAttendees = async () => []
  return {
    getCalendarPermissions: allowed,
    requestCalendarPermissions: allowed,
    getCalendars: async () => [{ id: '1' }],
    // The event starts a millisecond before the end of the range that was asked for, so it lies
    // within any range that isn't empty, whatever today's date is.
    listEvents: async (_: unknown, _from: Date, to: Date) => [
      { id: '1', title: '졸업식', startDate: new Date(to.getTime() - 1).toISOString(), allDay: false, getAttendees },
    ],
  }
})
