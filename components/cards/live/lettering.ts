import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts } from '@/components/kit/theme'

/** Live art lies on dark cards only. */
export const CREAM = '#FFF1DC'
/** Behind a picture that has not come yet. */
export const PICTURE_GROUND = 'rgba(255,255,255,0.12)'

/** Gives text styles in shares of a square's side. They are part of a picture, which no text size may burst. */
export function useLettering(size: number) {
  const side = size / useEffectiveFontScale()
  return (font: keyof typeof fonts, share: number, lineShare = 1.25 * share) =>
    ({
      fontFamily: fonts[font],
      fontSize: share * side,
      lineHeight: lineShare * side,
      letterSpacing: -0.3,
      color: CREAM,
      textAlign: 'center',
    }) as const
}
