import { Platform, type ViewStyle } from 'react-native'

/** Whether a view can be blended with what lies below it: Android 10 was the first that could. */
export const BLEND_OK: boolean = Number(Platform.Version) >= 29

/** Changes the colours of all that a view draws, by filter functions as CSS writes them. */
export const colorFilterStyle = (css: string): ViewStyle => ({
  // Android multiplies their matrices so that the last one acts first.
  filter: css.split(' ').reverse().join(' '),
})
