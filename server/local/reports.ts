import { z } from 'zod'
import { isShallow } from '@/server/core/requests/isShallow'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

const KEPT = 300
const TEXT_MAX = 2000

type Report = { at: string; path: string; text: string }

const { analytics, clientError, contactsSyncDiag, linkPreviewDiag, me, suggestions } = ENDPOINTS
const PATHS = [
  ...Object.values(analytics),
  linkPreviewDiag,
  me.pushTokenFailure,
  suggestions.photoDiagnostic,
  suggestions.photoMatch,
  me.clientDiag,
  clientError,
  contactsSyncDiag,
]

/** Takes everything that the app tells about itself, signed in or not, and gives the list of the latest, newest first. */
export function reportCalls({ http, clock }: Service): readonly Report[] {
  const reports: Report[] = []
  for (const path of PATHS) {
    http.open.post(path, { body: z.unknown() }, ({ body }) => {
      const text = isShallow(body) ? JSON.stringify(body).slice(0, TEXT_MAX) : ''
      reports.unshift({ at: clock.iso(), path, text })
      reports.splice(KEPT)
    })
  }
  return reports
}
