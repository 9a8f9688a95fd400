import { lazy } from 'react'
import { loadedWhenIdle } from '@/device/system/idle'

// The watch for gifts comes with the start of the app; their sheet can follow when there is time.
const sheet = loadedWhenIdle(() => import('./giftSheet.ts'))

export const VeluGiftSheet = lazy(async () => ({ default: (await sheet()).VeluGiftSheet }))
