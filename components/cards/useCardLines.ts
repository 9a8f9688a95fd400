import type * as lines from '@/domain/cards/pickCardLines'

/** A card's lines, or nothing while a browser fetches them. They load with the first card, not while the app starts. */
export function useCardLines(list: string, seed: string): string[] | undefined {
  const { pickCardLines }: typeof lines = require('@/domain/cards/pickCardLines')
  return pickCardLines(list, seed)
}
