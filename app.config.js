// Adds to app.json what depends on the settings in CONTRIBUTING.md.
module.exports = ({ config }) => {
  const { EXPO_PUBLIC_API_URL, PUSH_PROJECT_ID, GOOGLE_SERVICES_FILE, UPDATES_URL } = process.env
  // Without an address, a phone calls the local service.
  const usesCleartextTraffic = !EXPO_PUBLIC_API_URL || EXPO_PUBLIC_API_URL.startsWith('http:')
  return {
    ...config,
    android: { ...config.android, googleServicesFile: GOOGLE_SERVICES_FILE || undefined },
    updates: { ...config.updates, url: UPDATES_URL || undefined },
    extra: { ...config.extra, eas: { projectId: PUSH_PROJECT_ID || undefined } },
    plugins: [...(config.plugins ?? []), ['expo-build-properties', { android: { usesCleartextTraffic } }]],
  }
}
