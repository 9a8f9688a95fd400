/*
 * Frames one part of the care page, with a check badge and title in a row above whatever children
 * the caller passes, so that the sections for links and notes share their spacing.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { EntryTitle } from '@/components/kit/fields/Entry'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { pv, vs } from '@/components/kit/scale'

export const CareSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <View style={styles.head}>
      <CheckBadge size={20} />
      <EntryTitle title={title} />
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  section: { marginTop: pv(8) },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(8), marginBottom: pv(12) },
})
