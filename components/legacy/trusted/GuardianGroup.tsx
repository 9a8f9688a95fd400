/*
 * Shows the guardians on a banner and lets the user choose them in a sheet. The saved guardians
 * are matched to the user's people, whose ids are the starting point of the choice; confirming
 * sends the changed list to the server. A first successful choice is followed by a notice of what
 * the alive check now does, while a failure brings the sheet back. The sheet can also open by
 * itself shortly after the page has appeared.
 */
import { router } from 'expo-router'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { useLater } from '@/components/kit/motion/useLater'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { useToday } from '@/device/system/clock'
import { aliveTimes } from '@/domain/legacy/aliveCheck'
import { guardianCandidates, guardianChoice, guardianPeople } from '@/domain/legacy/trustedPeople'
import type { Guardian } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { isPhoneRequiredError } from '@/services/account/phoneOnDemand'
import { useAppFeatures } from '@/services/app/features'
import { useSetGuardians } from '@/services/legacy/guardianQueries'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { PeopleChoiceSheet, usePeopleChoice } from './PeopleChoiceSheet'
import { ReaderBanner } from './ReaderBanner'

const OPENS_ITSELF_MS = 700
const NOTICE_AFTER_MS = 400

/**
 * Whole days are told in days, anything else in hours: 72 becomes 3일, 36 stays 36시간.
 */
function showAliveArmedNotice({ periodDays, graceHours }: ReturnType<typeof aliveTimes>) {
  const grace = graceHours % 24 === 0 ? `${graceHours / 24}일` : `${graceHours}시간`
  sheetAlert(
    '이제 안부가 진짜 확인이 돼요',
    `믿는 사람을 정해 두셨어요.\n이제 홈의 '오늘도 잘 있어요'는 출석만이 아니라 안부 확인이에요.\n\n${periodDays}일 동안 안부가 없으면 먼저 내게 알림이 가고, 그래도 ${grace} 동안 응답이 없으면 믿는 사람에게 확인 요청이 가요.\n주기는 언제든 바꿀 수 있어요.`,
    [{ text: '주기 바꾸기', onPress: () => router.push('/settings/alive-check') }, { text: '확인했어요' }],
  )
}

type Props = {
  guardians: readonly Guardian[]
  people: readonly Recipient[]
  /** Those of the people who can be entrusted with something. */
  candidates: readonly Recipient[]
  /** With it the sheet opens by itself, and then calls it. */
  onOpenedItself?: () => void
}

/** Who is asked whether the user has died, once the alive check has gone unanswered. */
export function GuardianGroup({ guardians, people, candidates, onOpenedItself }: Props) {
  const { emailFirst } = useAppFeatures()
  const user = useAuthStore(store => store.user)
  const { data: status } = useTriggerStatus()
  const { mutateAsync: setGuardians, isPending } = useSetGuardians()
  // The choice starts from all guardians, lost ones included in what is passed on, while the
  // banner counts and shows only `living`.
  const named = guardianPeople(guardians, people)
  const living = guardians.filter(({ isLost }) => !isLost)
  const choice = usePeopleChoice(named.map(({ id }) => id))
  // The server may ask for the user's phone number, in a sheet of its own.
  const { choose, onClosed } = useSheetChoice(choice.close)
  const later = useLater()
  // Does nothing without `onOpenedItself`. With it, a sheet that the user has already opened is
  // left alone, but the callback still runs, so the caller learns that the request is dealt with.
  useOpensItself(() => {
    if (onOpenedItself && !choice.visible) choice.open()
    onOpenedItself?.()
  }, OPENS_ITSELF_MS)

  const save = async () => {
    try {
      // The new list is worked out inside the mutation from the guardians `present` there, not
      // from those last drawn. The user's choice is applied to that list, so a change that came in
      // between is taken into account.
      const saved = await setGuardians(present =>
        guardianChoice(choice.madeTo(guardianPeople(present, people).map(({ id }) => id))),
      )
      // No notice when `hasSaved` is set, or when nobody is left who could be asked to confirm.
      if (choice.hasSaved || saved.guardians.length === 0) return
      // The user is read from the store again, because the `user` of this closure dates from
      // before the request.
      later(NOTICE_AFTER_MS, () => showAliveArmedNotice(aliveTimes(status, useAuthStore.getState().user)))
    } catch (error) {
      // Confirming goes through `choose`, which was given `choice.close`, so the sheet has to be
      // brought back before the error is told.
      choice.reopen()
      // A missing phone number is something the user can settle, so the toast says what to do
      // instead of "try later".
      if (isPhoneRequiredError(error)) showToast('번호를 인증하면 확인인을 정할 수 있어요', 'error', LONG_TOAST_MS)
      else showTryLater('저장에 실패했어요', error)
    }
  }
  return (
    <>
      <ReaderBanner
        task={'내가 떠난 걸\n확인해 줄'}
        count={living.length}
        people={guardianPeople(living, people)}
        onPress={choice.open}
      />
      <PeopleChoiceSheet
        choice={choice}
        question="누구에게 사망 확인을 부탁할까요?"
        title="확인인"
        candidates={guardianCandidates(candidates, named, emailFirst, user, useToday())}
        isSaving={isPending}
        onConfirm={choose(save)}
        onClosed={onClosed}
      />
    </>
  )
}
