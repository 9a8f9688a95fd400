/*
 * Stops the screen from being removed while the draft holds something, keeps the navigation action
 * that was stopped, and runs it again once the user discards. After saving it isn't run again:
 * where to go is then left to `onSave`.
 */
import { useNavigation } from 'expo-router'
import type { NavigationAction } from 'expo-router/react-navigation'
import { useEffect, useEffectEvent, useState } from 'react'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'

/**
 * Text of spaces alone counts as nothing, and without a token nobody is held back.
 */
function holdsWork() {
  const { title, body, attachments, linkPreview } = useMessageStore.getState().draft
  const isBegun = title?.trim() || body?.trim() || attachments?.length || linkPreview
  return !!isBegun && useAuthStore.getState().token !== null
}

type Props = {
  isBusy: boolean
  onSave: () => void
  onDiscard: () => void
  /** When the screen has gone without asking, as by a browser's own back button. */
  onAbandon: () => void
}

/** Holds back whoever leaves a letter that is neither sent nor saved, and asks what becomes of it. */
export function UnsavedLetterSheet({ isBusy, onSave, onDiscard, onAbandon }: Props) {
  const navigation = useNavigation()
  const [heldBack, setHeldBack] = useState<NavigationAction | null>(null)
  const ask = useEffectEvent((action: NavigationAction) => {
    // While busy, the removal is still stopped, but no question appears.
    if (!isBusy) setHeldBack(action)
  })
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (!holdsWork()) return
        event.preventDefault()
        ask(event.data.action)
      }),
    [navigation],
  )
  const abandon = useEffectEvent(() => {
    if (holdsWork() && !isBusy) onAbandon()
  })
  // An unmount can't be prevented, so this is the last moment to act.
  useEffect(() => () => abandon(), [])

  const close = () => setHeldBack(null)
  return (
    <SaveConfirmSheet
      visible={heldBack !== null}
      onClose={close}
      onSave={() => {
        close()
        onSave()
      }}
      onDiscard={() => {
        close()
        onDiscard()
        // `onDiscard` has to come first: a draft still full when the screen unmounts could reach
        // `onAbandon`.
        if (heldBack) navigation.dispatch(heldBack)
      }}
    />
  )
}
