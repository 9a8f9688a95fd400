/*
 * Loads the line picker by dynamic import; the hook gives undefined until it is there.
 */
import { fetchable, useFetched } from '@/components/kit/states/useFetched'
import type * as phone from './useCardLines'

const lines = fetchable(() => import('@/domain/cards/pickCardLines'))

export const useCardLines: typeof phone.useCardLines = (list, seed) => useFetched(lines)?.pickCardLines(list, seed)
