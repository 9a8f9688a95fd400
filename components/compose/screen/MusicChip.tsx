/*
 * A switch bound to the draftWantMusic flag in the message store, which a press turns over. The
 * chip keeps its own memory of having been on, so that switching off changes its look and does not
 * remove it.
 */
import { useState } from 'react'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useAppFeatures } from '@/services/app/features'
import { useMessageStore } from '@/stores/letters/message'
import { chipStyles } from './chipStyles'

/** Shows that the letter was begun as one with a song, which can be switched off, and on again. */
export function MusicChip() {
  const { card, sage, soil, white } = useColors()
  const { musicLetter } = useAppFeatures()
  const isOn = useMessageStore(store => store.draftWantMusic)
  const [wasOn, setWasOn] = useState(isOn)
  // Setting state while rendering makes React render again at once; the check on wasOn ends that
  // after one pass. It also catches a flag that is switched on after mounting.
  if (isOn && !wasOn) setWasOn(true)
  if (!wasOn || !musicLetter) return null

  const color = isOn ? white : soil[700]
  return (
    <PressCard
      role="switch"
      aria-checked={isOn}
      aria-label="음악 편지로 보내기"
      onPress={() => useMessageStore.getState().setDraftWantMusic(!isOn)}
      style={[chipStyles.chip, { backgroundColor: isOn ? sage[500] : card }]}
    >
      <FontIcon name="musical-notes" size={16} color={color} />
      <Text style={[chipStyles.label, { color }]}>음악 편지로 보내기</Text>
      <FontIcon name={isOn ? 'checkmark' : 'add'} size={16} color={color} />
    </PressCard>
  )
}
