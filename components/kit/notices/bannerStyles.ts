import { StyleSheet } from 'react-native'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { CARD_SHADOW, fonts, radius, spacing, type ThemeColors } from '@/components/kit/theme'

export const COPY_SIZE = fv(18)
const COPY_LINE = vs(24)
const COPY_LINE_H = vs(40)
const BTN_H = vs(36)

/** The look of a small suggestion: a card with a line of copy on the left and a short button on the right. */
export const makeStyles = ({ card, soil }: ThemeColors) =>
  StyleSheet.create({
    card: {
      backgroundColor: card,
      borderRadius: radius.lg,
      marginHorizontal: spacing.lg,
      marginBottom: pv(14),
      ...CARD_SHADOW,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: hs(12),
      paddingLeft: hs(20),
      paddingRight: hs(24),
      paddingVertical: pv(12),
    },
    copyArea: { flex: 1 },
    copyItem: { justifyContent: 'center' },
    copy: { fontSize: COPY_SIZE, lineHeight: COPY_LINE, fontWeight: 500, letterSpacing: -0.3, color: soil[900] },
    btn: {
      height: BTN_H,
      paddingHorizontal: hs(12),
      borderRadius: 12,
      backgroundColor: soil[25],
      alignItems: 'center',
      justifyContent: 'center',
    },
    btnTxt: { fontFamily: fonts.semibold, fontSize: fv(14), letterSpacing: -0.3, color: soil[900] },
  })

/** The height of a banner's copy, and the inset that leaves its button as much room to the right as above and below. */
export function useBannerSizes() {
  const itemH = Math.round(Math.max(COPY_LINE_H, COPY_LINE * useEffectiveFontScale()))
  return { itemH, paddingRight: (Math.max(itemH, BTN_H) - BTN_H) / 2 + pv(12) }
}
