/*
 * Shows one partner organisation as a card, and holds the partner data that goes on such cards.
 * The card keeps no state: the parent says whether the partner is connected and passes the toggle,
 * and the look and the button's words follow from those two props. A press goes straight to the
 * parent's callback, and the card changes once it is rendered with a new isConnected.
 */
import type { ComponentProps } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { Panel } from '@/components/legacy/room/Panel'

type Partner = {
  id: string
  kind: string
  name: string
  icon: ComponentProps<typeof FontIcon>['name']
  benefit: string
  /** What would confirm a death. */
  trigger?: string
}

/**
 * Also the first entry of LINKABLE_PARTNERS, as the same object, so an edit here shows in both
 * places.
 */
export const INSURER: Partner = {
  id: 'life',
  kind: '생명보험',
  name: '연습생명',
  icon: 'shield-checkmark-outline',
  benefit: '사망보험금 청구가 접수되면 사망이 확인되고, 보험금과 함께 편지가 전달돼요.',
  trigger: '보험금 청구 접수 → 사망 확인',
}

export const LINKABLE_PARTNERS: Partner[] = [
  INSURER,
  {
    id: 'funeral',
    kind: '상조',
    name: '연습상조',
    icon: 'flower-outline',
    benefit: '장례가 접수되면 사망이 확인되고, 부고·추모 공간과 편지가 연결돼요.',
    trigger: '장례 접수 → 사망 확인 · 부고 연계',
  },
]

/**
 * These have no trigger, so the card leaves out its branch line for them.
 */
export const SOON_PARTNERS: Partner[] = [
  {
    id: 'health',
    kind: '건강검진',
    name: '건강검진 기관',
    icon: 'pulse-outline',
    benefit: '정기 검진·이상 징후를 생존 확인에 보조 신호로 활용해요.',
  },
]

type Props = {
  partner: Partner
  isConnected?: boolean
  /** Without it, the partner is still to come. */
  onToggle?: () => void
}

export function PartnerCard({ partner: { kind, name, icon, benefit, trigger }, isConnected, onToggle }: Props) {
  const { sage, soil, stone, white } = useColors()
  // The conditions can leave false or undefined behind, and the filter drops those. A connected
  // insurer with a toggle gets its kind and the connected chip; the health partner without a
  // toggle gets its kind and the coming chip. The words double as React keys, so they must differ
  // within a card.
  const chips = [kind, isConnected && '연동됨', !onToggle && '곧 제공'].filter(chip => typeof chip === 'string')
  // Connected makes the button pale; the label colour further down switches on the same flag and
  // has to be kept in step, or white text would land on the pale fill.
  const button = isConnected
    ? { backgroundColor: sage[50], borderColor: sage[200] }
    : { backgroundColor: sage[500], borderColor: sage[500] }
  return (
    <Panel style={[styles.card, { borderColor: isConnected ? sage[500] : soil[100] }, !onToggle && styles.coming]}>
      <View style={styles.head}>
        <View style={[styles.tile, { backgroundColor: isConnected ? sage[100] : soil[100] }]}>
          <FontIcon name={icon} size={20} color={isConnected ? sage[600] : soil[600]} />
        </View>
        <View style={styles.names}>
          <View style={styles.line}>
            {chips.map(chip => (
              <Text key={chip} style={[styles.chip, { color: soil[700], backgroundColor: soil[25] }]}>
                {chip}
              </Text>
            ))}
          </View>
          <Text style={[styles.name, { color: soil[onToggle ? 900 : 700] }]}>{name}</Text>
        </View>
      </View>
      <Text style={[styles.benefit, { color: stone[500] }]}>{benefit}</Text>
      {trigger && (
        <View style={styles.line}>
          <FontIcon name="git-branch-outline" size={14} color={stone[400]} />
          <Text style={[styles.trigger, { color: stone[400] }]}>{trigger}</Text>
        </View>
      )}
      {onToggle && (
        <Pressable
          role="button"
          aria-label={`${name} ${isConnected ? '연결됨 · 해제' : '연결하기'}`}
          onPress={onToggle}
          style={({ pressed }) => [styles.line, styles.button, button, pressed && styles.pressed]}
        >
          {isConnected && <BoldCheck size={16} color={sage[700]} />}
          <Text style={[styles.name, { color: isConnected ? sage[700] : white }]}>
            {isConnected ? '연결됨 · 해제' : '연결하기'}
          </Text>
        </Pressable>
      )}
    </Panel>
  )
}

/**
 * The line style lays out the chips, the trigger and the button alike, and the name style also
 * sets the button's label, so a change to either reaches beyond one spot.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1 },
  coming: { opacity: 0.7 },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  tile: { width: 40, height: 40, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  names: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  chip: { fontSize: 12, fontWeight: 600, paddingVertical: 2, paddingHorizontal: 6, borderRadius: 6 },
  name: { fontSize: 16, fontWeight: 600 },
  benefit: { fontSize: 13.5, lineHeight: 21 },
  trigger: { flexShrink: 1, fontFamily: fonts.mono, fontSize: 12 },
  button: { height: pv(52), justifyContent: 'center', borderWidth: 1, borderRadius: radius.md },
  pressed: { opacity: 0.85 },
})
