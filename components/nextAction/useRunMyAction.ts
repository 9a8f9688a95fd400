/*
 * Carries out the target of a proposal. A single switch sends it to a screen, to a new letter or
 * to the push permission, and a target of no special type is opened as a route. New letters go
 * through unlessWriting, so one that is already open isn't replaced. A reply takes the longest
 * path: the draft is begun first, then its quote is looked up in the cache or fetched, and the
 * compose screen opens last.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { router } from 'expo-router'
import { openRoute } from '@/components/kit/screens/openRoute'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { openAppSettings } from '@/device/system/appSettings'
import { notificationPermission } from '@/device/system/notifications'
import { personPath, receivedLetterPath } from '@/domain/app/screenPaths'
import { isUnreadMemorial } from '@/domain/letters/arrival'
import { isQuotable } from '@/domain/letters/text/isQuotable'
import { UNREAD_SHOWN } from '@/domain/mailbox/mailboxChoice'
import { DEFAULT_NOW_LABEL, isSelfRecipientId, personaIdOf } from '@/domain/people/selfPersona'
import type { ComposeToTarget, MyActionTarget, RouteTarget } from '@/domain/records/home/myAction'
import type { ReplyContext } from '@/domain/records/letters/draft'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { registerPush } from '@/services/app/push'
import { memorialService } from '@/services/letters/memorial'
import { memorialsQuery } from '@/services/letters/memorialQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useMessageStore } from '@/stores/letters/message'
import { showToast } from '@/stores/notices/toast'
import { selfRecipient } from '@/stores/people/selfPersona'

const QUOTE_WAIT_MS = 1500
const DEFAULT_AGE = 20
const NOTIFICATION_SETTINGS = '/settings/notifications'
const POSTCARD: ComposeDraft = { postcard: { place: '' } }

/** What a reply to a received letter quotes; null when that can't be read, or not soon enough. */
async function quoteOf(cache: QueryClient, id: string, to: Recipient): Promise<ReplyContext | null> {
  // The single letter's own entry is preferred to the one in the list. Either may lack a body, and
  // then the letter is fetched all the same.
  const cached =
    cache.getQueryData<Memorial>(['memorial', id]) ??
    cache.getQueryData(memorialsQuery.queryKey)?.find(letter => letter.id === id)
  // A failed fetch gives null instead of throwing, and the wait yields no letter when it wins the
  // race. Both end below as a reply without a quote, so the screen opens after about 1500 ms at
  // the latest.
  const letter = cached?.body
    ? cached
    : await Promise.race([memorialService.detail(id).catch(() => null), wait(QUOTE_WAIT_MS)])
  if (!letter || !isQuotable(letter.body)) return null
  const toSelf = isSelfRecipientId(to.id)
  // A letter without a sender's name is credited to whom the reply goes: a person's own name, or
  // the default label for one's present self.
  const fromName = letter.fromName || (toSelf ? DEFAULT_NOW_LABEL : to.name)
  return { title: letter.title, body: letter.body, fromName, toSelf, toPet: letter.petReply }
}

function writeTo(cache: QueryClient, person: Recipient, { postcard, preset, replyMemorialId }: ComposeToTarget) {
  // This very array marks the draft as this call's own. It is compared by identity further down,
  // so it must reach the store uncopied.
  const recipients = [person]
  // False when the preset isn't about an age, and spreading false adds nothing. A preset of mode
  // 'age' without a number gives deliveryAge 20.
  const atAge = preset?.mode === 'age' && { deliveryAge: preset.age ?? DEFAULT_AGE, deliveryAgeRecipientId: person.id }
  const beginning = { draft: { recipients, ...atAge, ...(postcard && POSTCARD) }, preset }
  if (!replyMemorialId) return startLetter(beginning)

  startLetter(beginning, '/message/compose', async screen => {
    const quote = await quoteOf(cache, replyMemorialId, person)
    // Read again after the wait, because the store may have changed while the quote was on its
    // way.
    const { draft, setDraftReplyTo } = useMessageStore.getState()
    // Another letter may have been begun meanwhile, be it by a second tap.
    if (draft.recipients !== recipients) return
    // Set before the screen is pushed, so that the quote is already in the store when the screen
    // opens.
    setDraftReplyTo(quote)
    router.push(screen)
  })
}

