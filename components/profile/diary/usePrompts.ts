import type * as prompts from '@/data/diaryPrompts'

/** The diary's prompts, which are built when it is first shown. A browser has none until they have been fetched. */
export const usePrompts = (): typeof prompts | undefined => require('@/data/diaryPrompts')
