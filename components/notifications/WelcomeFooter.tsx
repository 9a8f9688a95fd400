/*
 * Draws the row of actions under a welcome: a greeting button that follows `state`, and a second
 * button that is there only if `welcomeRoute` finds a route. It keeps no state and sends nothing
 * itself. Presses go up through the two callbacks, and the outcome comes back down as a new
 * `state`.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv } from '@/components/kit/scale'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import type { Welcome } from '@/domain/notifications/item'
import { welcomeRoute } from '@/domain/notifications/itemRoutes'

type Props = {
  welcome: Welcome
  /**
   * The greeting button stays pressable in all three states, so `onGreet` must cope with a press
   * while one is being sent or after it has gone.
   */
  state: 'ready' | 'sending' | 'sent'
  onGreet: () => void
  onOpenPerson: () => void
}

/** What the user can do for someone who came through their invitation. */
export function WelcomeFooter({ welcome, state, onGreet, onOpenPerson }: Props) {
  const { hairlineStrong, soil, stone } = useColors()
  const label = [styles.label, { color: soil[900] }]
  // Serves as the accessible name too, so while sending the name is still the ready text and
  // `aria-busy` tells the rest.
  const greeting = state === 'sent' ? '환영 인사 보냈어요' : '환영 인사 보내기'
  return (
    <View style={[styles.row, { borderColor: hairlineStrong }]}>
      <PressCard
        aria-label={greeting}
        aria-busy={state === 'sending'}
        haptic={false}
        onPress={onGreet}
        style={styles.button}
      >
        {state === 'sending' ? (
          <BusyLabel label="보내는 중" size={18} textStyle={label} />
        ) : (
          <Text style={[label, state === 'sent' && { color: stone[500] }]}>{greeting}</Text>
        )}
      </PressCard>
      {welcomeRoute(welcome) && (
        <PressCard onPress={onOpenPerson} style={[styles.button, styles.second, { borderColor: hairlineStrong }]}>
          <Text style={label}>{welcome.joinId ? '인연으로 추가하기' : '인연 보기'}</Text>
        </PressCard>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth },
  button: { flex: 1, minHeight: Math.max(44, pv(52)), alignItems: 'center', justifyContent: 'center' },
  second: { borderLeftWidth: StyleSheet.hairlineWidth },
  label: { fontSize: 16, fontWeight: 600 },
})