async function enablePush(onEnabled?: () => void) {
  const { status, canAskAgain } = await notificationPermission()
  // Once the system won't ask again, registering couldn't bring up the question, so the user is
  // sent to the device's settings.
  if (status !== 'granted' && !canAskAgain) return openAppSettings()
  if (await registerPush({ userInitiated: true })) {
    showToast('알림을 켰어요')
    return onEnabled?.()
  }
  // No token came, though the permission may have changed since it was first read. If it is
  // granted, the device's settings have nothing to add and the app's own page opens; otherwise the
  // user is sent to the device's settings.
  if ((await notificationPermission()).status === 'granted') router.push(NOTIFICATION_SETTINGS)
  else await openAppSettings()
}

/** A card names the letters that were unread when it was made. Whatever has come since is meant as well. */
function withLatestUnread(cache: QueryClient, { path, params }: RouteTarget): RouteTarget {
  if (params?.go !== 'unread') return { path, params }
  const unread = cache.getQueryData(memorialsQuery.queryKey)?.filter(isUnreadMemorial) ?? []
  // The cached unread letters come first and the set drops repeats: 'new' and 'old' in the cache
  // with 'old,older' on the card give new, old, older. The cut to UNREAD_SHOWN therefore takes
  // from the end, where the card's own ids stand.
  const ids = new Set([...unread.map(({ id }) => id), ...(params.ids?.split(',') ?? [])])
  return { path, params: { ...params, ids: [...ids].slice(0, UNREAD_SHOWN).join() } }
}

/** Gives the function that finds whom a target names: one of the user's people, or of their own selves. */
export function useRecipientOf() {
  const { data: people = [] } = useRecipients()
  const { personas, now } = useSelfPersonas()
  const user = useAuthStore(store => store.user)
  return (recipientId: string) => {
    const personaId = personaIdOf(recipientId)
    // A persona that no longer exists falls back to the present self. Without a signed-in user the
    // id is looked up among the people instead.
    if (personaId && user) return selfRecipient(user, personas.find(({ id }) => id === personaId) ?? now)
    // Undefined when nobody matches, which is also the case while the people are still loading.
    // Callers must handle it.
    return people.find(({ id }) => id === recipientId)
  }
}

/** Gives the function that carries out what a banner, a next action or a card of the agent proposes. */
export function useRunMyAction(onPushEnabled?: () => void) {
  const cache = useQueryClient()
  const recipientOf = useRecipientOf()
  const unlessWriting = useUnlessWriting()

  // Returns at once, even where work goes on. Replies and push registration finish later, so a
  // caller can't tell from the return that they are done.
  return (target: MyActionTarget): void => {
    switch (target.type) {
      case 'compose':
        if (target.postcard) unlessWriting(() => startLetter({ draft: POSTCARD }))
        else useComposeSheetStore.getState().openSheet()
        break
      case 'composeTo': {
        const person = recipientOf(target.recipientId)
        // Someone unknown leads to the path for that id, without the check for an open letter,
        // since no draft is touched.
        if (person) unlessWriting(() => writeTo(cache, person, target))
        else router.push(personPath(target.recipientId))
        break
      }
      case 'receivedLetter':
        router.push(receivedLetterPath(target.id))
        break
      case 'enablePush':
        // If asking or registering throws, the app's notification page opens, so the tap still
        // leads somewhere.
        enablePush(onPushEnabled).catch(() => router.push(NOTIFICATION_SETTINGS))
        break
      default:
        openRoute(withLatestUnread(cache, target))
    }
  }
}
