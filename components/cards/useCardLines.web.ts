import type * as phone from './useCardLines'
import { fetchable, useFetched } from './useFetched'

const lines = fetchable(() => import('@/domain/cards/pickCardLines'))

export const useCardLines: typeof phone.useCardLines = (event, seed) => useFetched(lines)?.pickCardLines(event, seed)
