import { PHOTO_FIRST_ML, SIGNATURE_FIRST_ML, VOICE_FIRST_ML } from '@/domain/wallet/prices'
import type { Service } from '@/server/service'

const REWARDS = {
  voice: { ml: VOICE_FIRST_ML, name: '내 목소리' },
  signature: { ml: SIGNATURE_FIRST_ML, name: '내 서명' },
  portrait: { ml: PHOTO_FIRST_ML, name: '내 사진' },
}

/** Ml for the first voice, signature or portrait. Deleting it and starting over earns nothing. */
export function rewardFirst({ ledger, outbox }: Service, userId: string, what: keyof typeof REWARDS) {
  const { ml, name } = REWARDS[what]
  const reason = `${what}_first_registered` as const
  if (ledger.has(userId, reason)) return
  ledger.book(userId, reason, ml, { label: `${name} 최초 등록` })
  outbox.push(userId, { type: reason }, '벨루', `${name} 등록으로 벨루 ${ml}ml가 늘어났어요`)
}
