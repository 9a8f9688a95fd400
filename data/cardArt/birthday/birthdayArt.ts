import type { ArtSet } from '@/data/cardArt/drawing'

export const birthdayArt: ArtSet = {}
