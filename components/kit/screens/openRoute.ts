import { router } from 'expo-router'
import type { RouteTarget } from '@/domain/records/home/myAction'

/** Opens a screen from anywhere, be it one of the tabs or above them. */
export function openRoute({ path, params }: RouteTarget) {
  if (!path) return
  // Pushed from a screen above them, the tabs would open a second time.
  const open = path.startsWith('/(tabs)') && router.canDismiss() ? router.dismissTo : router.push
  if (!params) return open(path)
  // By a new `t` a screen that holds the same request already acts on it again.
  const again = (params.go || params.mailbox) && { t: String(Date.now()) }
  open({ pathname: path, params: { ...params, ...again } })
}
