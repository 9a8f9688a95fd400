/*
 * Tells a user whose 벨루 don't cover the postage what can be done, and runs the purchase if a pack
 * is chosen. Arrears are looked at first and lead elsewhere; otherwise the gap picks the pack, and
 * the pack gives the price and the number of letters in the text. A completed purchase calls back
 * into the save that was held up.
 */
import { router } from 'expo-router'
import { grouped } from '@/domain/korean/koreanNumbers'
import { LETTER_SEND_COST_ML, packFor, priceLabel, STORAGE_FEE_ML } from '@/domain/wallet/prices'
import { useAppFeatures } from '@/services/app/features'
import { isRefusedWith } from '@/services/refusal'
import { useBuyVelu, useStorageFee } from '@/services/wallet/storageFeeQueries'
import { balanceMl } from '@/stores/account/auth'
import { showFailure } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const openChargeStation = () => router.push('/settings/points?tab=charge')

function tellPurchaseFailure(error: unknown) {
  // A 501 is taken to mean that packs are not on sale yet, so the user is led to the free way
  // instead of being shown an error.
  if (!isRefusedWith(error, 501)) return showFailure(error)
  showToast('벨루 구매는 곧 열려요\n충전소에서 채워 주세요', 'info', LONG_TOAST_MS)
  openChargeStation()
}

function tellArrears(owedMl: number) {
  sheetAlert(
    '밀린 보관료가 있어요',
    `편지 보관료 ${grouped(owedMl)}ml가 밀려 있어서, 채운 벨루에서 먼저 나가요.\n이미 예약한 편지는 그대로 전달돼요.`,
    [
      { text: '닫기', style: 'cancel' },
      { text: '벨루 채우기', onPress: () => router.push('/settings/plan') },
    ],
  )
}

/**
 * `showVeluShort` offers the way that costs nothing, and the smallest pack that brings the balance up to what sending
 * needs. Whoever owes storage fees, which would eat it up, is led to all packs and the whole bill.
 */
export function useVeluShort() {
  const { storageFees } = useAppFeatures()
  const { mutate: buy, isPending: isBuying } = useBuyVelu()
  // Counts as nothing owed until the fee has been loaded.
  const owedMl = useStorageFee(true).data?.arrearsMl ?? 0
  const showVeluShort = (needMl: number, onBought: () => void) => {
    if (owedMl > 0) return tellArrears(owedMl)
    // At least 1, because the server can refuse a letter that the known balance seems to cover.
    // With 7 needed and 2 known, the gap is 5.
    const gapMl = Math.max(1, needMl - balanceMl())
    const pack = packFor(gapMl)
    const price = priceLabel(pack.priceKrw)
    // Rounded down so as not to promise too much: 100 ml at 7 ml a letter gives 14.
    const letters = Math.floor(pack.totalMl / LETTER_SEND_COST_ML)
    sheetAlert(
      '벨루가 부족해요',
      `벨루가 ${gapMl}ml 모자라요. 지금 ${price}으로 벨루 ${grouped(pack.totalMl)}ml(편지 약 ${letters}통)를 채우고 바로 보낼 수 있어요. ${
        storageFees ? `보관료 1~${STORAGE_FEE_ML}ml로` : '나중에 보내도록'
      } 날짜를 정해 둘 수도 있어요.`,
      [
        { text: '닫기', style: 'cancel' },
        { text: '충전소에서 무료로 채우기', onPress: openChargeStation },
        {
          text: `${price} 채우고 보내기`,
          // `onBought` runs after a successful purchase and goes on with the letter, so no second
          // tap on the send button is needed.
          onPress: () => buy(pack.id, { onSuccess: onBought, onError: tellPurchaseFailure }),
        },
      ],
    )
  }
  return { showVeluShort, isBuying }
}
