import { z } from 'zod'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { StorageFeeStatus } from '@/domain/records/wallet/velu'
import { priceLabel, VELU_PACKS, type VeluPack } from '@/domain/wallet/prices'

export const packId = z.enum(
  VELU_PACKS.map(({ id }) => id),
  '없는 벨루 팩이에요',
)

function adviceOn({ totalMl }: VeluPack, monthlyMl: number, owedMl: number): StorageFeeStatus['packAdvice'][string] {
  const owed = owedMl > 0 ? `밀린 보관료 ${grouped(owedMl)}ml` : ''
  const months = Math.floor((totalMl - owedMl) / monthlyMl)
  if (months > 0) {
    const ahead = `지금의 편지 보관료를 ${grouped(months)}개월 치 낼 수 있어요`
    return { text: owed ? `${owed}를 내고\n${ahead}` : ahead }
  }
  const monthly = `한 달 편지 보관료 ${grouped(monthlyMl)}ml`
  const tooSmall = owed ? `${owed}와 ${monthly}를 내기에는 모자라요` : `${monthly}보다 적어요`
  const enough = VELU_PACKS.find(pack => pack.totalMl >= owedMl + monthlyMl)
  if (!enough) return { text: tooSmall }
  // The app makes a link of the price in the last line.
  return {
    text: `${tooSmall}\n${priceLabel(enough.priceKrw)} 팩이면 한 달 치를 낼 수 있어요`,
    suggestPackId: enough.id,
  }
}

/** How far each pack goes at a monthly fee, once what is owed has been paid from it. Without a fee there is nothing to say. */
export const packAdvice = (monthlyMl: number, owedMl: number): StorageFeeStatus['packAdvice'] =>
  Object.fromEntries(monthlyMl > 0 ? VELU_PACKS.map(pack => [pack.id, adviceOn(pack, monthlyMl, owedMl)]) : [])
