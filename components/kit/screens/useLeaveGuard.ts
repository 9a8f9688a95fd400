import { type Href, useNavigation } from 'expo-router'
import type { NavigationAction } from 'expo-router/react-navigation'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useAfterSheetClosed } from '@/components/kit/sheets/useAfterSheetClosed'
import { askBeforeClosing, onBrowserBack } from '@/device/input/browserBack'
import { useAuthStore } from '@/stores/account/auth'
import { isLeavingSendFlow } from '@/stores/letters/sendFlow'
import { backOr } from './startAt'

type Options = {
  /** Hears of a page that has gone without the question. */
  onAbandon?: () => void
  /** Where back leads in an app that was opened on this page. */
  parent?: Href
}

/**
 * Holds back whoever is about to leave a page with unsaved changes; `isAsking` then opens the question what becomes of
 * them.
 */
export function useLeaveGuard(hasChanges: boolean, { onAbandon, parent = '/(tabs)/people' }: Options = {}) {
  const navigation = useNavigation()
  const [isAsking, setAsking] = useState(false)
  const mayLeave = useRef(false)
  const heldBack = useRef<NavigationAction>(undefined)
  const { begin, run, onClosed } = useAfterSheetClosed()

  const holdsWork = useEffectEvent(() => hasChanges && !mayLeave.current && useAuthStore.getState().token !== null)
  const holdBack = useEffectEvent((action?: NavigationAction) => {
    if (!holdsWork() || isLeavingSendFlow()) return false
    heldBack.current = action
    begin()
    setAsking(true)
    return true
  })
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (holdBack(event.data.action)) event.preventDefault()
      }),
    [navigation],
  )
  useEffect(() => onBrowserBack(() => navigation.isFocused() && holdBack()), [navigation])
  useEffect(() => (hasChanges ? askBeforeClosing() : undefined), [hasChanges])

  const abandon = useEffectEvent(() => {
    if (holdsWork()) onAbandon?.()
  })
  useEffect(() => () => abandon(), [])

  /** Leaves without a question; a page that lies beneath another screen, once that one has gone. */
  const leave = (go = () => backOr(parent)) => {
    mayLeave.current = true
    if (navigation.isFocused()) return go()
    const stop = navigation.addListener('focus', () => {
      stop()
      go()
    })
  }
  const stay = () => setAsking(false)
  /** Goes where the user was about to go; what isn't saved is dropped. */
  const goOn = () => {
    const action = heldBack.current
    stay()
    run(() => {
      if (!action) return leave()
      // It may have come from a screen above this one, which only this action takes away.
      mayLeave.current = true
      navigation.dispatch(action)
    })
  }
  return { isAsking, stay, goOn, onClosed, leave }
}
