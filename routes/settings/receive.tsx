/*
 * Lets the user choose whose letters reach them, as a row of cards of which one is selected. The
 * hook holds the mode and does the saving and syncing; the screen only turns its options into
 * cards. The cards wait until the user is known, while the lead and the button for blocks don't.
 */
import { StyleSheet } from 'react-native'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { PeekingRow } from '@/components/kit/scrolling/PeekingRow'
import { SQUARE_CARD_ROW } from '@/components/kit/scrolling/squareCards'
import { OnceUserKnown } from '@/components/kit/states/OnceUserKnown'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { BlockSummaryButton } from '@/components/settings/receive/BlockSummaryButton'
import { ReceiveModeCard } from '@/components/settings/receive/ReceiveModeCard'
import { chosenFirst } from '@/components/settings/receive/receiveOptions'
import { useReceiveMode } from '@/components/settings/receive/useReceiveMode'

export default function ReceiveSetting() {
  const { stone } = useColors()
  const { mode, isSaving, isSyncing, select, resync } = useReceiveMode()
  // The order depends on the mode, so a choice can move the cards. The option's own key lets a
  // card keep its identity when that happens, while place tells it where it now stands.
  const cards = chosenFirst(mode).map((option, place) => ({
    key: option.key,
    view: (
      <ReceiveModeCard
        option={option}
        place={place}
        isSelected={option.key === mode}
        isSyncing={isSyncing}
        onPress={() => select(option)}
        onResync={resync}
      />
    ),
  }))
  // The corner spinner stands for saving alone. During a sync it is left out, because the cards
  // are told of that themselves.
  return (
    <HeaderScreen title="편지 수신 설정" back="설정" corner={isSaving && !isSyncing && <Spinner size={28} />}>
      <Text style={[styles.lead, { color: stone[500] }]}>다른 사람이 나에게 남긴 편지를 어떻게 받을지 정해요.</Text>
      <OnceUserKnown failure={'설정을\n불러오지 못했어요'}>
        <PeekingRow {...SQUARE_CARD_ROW} role="radiogroup" accessibilityLabel="편지를 받을 사람" items={cards} />
      </OnceUserKnown>
      <BlockSummaryButton />
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({ lead: { fontSize: 15, lineHeight: 22 } })
