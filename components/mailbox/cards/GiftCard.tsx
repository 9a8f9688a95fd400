import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { radius } from '@/components/kit/theme'
import type { GiftItem } from '@/domain/mailbox/mailItems'
import { VeluGiftInboxCard } from './feedCards'

/** The place of a gift in a list, which is kept while its card loads. */
export const GiftCard = ({ item, now }: { item: GiftItem; now: Date }) => (
  <View style={styles.place}>
    <Suspense fallback={<Skeleton style={styles.card} />}>
      <VeluGiftInboxCard item={item} now={now} />
    </Suspense>
  </View>
)

const styles = StyleSheet.create({
  place: { aspectRatio: 1, marginBottom: pv(14) },
  card: { flex: 1, borderRadius: radius.lg },
})
