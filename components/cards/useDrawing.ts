import type * as drawings from '@/data/cardArt/artFor'

/** An art's drawing as cards show it. The drawings are built when the first is asked for, not while the app starts. */
export function useDrawing(id: string) {
  const { artFor }: typeof drawings = require('@/data/cardArt/artFor')
  return artFor(id)
}

/** Whether drawings are at hand. */
export const useCanDraw = () => true
