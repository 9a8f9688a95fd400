/*
 * Turns a failed save or sending into an alert or toast, and settles what the draft is afterwards.
 * Upload errors are handled first; anything else is reduced to a code that is tried against the
 * cases from the most specific to a general alert. Depending on the code the draft stays as it is,
 * is detached from its saved letter, or is replaced by the server's present one. The message store
 * is read and changed directly, and the slower paths, which look up a token or fetch a letter,
 * finish after the call has returned.
 */
import { router } from 'expo-router'
import { errorHaptic } from '@/device/system/haptics'
import { letterContent } from '@/domain/delivery/letterRecord'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { isSameLetter } from '@/domain/writing/draftState'
import { draftToEdit } from '@/domain/writing/savedLetterDrafts'
import { isSealedBody } from '@/formats/sealedBody'
import { authService } from '@/services/account/auth'
import { errorKind, reportDiag } from '@/services/app/diag'
import { AttachmentUploadError, messageService, presentLetter } from '@/services/letters/message'
import { recheckSession } from '@/services/lifecycle/launch'
import { refusalOf } from '@/services/refusal'
import { currentPrivateViewToken, usePrivateViewStore } from '@/stores/account/privateView'
import { useMessageStore } from '@/stores/letters/message'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'

/**
 * Keyed by the reason of an upload error; "other" stands for an error without one.
 */
const UPLOAD_FAILURES = {
  video_too_long: '영상이 너무 길어요. 8분 이내로 줄여서 다시 올려 주세요',
  too_large: '영상 용량이 너무 커요\n더 짧은 영상으로 다시 시도해 주세요',
  empty_file: '비어 있는 사진이나 영상이 있어요\n다른 것으로 다시 시도해 주세요',
  other: '사진·영상을 올리지 못했어요\n네트워크가 안정적인 곳에서 다시 시도해 주세요',
}

const POSTCARD_FAILURES: Record<string, string | undefined> = {
  postcard_video_too_long: '영상이 너무 길어요. 10초 이내로 줄여서 다시 올려 주세요',
  postcard_video_trim_failed: '영상을 처리하지 못했어요\n다른 영상으로 다시 시도해 주세요',
  postcard_video_trim_unavailable: '지금은 영상을 자를 수 없어요\n잠시 뒤 다시 시도해 주세요',
  postcard_one_photo: '엽서에는 사진 한 장 또는 영상 한 개만 담을 수 있어요',
}

const ALREADY_SENT = '그사이 이미 전달된 편지예요'
const DELETED = '그사이 삭제된 편지예요'
const CHANGED_ELSEWHERE = '다른 기기에서 고친 편지예요'

const PICK_ANOTHER_DAY = '약속 날짜를 다시 정해 주세요.'

/** The title of each alert, and what it says when the server has no words of its own. */
const ALERTS: Record<string, [title: string, message: string] | undefined> = {
  daily_limit: ['오늘은 여기까지예요', '오늘은 편지를 아주 많이 보내셨어요. 내일 다시 보내 주세요.'],
  age_passed: ['날짜를 다시 정해 주세요', PICK_ANOTHER_DAY],
  promise_bad_fields: ['날짜를 다시 정해 주세요', PICK_ANOTHER_DAY],
  age_unresolvable: ['받는 분의 생일이 필요해요', PICK_ANOTHER_DAY],
  no_contact: ['보낼 수 없어요', '연락처가 없는 인연에게는 지금 보낼 수 없어요'],
  phone_required: ['보낼 수 없어요', '내 번호가 있어야 문자로 전할 수 있어요. 받는 분의 이메일을 적어 주세요.'],
  recipient_not_found: ['보낼 수 없어요', '받는 분을 찾을 수 없어요. 다시 골라 주세요.'],
  death_confirmed: [
    '지금은 바꿀 수 없어요',
    '세상을 떠나셨다는 소식이 전해졌어요. 본인이시라면 먼저 안부를 남겨 주세요.',
  ],
  already_released: ['남길 수 없어요', '남긴 글이 이미 전해져서 바꿀 수 없어요.'],
  under_age: ['아직 준비할 수 없어요', '마지막 편지는 만 19세부터 준비할 수 있어요.'],
}

const FEE_TITLES: Record<string, string | undefined> = {
  velu_short: '보관료를 낼 벨루가 모자라요',
  storage_arrears: '밀린 보관료가 있어요',
}

/**
 * Detaching comes first, so by the time the alert is up another save no longer aims at the old
 * letter.
 */
function keepAsNewLetter(title: string) {
  useMessageStore.getState().detachDraft()
  sheetAlert(title, '지금 쓴 내용은 새 편지로 남겨 두었어요.\n언제 전달할지 다시 정해 주세요.')
}

function tellNotFound() {
  // Private view is in use but there is no token for it at the moment, so the server's "not found"
  // doesn't prove that the letter was deleted.
  const mayBeHidden = usePrivateViewStore.getState().enabled && !currentPrivateViewToken()
  if (!mayBeHidden) return keepAsNewLetter(DELETED)
  // A hidden letter is answered like a deleted one, and would arrive twice if it were written anew.
  sheetAlert('편지를 찾을 수 없어요', '나만 보기에 둔 편지라면 보기를 켠 뒤 다시 저장해 주세요.', [
    { text: '닫기', style: 'cancel' },
    { text: '새 편지로 남기기', onPress: useMessageStore.getState().detachDraft },
  ])
}

