/*
 * Draws the wallet's history from the state that useHistory keeps, and falls back to an error, a
 * spinner or a hint when there are no cards to show. People and letters are fetched here and
 * handed to the cards as maps, so that a card can look up the present state of what its entry
 * refers to. The card layouts are reported back to the state, which uses them to scroll to a
 * highlighted entry and light it up.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import type { Current } from '@/domain/wallet/history/cards'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import type { HistoryState } from './useHistory'
import { VeluTransactionCard } from './VeluTransactionCard'

export const HISTORY_CHIPS = [
  { group: 'all', label: '전체' },
  { group: 'earn', label: '늘어난' },
  { group: 'spend', label: '줄어든' },
] as const

/**
 * A query without data yet gives an empty map, so the cards can be drawn before people and letters
 * have come.
 */
const byId = <Item extends { id: string }>(items: Item[] = []) => new Map(items.map(item => [item.id, item]))

function useCurrent(): Current {
  const { data: people } = useRecipients()
  const { data: letters } = useMessages()
  // The memo keeps the same object until either list changes. A new one on each render would
  // defeat the memo around VeluTransactionCard and redraw every card.
  return useMemo(() => ({ people: byId(people), letters: byId(letters) }), [people, letters])
}

/** Every change of the balance, newest first. */
export function History({ history, onCharge }: { history: HistoryState; onCharge: () => void }) {
  const { group, shown, hasFailed, refetch, onCardLayout, highlightOf } = history
  const { sage } = useColors()
  const current = useCurrent()

  // This has to come before the check of shown, which is also undefined after a failure and would
  // leave the spinner turning.
  if (hasFailed) return <ErrorState message={'벨루를\n세지\n못했어요'} onAction={() => refetch()} />
  // Undefined means not known yet: the entries are still held back, or older pages are being
  // searched for a group that is empty so far. An empty list is a real answer and is handled
  // below.
  if (!shown) {
    return (
      <View style={styles.centre}>
        <Spinner size={42} color={sage[500]} />
      </View>
    )
  }
  if (shown.length === 0 && group === 'spend') {
    return <ErrorState message={'아직 줄어든\n벨루가 없어요'} sub="낭독 영상을 만들면 벨루가 줄어들어요" />
  }
  // Reached for both 'earn' and 'all', which share this hint and its way to the charging tab.
  if (shown.length === 0)
    return (
      <ErrorState
        message={'아직 늘어난\n벨루가 없어요'}
        sub="충전소에서 벨루를 모을 수 있어요"
        actionLabel="충전소 가기"
        onAction={onCharge}
      />
    )
  // The key must stay the bare entry id, as onCardLayout finds its target by a key that ends in $
  // and that id.
  return (
    <RiseStack key={group} onItemLayout={onCardLayout} style={styles.cards}>
      {shown.map(entry => (
        <VeluTransactionCard
          key={entry.id}
          entry={entry}
          current={current}
          isSigned={group === 'all'}
          highlightOpacity={highlightOf(entry.id)}
        />
      ))}
    </RiseStack>
  )
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  cards: { gap: pv(14), paddingTop: vs(10) },
})
