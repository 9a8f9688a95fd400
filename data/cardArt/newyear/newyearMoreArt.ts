import type { ArtSet } from '@/data/cardArt/drawing'

export const newyearMoreArt: ArtSet = {}
