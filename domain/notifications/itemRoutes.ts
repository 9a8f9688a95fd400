import {
  ALIVE_CHECK_PATH,
  deliveryCostsPath,
  joinPath,
  LEDGER_PATH,
  ledgerPath,
  NEW_GUARDIAN_PATH,
  noticeSharePath,
  ownLetterPath,
  personPath,
  receivedLetterPath,
  systemLetterPath,
} from '@/domain/app/screenPaths'
import type { NotificationItem, Welcome } from './item'

/** The screen of the one who may be greeted. */
export function welcomeRoute({ joinId, recipientId }: Welcome): string | null {
  if (joinId) return joinPath(joinId)
  return recipientId ? personPath(recipientId) : null
}

/** The screen that a notification opens. An anniversary begins a letter instead, as long as its person is there. */
export function itemRoute({ id, kind, subjectId = '', welcome }: NotificationItem): string {
  switch (kind) {
    case 'trigger':
      return ALIVE_CHECK_PATH
    case 'guardian_lost':
      return NEW_GUARDIAN_PATH
    case 'alive_due':
      return '/trigger/alive'
    case 'defer':
    case 'deferred':
    case 'due_soon':
    case 'due_tomorrow':
    case 'narration_done':
    case 'narration_failed':
    case 'liked':
      return ownLetterPath(subjectId)
    case 'memorial_arrived':
      return receivedLetterPath(subjectId)
    case 'system_letter_arrived':
      return systemLetterPath(subjectId)
    case 'notice_share':
      return noticeSharePath(subjectId)
    case 'invite_join_pending':
      return joinPath(subjectId)
    case 'invite_reward':
    case 'invite_joined':
      return (welcome && welcomeRoute(welcome)) ?? LEDGER_PATH
    case 'delivery_reward':
      return deliveryCostsPath(subjectId)
    case 'storage_fee':
      return ledgerPath(subjectId, 'storage_fee,storage_fee_prorated')
    case 'words_milestone':
      // Each milestone has a reason of its own, with which the id begins.
      return ledgerPath(subjectId, id.slice(0, id.indexOf(':')))
    case 'schedule_reward':
    case 'schedule_reward_reverted':
    case 'portrait_first_registered':
    case 'voice_first_registered':
    case 'signature_first_registered':
    case 'ai_usage':
      return ledgerPath(subjectId, kind)
    case 'anniversary':
      return '/people'
    case 'manager_intro':
      return '/manager-intro'
  }
}
