import { lazy } from 'react'
import { loadedWhenIdle } from '@/device/system/idle'

// What two routes import, a browser would load with the start of the app.
const pages = loadedWhenIdle(() => import('./pages.ts'))

export const PersonPage = lazy(async () => ({ default: (await pages()).PersonPage }))
export const SelfPage = lazy(async () => ({ default: (await pages()).SelfPage }))
export const ProfilePage = lazy(async () => ({ default: (await pages()).ProfilePage }))
