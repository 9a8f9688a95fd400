import { lazy } from 'react'

// What two routes import, a browser loads with the start of the app. These pages share most of their pieces, so they come
// together, and only once one of them is opened.
const pages = () => import('./pages.ts')

export const PersonPage = lazy(async () => ({ default: (await pages()).PersonPage }))
export const SelfPage = lazy(async () => ({ default: (await pages()).SelfPage }))
