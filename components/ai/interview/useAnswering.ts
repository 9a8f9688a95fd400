import { useState } from 'react'
import { useKeyboardHeight } from '@/components/kit/fields/keyboard'
import { keyboardComesWithFocus, releaseKeys } from '@/device/input/focus/keyboard'

type Mode = 'voice' | 'keyboard'

/** By what the user answers, the recorder or the keyboard. The one chosen last comes up for each new question. */
export function useAnswering(isWaiting: boolean, isPaused: boolean, firstMode: Mode) {
  const isKeyboardUp = useKeyboardHeight() > 0
  const [mode, setMode] = useState(firstMode)
  /** The user has put the recorder or the keyboard away, to see the question. */
  const [isPutAway, setPutAway] = useState(false)
  const [isSheetGone, setSheetGone] = useState(true)
  // After a pause nothing comes up unasked: an alert may stand there, or the user only wants to look.
  const staysAway = isPaused || (isPutAway && isWaiting)
  if (staysAway !== isPutAway) setPutAway(staysAway)

  const isAsked = isWaiting && !isPaused
  const showsSheet = isAsked && mode === 'voice' && !isPutAway
  const showsBar = isAsked && mode === 'keyboard'
  if (showsSheet && isSheetGone) setSheetGone(false)
  const switchTo = (wanted: Mode) => {
    setMode(wanted)
    setPutAway(false)
  }
  return {
    showsSheet,
    showsBar,
    offersSheet: isAsked && mode === 'voice' && isPutAway,
    // A sheet that is still leaving would swallow the focus.
    focusesBar: showsBar && isSheetGone && !isPutAway,
    dimsScreen: showsBar && isKeyboardUp,
    isUncovered: mode === 'voice' ? isPutAway : !isKeyboardUp && (isPutAway || !keyboardComesWithFocus()),
    switchTo,
    putAway: () => {
      setPutAway(true)
      releaseKeys()
    },
    onSheetGone: () => setSheetGone(true),
  }
}
