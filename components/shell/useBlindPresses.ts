import { useNavigationContainerRef, useSegments } from 'expo-router'
import { useEffect } from 'react'
import { askAboutPresses } from '@/device/input/touch/everyPress'
import { noteChange, refusesPress } from '@/stores/notices/blindPress'
import { subscribeSheetOpen } from '@/stores/notices/toast'

/** Not among them are ways back and the step to the next letter: there the same arrow lies under the finger again. */
const OPENS_SCREEN = ['PUSH', 'NAVIGATE']

/** The tab bar stays under the finger. It alone names a screen by its key; links go by the path. */
const isOfTabBar = (payload?: object) => !!payload && 'key' in payload

const PRESS_PROPS = askAboutPresses(refusesPress)

/** Refuses presses on what came under the finger too lately to be meant. Gives the props for the app's root view. */
export function useBlindPresses() {
  const navigation = useNavigationContainerRef()
  const [group] = useSegments()
  const isAtTabs = group === '(tabs)'
  // They have no way back; something else lies where it was.
  useEffect(() => {
    if (isAtTabs) noteChange()
  }, [isAtTabs])
  useEffect(() => subscribeSheetOpen(noteChange), [])
  useEffect(() => {
    let opens = false
    const stops = [
      // A busy phone hears of a second press before the screen is drawn, and would open it twice.
      navigation.addListener('__unsafe_action__', ({ data: { action } }) => {
        opens = OPENS_SCREEN.includes(action.type) && !isOfTabBar(action.payload)
        if (opens) noteChange()
      }),
      navigation.addListener('state', () => {
        if (opens) noteChange()
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [navigation])
  return PRESS_PROPS
}
