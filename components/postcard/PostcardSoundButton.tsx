/*
 * Draws the round button that switches one video's sound, or nothing when the video has no audio
 * to switch. Whether sound is on is kept in a store under the video's `uri`, not in the button, so
 * a press writes there and the new state comes back through `useSoundOn`.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { POSTCARD_PILL_BG } from '@/components/kit/buttons/FlipButton'
import { MuteIcon } from '@/components/kit/pictures/icons'
import { hs, vs } from '@/components/kit/scale'
import { LiveWave } from '@/components/voice/LiveWave'
import { tapHaptic } from '@/device/system/haptics'
import { useVideoHasAudio } from '@/services/media/videoSound'
import { setSoundOn, useSoundOn } from '@/stores/app/soundOn'

/** Lies in the lower right corner of a video that has sound, and turns that on for as long as it is there. */
export function PostcardSoundButton({ uri }: { uri: string }) {
  const hasAudio = useVideoHasAudio(uri)
  const isOn = useSoundOn(uri)
  // The cleanup runs when the button goes away and also when `uri` changes; it then still holds
  // the earlier `uri`, so that video is the one silenced.
  useEffect(() => () => setSoundOn(uri, false), [uri])
  if (!hasAudio) return null

  const toggle = () => {
    tapHaptic()
    setSoundOn(uri, !isOn)
  }
  return (
    <Pressable
      role="button"
      aria-label={isOn ? '소리 끄기' : '소리 켜기'}
      hitSlop={8}
      onPress={toggle}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      {isOn ? <LiveWave size={36.8} mode="live" /> : <MuteIcon size={16.8} color="#fff" />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: hs(10),
    bottom: vs(10),
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: POSTCARD_PILL_BG,
  },
  pressed: { opacity: 0.8 },
})
