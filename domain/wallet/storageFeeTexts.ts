import { grouped } from '@/domain/korean/koreanNumbers'
import type { StorageFeeStatus, VeluPurchase } from '@/domain/records/wallet/velu'
import { monthDayText } from '@/domain/time/dateTexts'
import { dayParts } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'
import { priceLabel, VELU_KRW_PER_ML } from './prices'

export type FeeLine = { label: string; value: string; isWarning?: boolean }

const ml = (amount: number) => `${grouped(amount)}ml`
const letters = (count: number) => `${grouped(count)}통`

/** How things stand: shortly for the banner, and at more length under the title of its sheet. */
function standing(status: StorageFeeStatus, nextFirst: string): [string, string] {
  const { nextMonthMl, balance, arrearsMl, quota, stored } = status
  const left = balance - arrearsMl - nextMonthMl
  if (left < 0) {
    return [`${nextFirst}, 낼 벨루가 ${ml(-left)} 모자라요`, `벨루가 ${ml(-left)} 모자라요 · 밀린 보관료로 남아요`]
  }
  if (nextMonthMl > 0) {
    return [`${nextFirst}, 벨루에서 자동으로 나가요`, `벨루에서 자동으로 나가요. 낸 뒤 ${ml(left)}가 남아요`]
  }
  if (quota === null) return ['몇 통을 보관해도 무료예요', '몇 통을 보관하든 이번엔 보관료가 없어요']
  if (quota === 0 && stored > 0) {
    return ['이번 달에 모두 전해져서 보관료가 없어요', '보낼 편지가 이번 달에 모두 전해져서 보관료가 없어요']
  }
  if (quota === 0) return ['아직 보관 중인 보낼 편지가 없어요', '보낼 편지가 아직 없어서 이번엔 보관료가 없어요']
  return [`보낼 편지 ${quota}통까지는 무료예요`, `무료 보관 ${quota}통 안이라 이번엔 보관료가 없어요`]
}

function storedLines({ stored, quota, billable, nextMonthMl, balance, arrearsMl }: StorageFeeStatus): FeeLine[] {
  return [
    { label: '보관 중인 보낼 편지', value: letters(stored) },
    { label: '무료로 보관', value: quota === null ? '제한 없음' : letters(quota) },
    { label: '편지 보관료가 드는 보낼 편지', value: letters(billable) },
    { label: '다음 달 편지 보관료', value: `${ml(nextMonthMl)} · 약 ${priceLabel(nextMonthMl * VELU_KRW_PER_ML)}` },
    { label: '지금 벨루', value: ml(balance) },
    ...(arrearsMl > 0 ? [{ label: '밀린 편지 보관료', value: ml(arrearsMl), isWarning: true }] : []),
  ]
}

/** Why what is earned doesn't fill the bottle. */
export const owedText = (owedMl: number) => `밀린 보관료 ${ml(owedMl)}가 먼저 나가요`

/** What was owed has been taken from a credit by the time of its answer. Null when nothing was. */
export const arrearsPaidText = ({ grantedMl, balance }: VeluPurchase) =>
  balance < grantedMl ? `밀린 보관료를 내고 ${ml(balance)}가 남았어요` : null

/** One line for each day on which something was paid ahead, and the total of several. */
function prepaidLines({ items, totalMl }: StorageFeeStatus['prepaid'], month: number): FeeLine[] {
  const days = [...new Set(items.map(({ day }) => day))].sort((a, b) => a - b)
  const lines = days.map(day => {
    const sum = (of: 'ml' | 'letters') => items.reduce((total, item) => total + (item.day === day ? item[of] : 0), 0)
    return { label: `${monthDayText(month, day)} 저장 · 편지 ${letters(sum('letters'))}`, value: ml(sum('ml')) }
  })
  return lines.length > 1 ? [...lines, { label: '합계', value: ml(totalMl) }] : lines
}

/** Next month's storage fee in words. Months are those of Korea, where the fee is taken. */
export function storageFeeTexts(status: StorageFeeStatus, now: Date) {
  const [, month] = dayParts(kstDateOf(now))
  const nextMonth = (month % 12) + 1
  const [short, sub] = standing(status, monthDayText(nextMonth, 1))
  return {
    banner: [`편지 보관료 ${ml(status.nextMonthMl)}`, short],
    prompt: `다음 달 편지 보관료 · ${nextMonth}/1 · ${ml(status.nextMonthMl)}`,
    sub,
    stored: storedLines(status),
    prepaid: prepaidLines(status.prepaid, month),
  }
}
