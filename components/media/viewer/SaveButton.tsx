/*
 * Draws a round button that hands its address and kind to savePhoto when pressed. While that call
 * runs, the spinner stands in for the icon.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { DownloadIcon } from '@/components/kit/pictures/icons'
import { Spinner } from '@/components/kit/states/Spinner'
import { savePhoto } from './savePhoto'

const WHITE = '#FFFFFF'

type Props = { url: string; kind?: 'video'; label?: string }

/** Saves the picture or video that a dark viewer shows. */
export function SaveButton({ url, kind, label = '사진첩에 저장' }: Props) {
  const [isSaving, setSaving] = useState(false)
  // The press card is disabled as long as isSaving is true, so a second press can't start the same
  // save again.
  const save = async () => {
    setSaving(true)
    await savePhoto(url, kind)
    setSaving(false)
  }
  return (
    <PressCard aria-label={label} aria-busy={isSaving} disabled={isSaving} onPress={save} style={styles.save}>
      {isSaving ? <Spinner size={21} color={WHITE} /> : <DownloadIcon size={22} color={WHITE} />}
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
