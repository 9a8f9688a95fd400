import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Spinner } from '@/components/kit/states/Spinner'
import { savePhoto } from './savePhoto'

const WHITE = '#FFFFFF'

/** Saves the picture or video that a dark viewer shows. */
export function SaveButton({ url, label = '사진첩에 저장' }: { url: string; label?: string }) {
  const [isSaving, setSaving] = useState(false)
  const save = async () => {
    setSaving(true)
    await savePhoto(url)
    setSaving(false)
  }
  return (
    <PressCard aria-label={label} aria-busy={isSaving} disabled={isSaving} onPress={save} style={styles.save}>
      {isSaving ? (
        <Spinner size={21} color={WHITE} />
      ) : (
        <Svg width={22} height={22} viewBox="0 0 24 24" fill="none" stroke={WHITE} strokeWidth={2}>
          <Path d="M12 4v11M7 10.5l5 5 5-5M7 20h10" strokeLinecap="round" strokeLinejoin="round" />
        </Svg>
      )}
    </PressCard>
  )
}

const styles = StyleSheet.create({
  save: {
    width: 46,
    height: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#292929',
  },
})
