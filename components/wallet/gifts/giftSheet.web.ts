import { lazy } from 'react'
import { idle } from '@/device/system/idle'

// The watch for gifts comes with the start of the app; their sheet can follow when there is time.
const sheet = () => import('./giftSheet.ts')
idle()
  .then(sheet)
  .catch(() => {})

export const VeluGiftSheet = lazy(async () => ({ default: (await sheet()).VeluGiftSheet }))
