/*
 * Holds the measures and text styles that song pages share.
 */
import { StyleSheet, View } from 'react-native'
import { fv, pv, useContentWidth, vs } from '@/components/kit/scale'
import { fonts } from '@/components/kit/theme'

/**
 * Takes a margin off both sides: if `vs(24)` comes to 24, a content width of 390 leaves 342.
 */
export const usePageWidth = () => useContentWidth() - 2 * vs(24)

export const SongRule = () => <View style={styles.rule} />

/**
 * Spread into both title and body, so a change of font or spacing reaches the two together.
 */
const LARGE = { fontFamily: fonts.letter, letterSpacing: -1.5 }

/** How the pages of the full player are set. */
export const songText = StyleSheet.create({
  title: { ...LARGE, fontSize: fv(34.8), lineHeight: fv(50), color: '#FFFFFF' },
  body: { ...LARGE, fontSize: fv(27.5), lineHeight: fv(46), color: 'rgba(255,255,255,0.3)' },
  caption: { fontFamily: fonts.medium, fontSize: fv(16), lineHeight: fv(24), color: 'rgba(255,255,255,0.6)' },
})

const styles = StyleSheet.create({
  rule: { height: 1, marginVertical: pv(22), backgroundColor: 'rgba(255,255,255,0.16)' },
})
