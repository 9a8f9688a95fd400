import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { isLight, useColors } from '@/components/kit/theme'
import { type BadgeKey, badgeFor, type DeliveryState } from '@/domain/letters/deliveryBadge'

type Tint = [fill: string, ink: string]

const TINTS: Record<Exclude<BadgeKey, 'date'>, { light: Tint; dark: Tint }> = {
  draft: { light: ['#ECECEC', '#7C7C7C'], dark: ['rgba(160,160,160,0.16)', '#B4B4B4'] },
  repeat: { light: ['#E1F5E7', '#22894F'], dark: ['rgba(70,190,120,0.18)', '#7ED9A0'] },
  age: { light: ['#E1EBFB', '#3B6FD4'], dark: ['rgba(80,130,230,0.18)', '#93B8F5'] },
  after: { light: ['#EFEAFB', '#6E56C8'], dark: ['rgba(150,120,222,0.20)', '#C6B5F2'] },
  sent: { light: ['#F4F5F7', '#868B93'], dark: ['rgba(166,171,178,0.12)', '#C6C9CE'] },
  read: { light: ['#EDF3FC', '#3B6FCF'], dark: ['rgba(127,168,240,0.12)', '#7FA8F0'] },
  failed: { light: ['#FCE8E8', '#C4443A'], dark: ['rgba(210,80,80,0.18)', '#F0A0A0'] },
}

/** The light theme's chip on a photo, where its pale greys could not be read. */
function seeThrough(key: keyof typeof TINTS): Tint {
  const [fill, ink] = TINTS[key].light
  return [fill + (key === 'read' ? 'CC' : '70'), key === 'sent' || key === 'draft' ? '#3D424A' : ink]
}

type Props = {
  letter: DeliveryState
  translucent?: boolean
  /** It lies on something that is light in both themes. */
  onLight?: boolean
  style?: StyleProp<ViewStyle>
}

/** What has become of one of the user's letters. One that only waits for its date has no chip. */
export function DeliveryBadge({ letter, translucent, onLight, style }: Props) {
  const colors = useColors()
  const { key, label } = badgeFor(letter)
  if (key === 'date') return null
  const light = translucent ? seeThrough(key) : TINTS[key].light
  const [backgroundColor, color] = onLight || isLight(colors) ? light : TINTS[key].dark
  return (
    <View style={[styles.chip, { backgroundColor }, style]}>
      <Text style={[styles.label, { color }]}>{label}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { borderRadius: 5, paddingVertical: pv(2), paddingHorizontal: vs(6) },
  label: { fontSize: 11, fontWeight: 600 },
})
