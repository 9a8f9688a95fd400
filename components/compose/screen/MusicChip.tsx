import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { useMessageStore } from '@/stores/letters/message'

/** Shows that the letter was begun as one with a song, which can be switched off, and on again. */
export function MusicChip() {
  const { card, sage, soil, white } = useColors()
  const isOn = useMessageStore(store => store.draftWantMusic)
  const [wasOn, setWasOn] = useState(isOn)
  if (isOn && !wasOn) setWasOn(true)
  if (!wasOn) return null

  const color = isOn ? white : soil[700]
  return (
    <PressCard
      role="switch"
      aria-checked={isOn}
      aria-label="음악 편지로 보내기"
      onPress={() => useMessageStore.getState().setDraftWantMusic(!isOn)}
      style={[styles.chip, { backgroundColor: isOn ? sage[500] : card }]}
    >
      <FontIcon name="musical-notes" size={16} color={color} />
      <Text style={[styles.label, { color }]}>음악 편지로 보내기</Text>
      <FontIcon name={isOn ? 'checkmark' : 'add'} size={16} color={color} />
    </PressCard>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: vs(6),
    height: vs(40),
    marginTop: pv(12),
    marginHorizontal: spacing.lg,
    paddingHorizontal: hs(14),
    borderRadius: radius.full,
  },
  label: { fontSize: 14, fontWeight: 600 },
})
