import { StyleSheet } from 'react-native'
import { hs, pv, vs } from '@/components/kit/scale'
import { radius, spacing } from '@/components/kit/theme'

/** A chip above the paper, which tells what kind of letter is being written. */
export const chipStyles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: vs(6),
    height: vs(40),
    marginTop: pv(12),
    marginHorizontal: spacing.lg,
    paddingHorizontal: hs(14),
    borderRadius: radius.full,
  },
  label: { fontSize: 14, fontWeight: 600 },
})