function tellSignedOut() {
  const title = '로그인이 끝났어요'
  // What is being sealed lies in no file, and would be gone.
  if (useMessageStore.getState().draftSeal) {
    return sheetAlert(
      title,
      '봉인할 편지는 이 기기에 남지 않아요.\n봉인을 끈 뒤 앱을 나갔다 돌아와 다시 로그인해 주세요.',
    )
  }
  sheetAlert(title, '쓰던 편지는 남아 있어요.\n다시 로그인하면 이어서 쓸 수 있어요.', [
    { text: '닫기', style: 'cancel' },
    { text: '다시 로그인하기', onPress: () => recheckSession().catch(() => {}) },
  ])
}

/**
 * Replaces the draft with the letter as the server has it now. A failed fetch rejects and leaves
 * the draft alone; the caller tells the user.
 */
async function showPresent(id: string) {
  const { draft } = useMessageStore.getState()
  const letter = await messageService.get(id)
  // Compares by identity: any draft object set during the fetch means the user went on writing or
  // left, and that must not be overwritten.
  if (useMessageStore.getState().draft !== draft) return
  // The fetched letter also becomes the new base for telling whether the draft was touched. The
  // save key and the record of what was written belonged to the earlier attempt and go with it.
  useMessageStore.setState({
    draft: draftToEdit(letter),
    draftBefore: letter,
    draftSaveKey: null,
    draftWritten: null,
  })
  sheetAlert(CHANGED_ELSEWHERE, '고친 내용을 가져왔어요.\n확인하고 다시 해 주세요.')
}

/**
 * Both sides of a comparison pass through letterContent, so fields it leaves out don't count as a
 * difference.
 */
const contentOf = (letter: ComposeDraft) => JSON.stringify(letterContent(letter))

/** What was written here is kept beside what another device has made of the letter, unless nothing would be lost. */
function tellChanged(present?: Message) {
  const { draft, draftBefore } = useMessageStore.getState()
  // Comes before the comparison of texts: a letter that has gone out can't be edited, even if its
  // words are the same.
  if (present?.status === 'sent') return keepAsNewLetter(ALREADY_SENT)
  const isUntouched = draftBefore && contentOf(draft) === contentOf(draftToEdit(draftBefore))
  // An envelope can't be shown without its code.
  const isReadable = present && !isSealedBody(present.body)
  // The server's letter is taken over if the draft is unchanged since it was opened, or says the
  // same as that letter. In any other case, also when the refusal brought no letter, the draft is
  // kept as a new one.
  if (!isReadable || !(isUntouched || isSameLetter(draft, present))) return keepAsNewLetter(CHANGED_ELSEWHERE)
  showPresent(present.id).catch(() =>
    sheetAlert(CHANGED_ELSEWHERE, '고친 내용을 가져오지 못했어요.\n잠시 후 다시 시도해 주세요.'),
  )
}

/** Who still has a token is signed in: only its renewal was lost on the way, or the network. */
function unlessSignedOut(tell: () => void) {
  // The second handler runs when the token can't be read. That doesn't show that the user is
  // signed out, so the ordinary failure is told.
  authService.getToken().then(token => (token ? tell() : tellSignedOut()), tell)
}

/** Tells why the draft could be neither kept nor sent. When its letter has gone out or is gone, it becomes a new one. */
export function showSaveFailure(error: unknown) {
  errorHaptic()
  if (error instanceof AttachmentUploadError) {
    const tell = () => showToast(UPLOAD_FAILURES[error.reason ?? 'other'], 'error')
    // A reason lies in the file itself, so signing in wouldn't help and no token is looked up.
    return error.reason ? tell() : unlessSignedOut(tell)
  }

  const kind = errorKind(error)
  // Without a code from the server the kind of error takes its place, so the lookups below have a
  // string to work with.
  const { error: code = kind, message } = refusalOf(error)
  const { draft, draftWritten } = useMessageStore.getState()
  if (code === 'already_sent') return keepAsNewLetter(ALREADY_SENT)
  if (code === 'thrown_away') return keepAsNewLetter(DELETED)
  if (code === 'changed_since') return tellChanged(presentLetter(error))
  if (code === 'unauthorized') return unlessSignedOut(() => showTryLater('저장하지 못했어요'))
  // Asks for an id or an earlier write because "not found" can mean the letter only if the server
  // once had it. A letter never written falls through to the general alert.
  if (code === 'not_found' && (draft.id || draftWritten)) return tellNotFound()

  const alert = ALERTS[code]
  // The server's own words win; an empty message counts as none and gives way to the table's text.
  if (alert) return sheetAlert(alert[0], message || alert[1])

  const feeTitle = FEE_TITLES[code]
  if (feeTitle) {
    return sheetAlert(
      feeTitle,
      `${message || '벨루가 모자라 예약할 수 없어요.'}\n이미 예약한 편지는 그대로 전달돼요.`,
      [
        { text: '닫기', style: 'cancel' },
        { text: '벨루 채우기', onPress: () => router.push('/settings/plan') },
      ],
    )
  }

  const postcardFailure = POSTCARD_FAILURES[code]
  if (postcardFailure) {
    reportDiag('message_save_failed', { code, kind, video: true })
    return showToast(postcardFailure, 'error')
  }

  // The general case: up to 120 characters of the error go into the report, while the user sees at
  // most 40 characters of the code.
  const msg = error instanceof Error ? error.message.slice(0, 120) : ''
  reportDiag('message_save_failed', { code, kind, msg, postcard: !!draft.postcard })
  sheetAlert('저장 실패', `저장에 실패했어요. 잠시 후 다시 시도해 주세요.\n(${code.slice(0, 40)})`)
}
