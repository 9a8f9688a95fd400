import { lazy } from 'react'
import { idle } from '@/device/system/idle'

// What two routes import, a browser loads with the start of the app. These pages share most of their pieces, so they come
// together, after their routes.
const pages = () => import('./pages.ts')
idle()
  .then(pages)
  .catch(() => {})

export const PersonPage = lazy(async () => ({ default: (await pages()).PersonPage }))
export const SelfPage = lazy(async () => ({ default: (await pages()).SelfPage }))
export const ProfilePage = lazy(async () => ({ default: (await pages()).ProfilePage }))
