import { useEffect, useEffectEvent } from 'react'
import { AppState, type AppStateStatus } from 'react-native'

export function useOnAppState(listener: (state: AppStateStatus) => void) {
  const onChange = useEffectEvent(listener)
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => onChange(state))
    return () => subscription.remove()
  }, [])
}

/** Runs the task when the condition comes true, and again at each return to the app while it holds. */
export function useForegroundTask(isOn: boolean, task: (isReturn: boolean) => unknown) {
  const run = useEffectEvent(task)
  useEffect(() => {
    if (isOn) run(false)
  }, [isOn])
  useOnAppState(state => {
    if (isOn && state === 'active') run(true)
  })
}
