import { useEffect, useRef, useState } from 'react'
import { isBegun } from '@/domain/writing/draftState'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { draftAsTyped, unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import type { SheetAlertButton } from '@/stores/notices/sheetAlert'
import { writeAnew } from './screen/unfinished'

/** Whether a letter would be gone. One that is being sealed beneath the lock lies in no file. */
function isAnyUnfinished() {
  const isSealing = useMessageStore.getState().draftSeal !== null
  return unfinishedLetters().length > 0 || (isSealing && isBegun(draftAsTyped()))
}

type Ask = (title: string, message: string, buttons: SheetAlertButton[]) => void

/**
 * A sign-out leaves no letter on the phone: what was being written goes among the drafts first. Where that fails, the user
 * decides.
 */
export function useKeepingSignOut(signOut: () => void, ask: Ask) {
  const calls = useLetterCalls()
  const [isKeeping, setKeeping] = useState(false)
  const isHere = useRef(true)
  useEffect(
    () => () => {
      isHere.current = false
    },
    [],
  )
  const keepAndSignOut = async () => {
    const letters = unfinishedLetters()
    if (letters.length > 0) {
      setKeeping(true)
      await Promise.allSettled(letters.map(letter => writeAnew(calls, letter)))
      // Photos take their time: who has unlocked the app meanwhile wants to stay.
      if (!isHere.current) return
      setKeeping(false)
    }
    if (!isAnyUnfinished()) return signOut()
    ask('쓰다 만 편지가 있어요', '임시 편지로 저장하지 못했어요. 지금 로그아웃하면 사라져요.', [
      { text: '취소', style: 'cancel' },
      { text: '로그아웃', style: 'destructive', onPress: signOut },
    ])
  }
  return { isKeeping, keepAndSignOut }
}
