/*
 * Shows the voice recording sheet, the note it yields and the live wave for trying out by hand.
 * One nullable voice ties the first sample together: the sheet sets it on attaching and clears it
 * on deleting, and the button's label, the note and the sheet's existingVoice follow it. The wave
 * sample has no state and draws one wave per mode side by side.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { useColors } from '@/components/kit/theme'
import { LiveWave } from '@/components/voice/LiveWave'
import { VoiceNote } from '@/components/voice/VoiceNote'
import { VoiceRecordSheet } from '@/components/voice/VoiceRecordSheet'
import type { VoiceTake } from '@/domain/media/voiceTake'
import { Sample } from './Sample'

/**
 * The const assertion keeps the entries as literal types instead of widening them to string.
 */
const MODES = ['idle', 'loading', 'live'] as const

/** The recorder with its preview and, once a voice is attached, its review. */
export function VoiceSamples() {
  const { soil } = useColors()
  const [isOpen, setOpen] = useState(false)
  // Null means that nothing is attached. It is apart from isOpen, so that closing the sheet leaves
  // the voice as it is.
  const [voice, setVoice] = useState<VoiceTake | null>(null)
  return (
    <>
      <Sample name="VoiceRecordSheet, VoiceNote">
        <PrimaryButton onPress={() => setOpen(true)}>{voice ? '녹음 살펴보기' : '녹음하기'}</PrimaryButton>
        {voice && <VoiceNote {...voice} />}
        <VoiceRecordSheet
          visible={isOpen}
          existingVoice={voice}
          onClose={() => setOpen(false)}
          onAttach={setVoice}
          onDelete={() => setVoice(null)}
        />
      </Sample>
      <Sample name="LiveWave">
        <View style={{ flexDirection: 'row', gap: 32 }}>
          {MODES.map(mode => (
            <LiveWave key={mode} size={64} mode={mode} color={soil[900]} />
          ))}
        </View>
      </Sample>
    </>
  )
}
