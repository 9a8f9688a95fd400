import { fonts } from '@/components/kit/theme'

/** The texts of the brand's own card. All other cards keep the letter font. */
export const VELU_CARD_FONT = { fontFamily: fonts.body, letterSpacing: -0.3 }
