import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { radius, useColors } from '@/components/kit/theme'
import { ScriptCard } from '@/components/settings/voice/ScriptCard'
import { useRegistration } from '@/components/settings/voice/useRegistration'
import { VoiceArchive } from '@/components/settings/voice/VoiceArchive'
import { VoicePreviewSheet } from '@/components/settings/voice/VoicePreviewSheet'
import { VoiceRecordSheet } from '@/components/voice/VoiceRecordSheet'
import { useVoiceCueWarm } from '@/components/voice/voiceCues'
import { VOICE_SCRIPTS } from '@/data/voiceScripts'
import { tapHaptic } from '@/device/system/haptics'

/** Where the user reads aloud, so that narration videos speak in their own voice. */
export default function VoiceRegister() {
  const { card } = useColors()
  const { record, newId, recorder, preview } = useRegistration()
  const [index, onIndexChange] = useState(() => Math.floor(Math.random() * VOICE_SCRIPTS.length))
  const isFocused = useScreenFocused()
  useVoiceCueWarm(isFocused)
  const script = { index, onIndexChange }
  const recordByTap = () => {
    tapHaptic()
    record()
  }
  return (
    <>
      <HeaderScreen title="낭독 영상용 목소리" add={{ label: '목소리 추가', onPress: record }}>
        <ScriptCard
          line="아래 문단을 눌러서 나온 화면을 읽어 주세요"
          {...script}
          onPressPage={recordByTap}
          style={[styles.card, { backgroundColor: card }]}
        />
        <VoiceArchive newId={newId} />
      </HeaderScreen>
      <VoiceRecordSheet
        {...recorder}
        compact
        warm={isFocused}
        confirmOnStop
        hint="준비되면 버튼을 눌러 시작해요"
        recordHeader={<ScriptCard line="아래 문단을 편하게 읽어 주세요" {...script} style={styles.inSheet} />}
      />
      <VoicePreviewSheet {...preview} />
    </>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: pv(24), paddingHorizontal: vs(20), borderRadius: radius.lg },
  inSheet: { paddingVertical: pv(8), paddingHorizontal: vs(4) },
})
