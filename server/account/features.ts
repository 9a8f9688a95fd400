import { ENDPOINTS } from '../../services/endpoints'
import type { Service } from '../service'

/** What the app asks about itself, before anybody has signed in. */
export function featureCalls({ http, settings }: Service) {
  const { app } = ENDPOINTS
  http.open.get('/app/features', {}, () => settings.read().features)

  // No newer app comes from here, so none is too old.
  http.open.get(app.versionCheck, {}, () => ({ minVersion: '' }))
  http.open.get(app.latestBuild, {}, () => ({ android: {} }))
  http.open.get(app.releaseNotes, {}, () => ({ notes: [] }))
}
