/*
 * Imports the drawings on demand. Both hooks wait on the same fetchable, one for a drawing, one
 * for readiness.
 */
import { fetchable, useFetched } from '@/components/kit/states/useFetched'
import type * as phone from './useDrawing'

const drawings = fetchable(() => import('@/data/cardArt/artFor'))

export const useDrawing: typeof phone.useDrawing = id => useFetched(drawings)?.artFor(id)
export const useCanDraw: typeof phone.useCanDraw = () => useFetched(drawings) !== undefined
