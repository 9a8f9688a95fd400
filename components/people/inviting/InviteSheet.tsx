/*
 * Takes the invitation code waiting in the store, looks it up and asks the user whether to accept
 * it. The phase in the store drives this: “resolving” starts a lookup, an invitation that is ready
 * moves it to “showing”, and other statuses end in a toast with the code cleared. The answer is
 * kept beside its code in local state, and the sheet is open only while that code equals the one
 * in the store. Accepting or declining clears the store, which closes the sheet.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { nim, withNimGa, withObjParticle } from '@/domain/people/names'
import type { ReceivedInvite } from '@/domain/records/people/invite'
import { recipientAvatar } from '@/services/people/avatars'
import { inviteService } from '@/services/people/invite'
import { useAcceptInvite } from '@/services/people/inviteQueries'
import { isRefusedWith } from '@/services/refusal'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'

const AVATAR_SIZE = 76

/**
 * Taken once when the module loads, so the store must keep these same functions for its whole
 * life.
 */
const { setPhase, clear } = usePendingInviteStore.getState()

const tellAlreadyConnected = () => showToast('이미 인연으로 연결돼 있어요')
const tellNotForYou = () => showToast('이 초대는 다른 번호로 보낸 초대예요', 'error')
const tellGone = () => showToast('더 이상 열 수 없는 초대예요', 'error')

/**
 * A status that is not listed here shows no toast, but its invitation is cleared all the same.
 */
const ENDINGS = new Map([
  ['already', tellAlreadyConnected],
  ['not_for_you', tellNotForYou],
  ['gone', tellGone],
])

/** Looks each invitation up that reaches the app. Gives the latest one that this user may accept. */
function useOpenInvite() {
  const { code, phase } = usePendingInviteStore()
  const [opened, setOpened] = useState<{ code: string; invite: ReceivedInvite } | null>(null)
  // While a newer code is being looked up, opened still holds the older one. The two differ, so
  // the sheet doesn't offer the old invitation under the new code.
  const isOpen = code !== null && opened?.code === code

  useEffect(() => {
    // One that could not be looked up the last time gets another chance.
    if (usePendingInviteStore.getState().code) setPhase('resolving')
  }, [])

  // Reads the current isOpen without making it a dependency, which would start the lookup again.
  // After a failure, an invitation already on show stays; otherwise the phase becomes “idle” and
  // the code is kept for another try.
  const giveUp = useEffectEvent(() => setPhase(isOpen ? 'showing' : 'idle'))
  useEffect(() => {
    if (!code || phase !== 'resolving') return
    // Turned off by the clean-up when the code or phase changes, so a late answer for one code
    // can't touch the next.
    let isWanted = true
    const take = (invite: ReceivedInvite) => {
      if (!isWanted) return
      if (invite.status === 'ready') {
        setOpened({ code, invite })
        setPhase('showing')
      } else {
        ENDINGS.get(invite.status)?.()
        clear()
      }
    }
    inviteService.get(code).then(take, () => isWanted && giveUp())
    return () => {
      isWanted = false
    }
  }, [code, phase])

  // Opened again, its link is looked up anew: it may have been accepted meanwhile.
  const forget = () => {
    // Runs once the sheet has closed, so the name and picture stay during the closing. The store
    // is read afresh, because the same code may have come back by then, and its invitation is
    // still needed.
    if (usePendingInviteStore.getState().code !== opened?.code) setOpened(null)
  }
  return { isOpen, opened, forget }
}

/** Asks whether someone who has invited the user becomes one of their people. */
export function InviteSheet() {
  const { isOpen, opened, forget } = useOpenInvite()
  const isShown = useSheetTurn(isOpen)
  const { mutate, isPending } = useAcceptInvite()
  const inviter = opened?.invite.inviter
  // An empty name falls back as well, which ?? would not do.
  const name = inviter?.name || '지인'

  const accept = () => {
    if (!opened) return
    const end = () => {
      // Another invitation may have come meanwhile.
      if (usePendingInviteStore.getState().code === opened.code) clear()
    }
    mutate(opened.code, {
      onSuccess: ({ status }) => {
        if (status === 'already') tellAlreadyConnected()
        else showToast(`${withObjParticle(name)} 인연으로 추가했어요`)
        end()
      },
      onError: error => {
        // Refusals with 403 or 404 are final and drop the invitation. After other errors it stays,
        // so the button can be pressed again.
        if (!isRefusedWith(error, 403, 404)) {
          return showToast('추가하지 못했어요\n잠시 뒤에 다시 해 주세요', 'error', LONG_TOAST_MS)
        }
        if (isRefusedWith(error, 403)) tellNotForYou()
        else tellGone()
        end()
      },
    })
  }

  return (
    <BottomSheet makesWay={false} visible={isShown} onClose={clear} onClosed={forget} tone="home">
      <RetryImage uri={recipientAvatar({ ...inviter, name, relation: '' })} style={styles.avatar} />
      <BottomSheetPrompt>
        {withNimGa(name)}
        {'\n편지를 주고받자고 해요'}
      </BottomSheetPrompt>
      <BottomSheetSub>
        {`인연으로 추가하면 편지를 보낼 수 있어요.\n${nim(name)}의 연락처도 내 인연에 함께 저장돼요.`}
      </BottomSheetSub>
      <BottomSheetButton onPress={accept} loading={isPending} loadingLabel="추가하는 중…">
        인연으로 추가
      </BottomSheetButton>
      <UnderlineButton onPress={clear} style={styles.later}>
        나중에
      </UnderlineButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  avatar: {
    alignSelf: 'center',
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: AVATAR_SIZE / 2,
    marginBottom: pv(20),
  },
  later: { marginTop: pv(20) },
})
