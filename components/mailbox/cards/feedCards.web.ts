import { lazy } from 'react'
import { loadedWhenIdle } from '@/device/system/idle'

// Several routes list letters, so a browser would load these cards with the start of the app, and the gesture package with them.
const feedCards = loadedWhenIdle(() => import('./feedCards.ts'))

export const CardFeedCard = lazy(async () => ({ default: (await feedCards()).CardFeedCard }))
export const PostcardFeedCard = lazy(async () => ({ default: (await feedCards()).PostcardFeedCard }))
export const VeluGiftInboxCard = lazy(async () => ({ default: (await feedCards()).VeluGiftInboxCard }))
