/*
 * Holds the switches of the notification settings, grouped in sections, and works out from them
 * whether a push of a given type may go to a user. The sections are fixed data; a user's choices
 * lie in `items` under the kind "notificationPref", one for each switch that was set. The outbox
 * asks `isPushWanted` before it stores a push, which looks up the switch that lists the type and
 * then reads the stored choices.
 */
import type { Items } from '@/server/core/database/db'
import type { SentPush } from './outbox'

/** One switch of the notification settings and the pushes that it governs. */
type Preference = { key: string; label: string; desc: string; required?: true; pushes: readonly SentPush[] }

type Section = { title: string; note?: string; items: readonly Preference[] }

/**
 * Keys are what the choices are stored under: with a renamed key, a switch that a user had turned
 * off counts as on again. No key may be "all", which is stored in the same place. A push type
 * belongs under one switch only, since the lookup stops at the first that lists it.
 */
export const NOTIFICATION_SECTIONS: readonly Section[] = [
  {
    title: '받은 편지',
    items: [
      {
        key: 'arrived',
        label: '편지 도착',
        desc: '나에게 온 편지와 답장이 도착하면 알려 드려요',
        pushes: ['memorial_arrived', 'system_letter_arrived'],
      },
    ],
  },
  {
    title: '보낸 편지',
    items: [
      { key: 'read', label: '읽음', desc: '받는 분이 편지를 읽으면 알려 드려요', pushes: ['letter_read'] },
      { key: 'liked', label: '마음', desc: '받는 분이 마음을 남기면 알려 드려요', pushes: ['letter_liked'] },
      {
        key: 'due',
        label: '보낼 날',
        desc: '예약한 편지의 날짜가 다가오거나 바뀌거나, 편지가 전달되면 알려 드려요',
        pushes: [
          'letter_due_soon',
          'letter_due_tomorrow',
          'letter_deferred',
          'schedule_date_changed',
          // It also says what the delivery has cost, but above all that the letter is there.
          'delivery_reward',
        ],
      },
      {
        key: 'narration',
        label: '낭독 영상과 사진',
        desc: '맡겨 둔 영상이나 사진이 준비되면 알려 드려요',
        pushes: ['narration_done', 'narration_failed', 'portrait_suggestion'],
      },
    ],
  },
  {
    title: '인연',
    items: [
      { key: 'anniversary', label: '기념일', desc: '소중한 날을 하루 먼저 알려 드려요', pushes: ['anniversary_soon'] },
      {
        key: 'invite',
        label: '초대',
        desc: '초대한 분이 벨루를 시작하면 알려 드려요',
        pushes: ['invite_joined', 'invite_welcome', 'invite_linked'],
      },
    ],
  },
  {
    title: '나',
    items: [
      {
        key: 'velu',
        label: '벨루 사용과 적립',
        desc: '벨루가 늘거나 줄면 알려 드려요',
        pushes: [
          'schedule_reward',
          'schedule_reward_reverted',
          'recipient_added',
          'storage_fee',
          'velu_gift',
          'ai_usage',
          'invite_reward',
          'words_milestone',
          'portrait_first_registered',
          'voice_first_registered',
          'signature_first_registered',
        ],
      },
      { key: 'style', label: '말투', desc: '편지에 담긴 말투를 새로 알게 되면 알려 드려요', pushes: ['style_type'] },
    ],
  },
  {
    title: '안부와 부고',
    note: '편지를 제때 전하는 데 필요한 알림이라 끌 수 없어요',
    items: [
      {
        key: 'alive',
        label: '안부 확인',
        desc: '안부를 여쭙고, 답이 없으면 다시 알려 드려요',
        required: true,
        pushes: ['alive_check', 'trigger_verifying', 'guardian_lost'],
      },
      {
        key: 'notice',
        label: '부고 명단',
        desc: '누군가 부고를 전할 명단을 맡기면 알려 드려요',
        required: true,
        pushes: ['notice_share'],
      },
    ],
  },
]

/** The key of the switch above all others. It doesn't reach what is required. */
export const ALL_NOTIFICATIONS = 'all'

/** The user's own choice; everything is on until it is switched off. */
export const isSwitchedOn = (items: Items, userId: string, key: string) =>
  items.get<boolean>(userId, 'notificationPref', key) ?? true

export const isPushWanted = (items: Items, userId: string, pushType: SentPush) => {
  const preference = NOTIFICATION_SECTIONS.flatMap(section => section.items).find(({ pushes }) =>
    pushes.includes(pushType),
  )
  // A type that no switch lists is sent regardless, and so is a required one: with "all" stored as
  // false, "alive_check" still gives true while "letter_read" gives false.
  if (!preference || preference.required) return true
  // Both have to be on. The switch above all others leaves the single choices as they are, so they
  // count again once it is back on.
  return isSwitchedOn(items, userId, ALL_NOTIFICATIONS) && isSwitchedOn(items, userId, preference.key)
}
