// What a new phone's own code would answer. All above it is real, the files of device/ too.

jest.unmock('@/device/drawing/animation')

jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>()
  return {
    getItemAsync: async (key: string) => stored.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void stored.set(key, value),
    deleteItemAsync: async (key: string) => void stored.delete(key),
  }
})

jest.mock('expo-sensors', () => ({
  DeviceMotion: {
    isAvailableAsync: async () => true,
    setUpdateInterval: () => {},
    addListener: () => ({ remove: () => {} }),
  },
}))

jest.mock('expo-sharing', () => ({ getSharedPayloads: () => [] }))

jest.mock('expo-notifications', () => {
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
