import { useEffect, useRef, useState } from 'react'
import { isBegun } from '@/domain/writing/draftState'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { wait } from '@/services/wait'
import { draftAsTyped, unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import type { SheetAlertButton } from '@/stores/notices/sheetAlert'
import { writeAnew } from './screen/unfinished'

/** A video on a slow line takes longer, and a dead one carries nothing: only the user knows how long to wait. */
const PATIENCE_MS = 60_000

/** Whether a letter would be gone. One that is being sealed beneath the lock lies in no file. */
function isAnyUnfinished() {
  const isSealing = useMessageStore.getState().draftSeal !== null
  return unfinishedLetters().length > 0 || (isSealing && isBegun(draftAsTyped()))
}

type Ask = (title: string, message: string, buttons: SheetAlertButton[]) => void

/**
 * Who leaves the account leaves no letter on the phone: what was being written goes among the drafts first. Where that
 * fails, or takes long, the user decides.
 */
export function useKeepingLetters(exit: '로그아웃' | '탈퇴', ask: Ask) {
  const calls = useLetterCalls()
  /** What the user waits for. */
  const [waitText, setWaitText] = useState<string | null>(null)
  /** It goes on while the user is asked, and isn't begun a second time meanwhile. */
  const saving = useRef<Promise<unknown>>(null)
  const isHere = useRef(true)
  useEffect(
    () => () => {
      isHere.current = false
    },
    [],
  )

  const saveAll = () => {
    saving.current ??= Promise.allSettled(unfinishedLetters().map(letter => writeAnew(calls, letter))).then(() => {
      saving.current = null
    })
    return saving.current
  }
  const keepAndLeave = async (leave: () => unknown) => {
    const leaveNow = async () => {
      setWaitText(`${exit}하고 있어요…`)
      await leave()
      setWaitText(null)
    }
    if (unfinishedLetters().length > 0) {
      setWaitText('쓰다 만 편지를 저장하고 있어요…')
      await Promise.race([saveAll(), wait(PATIENCE_MS)])
      // Photos take their time: who has unlocked the app meanwhile wants to stay.
      if (!isHere.current) return
      setWaitText(null)
    }
    if (!isAnyUnfinished()) return leaveNow()

    const stay: SheetAlertButton = { text: '취소', style: 'cancel' }
    const leaveAnyway: SheetAlertButton = { text: exit, style: 'destructive', onPress: leaveNow }
    if (!saving.current) {
      const lost = `임시 편지로 저장하지 못했어요. 지금 ${exit}하면 사라져요.`
      return ask('쓰다 만 편지가 있어요', lost, [stay, leaveAnyway])
    }
    ask('쓰다 만 편지를 저장하고 있어요', `연결이 느려서 오래 걸려요.\n지금 ${exit}하면 사라질 수 있어요.`, [
      stay,
      { text: '더 기다리기', onPress: () => keepAndLeave(leave) },
      leaveAnyway,
    ])
  }
  return { waitText, keepAndLeave }
}
