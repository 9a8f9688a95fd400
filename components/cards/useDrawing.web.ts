import type * as phone from './useDrawing'
import { fetchable, useFetched } from './useFetched'

const drawings = fetchable(() => import('@/data/cardArt/artFor'))

export const useDrawing: typeof phone.useDrawing = id => useFetched(drawings)?.artFor(id)
