import { type ComponentProps, type ReactNode, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { radius } from '@/components/kit/theme'
import { PostcardFeedCard } from './feedCards'
import { useLifting } from './liftedCard'

type Props = Omit<ComponentProps<typeof PostcardFeedCard>, 'squareTop' | 'onFlip'> & {
  /** The key of the list's item. */
  itemKey: string
  /** Sits on top of the card. */
  strip?: ReactNode
}

/** The card of a letter that is a postcard. */
export function Postcard({ itemKey, strip, ...card }: Props) {
  const { isLifted, onFlip } = useLifting(itemKey)
  return (
    <View style={[styles.place, isLifted && styles.lifted]}>
      {strip}
      <Suspense fallback={<Skeleton style={styles.square} />}>
        <PostcardFeedCard {...card} squareTop={!!strip} onFlip={onFlip} />
      </Suspense>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { marginBottom: pv(14) },
  lifted: { zIndex: 1 },
  square: { aspectRatio: 1, borderRadius: radius.lg },
})
