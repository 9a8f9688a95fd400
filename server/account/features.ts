/*
 * Answers the app's questions about features, versions and release notes from the settings. They
 * are read anew at each request, so a change there needs no new registration of these calls.
 */
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

/** What the app asks about itself, before anybody has signed in. */
export function featureCalls({ http, settings }: Service) {
  const { app } = ENDPOINTS
  http.open.get(app.features, {}, () => settings.read().features)

  http.open.get(app.versionCheck, {}, () => ({ minVersion: settings.read().minVersion }))
  http.open.get(app.latestBuild, {}, () => ({ android: settings.read().latestBuild }))
  http.open.get(app.releaseNotes, {}, () => ({ notes: settings.read().releaseNotes.map(text => ({ text })) }))
}
