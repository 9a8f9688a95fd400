/*
 * Loads the diary's prompts through a dynamic import and hands on what has arrived.
 */
import { fetchable, useFetched } from '@/components/kit/states/useFetched'
import type * as phone from './usePrompts'

const prompts = fetchable(() => import('@/data/diaryPrompts'))

export const usePrompts: typeof phone.usePrompts = () => useFetched(prompts)
