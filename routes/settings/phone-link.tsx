import { useEffect } from 'react'
import { backOr } from '@/components/kit/screens/startAt'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'

const ARRIVAL_MS = 450

/** Where a link leads that asks the user for a phone number: nothing but the prompt, and then the way back. */
export default function PhoneLink() {
  useEffect(() => {
    let isHere = true
    const timer = setTimeout(async () => {
      await usePhoneRequiredStore.getState().ask('link')
      if (isHere) backOr('/(tabs)/settings')
    }, ARRIVAL_MS)
    return () => {
      isHere = false
      clearTimeout(timer)
    }
  }, [])
  return null
}
