/*
 * Shows a card with a switch for whether an answer is wanted, and under its title a line that
 * tells what follows from the present setting. The setting belongs to `reply`, which is read
 * through `isWanted` and changed through `choose`; `delivery` only affects the words.
 */
import { StyleSheet, View } from 'react-native'
import type { SelfReply } from '@/components/delivery/useSelfReply'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { selectionHaptic } from '@/device/system/haptics'
import type { Delivery } from '@/domain/delivery/delivery'
import { replierName } from '@/domain/delivery/texts'
import { selfIga } from '@/domain/people/names'
import { PILL_HEIGHT } from './Pill'
import { STEP_MARGIN } from './Question'

/** Whether the present self is to answer a letter to it. */
export function SelfReplyRow({ reply, delivery }: { reply: SelfReply; delivery: Delivery }) {
  const { card, soil, stone } = useColors()
  // The line for the switch when it is on. In `live_share` it names who will answer, and in every
  // other mode it says that the answer comes after the letter has arrived. When the switch is off,
  // a third text takes its place.
  const whenOn =
    delivery.mode === 'live_share' ? `${selfIga(replierName(delivery))} 답장을 써 줘요` : '편지가 도착한 뒤 답장이 와요'
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <View style={styles.words}>
        <Text style={[styles.title, { color: soil[900] }]}>답장 받기</Text>
        <Text style={[styles.sub, { color: stone[500] }]}>
          {reply.isWanted ? whenOn : '내가 쓴 편지가 받은 편지함에 도착해요'}
        </Text>
      </View>
      <AppSwitch
        aria-label="답장 받기"
        value={reply.isWanted}
        onValueChange={isOn => {
          selectionHaptic()
          reply.choose(isOn)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    minHeight: PILL_HEIGHT,
    marginTop: 10,
    marginHorizontal: STEP_MARGIN,
    paddingVertical: 6,
    paddingHorizontal: vs(18),
    borderRadius: radius.lg,
  },
  words: { flex: 1 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: 600 },
  sub: { fontSize: 13, lineHeight: 18 },
})
