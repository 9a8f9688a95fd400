import type { QueryClient } from '@tanstack/react-query'
import type { ComposeDraft, Message } from '@/domain/records/letters/message'
import { invalidate } from '@/services/invalidate'
import { isNotFound, isRefusedWith, isUnanswered, refusalOf } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { currentUserId, isOfUser } from '@/stores/account/auth'
import { jsonDocument } from '@/stores/jsonDocument'
import { endInCompose } from '@/stores/letters/agentLetters'
import type { DraftCompanions } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { messageService, newSaveKey } from './message'

/** What a letter that is thrown away has left on the server. */
type Leftover = {
  /** Unknown as long as no save was answered: the letter then goes by its key. */
  id?: string
  saveKey: string | null
  /** An edited letter as it was, and is to be again. */
  before?: Message
}

type Letter = Partial<DraftCompanions> & { draft: ComposeDraft }

function leftoverOf({ draft, draftSaveKey: saveKey = null, ...side }: Letter): Leftover | null {
  const { draftForwardId, draftBefore, draftWritten } = side
  if (draft.id && draft.id === draftForwardId) return { id: draft.id, saveKey }
  if (draft.id) return saveKey && draftBefore ? { id: draft.id, saveKey, before: draftBefore } : null
  return saveKey || draftWritten ? { id: draftWritten?.id, saveKey } : null
}

type Pending = Leftover & { userId?: string }

/** Thrown away, and perhaps still there. The list outlives the app: a letter that has its day would go out. */
const list = jsonDocument<Pending[]>('letters-thrown-away.json', [])
const ASK_AGAIN_MS = 1000

const strike = (done: Pending) =>
  list.write(list.read().filter(({ id, saveKey }) => id !== done.id || saveKey !== done.saveKey))

/** Only what this phone has left is touched: the server refuses it when the letter was changed elsewhere since. */
const takeBack = ({ id, saveKey, before }: Leftover): Promise<unknown> =>
  before
    ? messageService.update(before.id, { giftPackId: null, ...before, saveKey: newSaveKey() }, saveKey ?? '')
    : messageService.delete(id ?? saveKey ?? '', saveKey ?? '')

const EDIT_STAYS = '고친 내용을 되돌리지 못했어요\n편지함에서 확인해 주세요'

/** Why a letter that was thrown away is there all the same; null when nobody needs to know. */
function whyItStays(error: unknown, isEdit: boolean) {
  const code = refusalOf(error).error
  if (isNotFound(error)) return null
  if (code === 'changed_since') return isEdit ? null : '그사이 고친 편지라\n지우지 않고 남겨 두었어요'
  if (code === 'already_sent') return isEdit ? '편지는 고친 내용으로 이미 전달됐어요' : '편지는 이미 전달됐어요'
  return isEdit ? EDIT_STAYS : '버린 편지를 지우지 못했어요\n편지함에서 확인해 주세요'
}

async function settle(cache: QueryClient, leftover: Pending, tellOfDelay = false) {
  const isEdit = !!leftover.before
  try {
    await withRetry(() => takeBack(leftover), [ASK_AGAIN_MS], isUnanswered)
    strike(leftover)
  } catch (error) {
    if (isRefusedWith(error, 400, 403, 404, 409, 422)) {
      strike(leftover)
      const why = whyItStays(error, isEdit)
      if (why) showToast(why, 'info', LONG_TOAST_MS)
    } else if (tellOfDelay) {
      const what = isEdit ? '고친 내용이' : '버린 편지가'
      showToast(
        `${what} 아직 편지함에 남아 있을 수 있어요\n다시 연결되면 ${isEdit ? '되돌릴게요' : '지울게요'}`,
        'error',
        LONG_TOAST_MS,
      )
    }
  }
  invalidate(cache, ['messages'], ['message'], ['storageFee'])
}

/** Sees to it that nothing of a letter that is thrown away goes out: a new one is deleted, an edited one as it was. */
export function throwAway(cache: QueryClient, letter: Letter) {
  const leftover = leftoverOf(letter)
  if (!leftover) return
  endInCompose({ saveKey: leftover.saveKey, written: null }, false)
  const pending = { ...leftover, userId: currentUserId() }
  list.write([...list.read(), pending])
  settle(cache, pending, true)
}

const isOwn = ({ userId }: Pending) => !userId || isOfUser(userId)

/** Goes on with what could not be taken back when it was thrown away. */
export async function finishTakingBack(cache: QueryClient) {
  for (const leftover of list.read()) if (isOwn(leftover)) await settle(cache, leftover)
}

/** The last chance before a sign-out: the words of a letter don't stay on a phone whose user has left it. */
export async function endTakingBack(cache: QueryClient) {
  await finishTakingBack(cache)
  const all = list.read()
  const left = all.filter(leftover => !leftover.before || !isOwn(leftover))
  if (left.length === all.length) return
  list.write(left)
  showToast(EDIT_STAYS, 'info', LONG_TOAST_MS)
}
