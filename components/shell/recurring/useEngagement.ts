import { usePathname } from 'expo-router'
import { useEffect } from 'react'
import { AppState } from 'react-native'
import { withoutLinkToken } from '@/domain/app/screenPaths'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const REPORT_EVERY_MS = 180_000
const MIN_MS = 1000
const MAX_MS = 600_000

const report = (path: string, facts: object) => {
  api.post(path, { ...facts, platform: 'android' }).catch(() => {})
}

/** Counts the time with the app in front and hands it over bit by bit; gives what ends that. */
function countEngagement(): () => void {
  const now = () => (AppState.currentState === 'active' ? Date.now() : null)
  let startedAt = now()
  const flush = () => {
    if (startedAt === null) return
    const ms = Math.min(Date.now() - startedAt, MAX_MS)
    startedAt = now()
    if (ms >= MIN_MS) report(ENDPOINTS.analytics.engagement, { ms })
  }
  const timer = setInterval(() => {
    if (AppState.currentState === 'active') flush()
  }, REPORT_EVERY_MS)
  const changes = AppState.addEventListener('change', state => {
    if (state === 'active') startedAt ??= Date.now()
    else flush()
  })
  return () => {
    clearInterval(timer)
    changes.remove()
    flush()
  }
}

let lastScreen: string | null = null

/** Reports which screens are seen and for how long the app is used, while someone is signed in. */
export function useEngagement(signedIn: boolean) {
  const screen = withoutLinkToken(usePathname())
  useEffect(() => {
    if (!signedIn || screen === lastScreen) return
    lastScreen = screen
    report(ENDPOINTS.analytics.screenView, { screen })
  }, [signedIn, screen])
  useEffect(() => (signedIn ? countEngagement() : undefined), [signedIn])
}
