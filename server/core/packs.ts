import { z } from 'zod'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import { priceLabel, VELU_PACKS, type VeluPack } from '@/domain/wallet/prices'

export const packId = z.enum(
  VELU_PACKS.map(({ id }) => id),
  '없는 벨루 팩이에요',
)

export const packOf = (id: string) => VELU_PACKS.find(pack => pack.id === id)

function adviceOn({ totalMl }: VeluPack, monthlyMl: number): StorageFeeStatus['packAdvice'][string] {
  const months = Math.floor(totalMl / monthlyMl)
  if (months > 0) return { text: `지금의 편지 보관료를 ${grouped(months)}개월 낼 수 있어요` }
  const tooSmall = `한 달 편지 보관료 ${grouped(monthlyMl)}ml보다 적어요`
  const enough = VELU_PACKS.find(pack => pack.totalMl >= monthlyMl)
  if (!enough) return { text: tooSmall }
  // The app makes a link of the price in the last line.
  return { text: `${tooSmall}\n${priceLabel(enough.priceKrw)} 팩이면 한 달을 낼 수 있어요`, suggestPackId: enough.id }
}

/** How far each pack goes at a monthly fee. Without a fee there is nothing to say. */
export const packAdvice = (monthlyMl: number): StorageFeeStatus['packAdvice'] =>
  Object.fromEntries(monthlyMl > 0 ? VELU_PACKS.map(pack => [pack.id, adviceOn(pack, monthlyMl)]) : [])
