/*
 * Draws two cards side by side, a wide one that forwards the letter and a small one that shares
 * it. It keeps no state: the presses and the forwarding flag come from the parent. The flag
 * disables only the wide card, so sharing stays open while a copy is being made.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { PeopleIcon, ShareIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { CARD_SHADOW, radius, useColors } from '@/components/kit/theme'

/**
 * Both the height and the least width, so the share card, which holds just an icon, is at least
 * square.
 */
const HEIGHT = pv(64)
/**
 * The spinner has the icon's size, so the label doesn't move when one replaces the other.
 */
const ICON = vs(22)

type Props = { isForwarding: boolean; onForward: () => void; onShare: () => void }

/** Under a letter that went out: the ways to pass it on. */
export function ShareRow({ isForwarding, onForward, onShare }: Props) {
  const { card, soil } = useColors()
  const look = [styles.card, CARD_SHADOW, { backgroundColor: card }]
  return (
    <View style={styles.row}>
      <PressCard disabled={isForwarding} onPress={onForward} style={[look, styles.wide]}>
        {isForwarding ? <Spinner size={ICON} color={soil[900]} /> : <PeopleIcon size={ICON} color={soil[900]} />}
        <Text style={[styles.label, { color: soil[900] }]}>다른 인연에게 보내기</Text>
      </PressCard>
      <PressCard aria-label="공유하기" onPress={onShare} style={look}>
        <ShareIcon size={ICON} color={soil[900]} />
      </PressCard>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: vs(10), marginTop: vs(16) },
  card: { minWidth: HEIGHT, height: HEIGHT, alignItems: 'center', justifyContent: 'center', borderRadius: radius.lg },
  wide: { flex: 1, flexDirection: 'row', gap: vs(10) },
  label: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
})
