/*
 * Leads through a gift of ml in two stages of one sheet: picking a pack, then reading the terms
 * and paying. `useStagedSheet` holds the stage and tells when the sheet is visible, while the
 * chosen pack and the running payment are kept here. Paying ends in `onBought`, and it is up to
 * the caller to set `visible` to false. The chosen pack lives above both stages, so it is still
 * chosen after going back.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CheckNotes } from '@/components/kit/fields/NoteRows'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { useStagedSheet } from '@/components/kit/sheets/useStagedSheet'
import { grouped } from '@/domain/korean/koreanNumbers'
import { nim, withOthersEge } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { packAmountLabel, priceLabel, VELU_PACKS, type VeluPack } from '@/domain/wallet/prices'
import { wait } from '@/services/wait'
import { showToast } from '@/stores/notices/toast'
import { PackRow } from './PackRow'
import { SheetDetails } from './SheetDetails'
import { SummaryBox } from './SummaryBox'

/**
 * Said twice, under the first question and again among the notes of the second stage, so it is
 * kept in one place.
 */
const PRICE_UNSEEN = '받는 사람에게는 용량만 보이고 가격은 보이지 않아요'

const HOW_IT_ARRIVES = [
  '편지가 도착할 때 벨루병 선물도 함께 도착해요',
  '편지 도착 알림이 먼저 가고, 10초 뒤에 벨루 선물 알림이 가요',
  "받는 사람이 앱을 열면 '벨루병 선물이 도착했어요'가 뜨고, '내 벨루에 채우기'를 누르면 받아요",
  PRICE_UNSEEN,
]

/**
 * These are sentences to read only. Nothing here enforces them, so the rule against gifts to
 * oneself has to be kept by whoever opens the sheet.
 */
const RULES = [
  '내 벨루가 아니라 결제한 금액으로 선물해요 · 내 벨루는 줄지 않아요',
  '나에게 보내는 편지에는 선물할 수 없어요',
  '결제는 앱스토어·구글 플레이로 진행돼요',
  '환불은 선물한 분(결제한 분)에게만 가능해요',
  '받는 사람이 이미 받은 벨루는 돌려받거나 교환할 수 없어요',
  '편지를 보내기 전에 그만두면 결제한 선물은 다음 편지에 쓰거나 환불을 신청할 수 있어요',
]

/** No money moves: a store's payment would take about this long. */
const purchaseVeluGiftPack = () => wait(1100)

type Gift = { pack: VeluPack; to: readonly Recipient[] }

/**
 * The list of recipients may be empty, and general words then stand in for a name. With three
 * recipients, the row shows the first name followed by '외 2명'.
 */
function GiftSummary({ pack, to: [first, ...others] }: Gift) {
  const { priceKrw, totalMl } = pack
  const toWhom = first ? withOthersEge(first, others.length) : '받는 사람에게'
  const reader = first ? nim(first) : '편지 받는 사람'
  return (
    <>
      <BottomSheetPrompt>{priceLabel(priceKrw)}을 결제하고 선물할까요?</BottomSheetPrompt>
      <BottomSheetSub>{`벨루 ${grouped(totalMl)}ml를 ${toWhom} 선물해요`}</BottomSheetSub>
      <SheetDetails>
        <SummaryBox
          rows={[
            { label: '선물할 벨루', value: packAmountLabel(pack) },
            { label: '받는 사람', value: others.length > 0 ? `${reader} 외 ${others.length}명` : reader },
            { label: '결제 금액', value: priceLabel(priceKrw), strong: true },
          ]}
        />
        <View style={styles.notes}>
          <CheckNotes title="받는 사람에게는 이렇게 전달돼요" lines={HOW_IT_ARRIVES} />
        </View>
        <View style={styles.notes}>
          <CheckNotes title="선물 규칙과 환불" lines={RULES} />
        </View>
      </SheetDetails>
    </>
  )
}

/**
 * `onClose` asks the caller to close, `onClosed` tells that it has happened, and `onBought` comes
 * in between when a pack was paid.
 */
type Props = {
  visible: boolean
  /** Who gets the gift. */
  to: readonly Recipient[]
  onClose: () => void
  /** Once the sheet has gone for good. */
  onClosed?: () => void
  /** The caller closes the sheet then. */
  onBought: (pack: VeluPack) => void
}

/** Chooses and pays a pack of ml that goes along with a letter. */
export function VeluPackSheet({ visible, to, onClose, onClosed, onBought }: Props) {
  // `visible` is only the caller's wish. The sheet below follows `sheet.visible`, which the hook
  // works out from that wish and the stage.
  const sheet = useStagedSheet<'pick' | 'final'>(visible, 'pick')
  // Starts with the second pack, so there is always one to pay for. The rows compare by identity,
  // which holds because both the default and each choice are taken from `VELU_PACKS` itself.
  const [pack, setPack] = useState<VeluPack>(VELU_PACKS[1])
  const [isPaying, setPaying] = useState(false)

  // While this runs, `isPaying` keeps the sheet open, disables the way back and shows the button
  // as loading, so the pack cannot change under the payment. It is reset before `onBought`,
  // because the caller closes the sheet there and `keepOpen` must no longer hold it.
  const pay = async () => {
    setPaying(true)
    await purchaseVeluGiftPack()
    setPaying(false)
    showToast('지금은 데모입니다', 'info')
    onBought(pack)
  }
  // The sheet also reports closing when it goes away between two stages. The hook has to hear of
  // it each time, but the caller only when no change of stage is under way; otherwise it would
  // take a step to the payment for the end.
  const closed = () => {
    sheet.onClosed()
    if (!sheet.isChanging) onClosed?.()
  }
  // Each stage brings its own prompt, scrolling details and buttons, so the buttons stay in reach
  // on a low window.
  return (
    <BottomSheet visible={sheet.visible} onClose={onClose} onClosed={closed} keepOpen={isPaying} dragWholeArea={false}>
      {sheet.stage === 'pick' ? (
        <>
          <BottomSheetPrompt>선물할 벨루 팩을 골라요</BottomSheetPrompt>
          <BottomSheetSub>{PRICE_UNSEEN}</BottomSheetSub>
          <SheetDetails>
            <View role="radiogroup" aria-label="벨루 팩" collapsable={false} style={styles.packs}>
              {VELU_PACKS.map(each => (
                <PackRow key={each.id} pack={each} isChosen={each === pack} onPress={() => setPack(each)} />
              ))}
            </View>
          </SheetDetails>
          <BottomSheetButtonRow lastShare={2}>
            <BottomSheetSecondaryButton onPress={onClose}>취소</BottomSheetSecondaryButton>
            <BottomSheetButton onPress={() => sheet.goTo('final')}>
              {priceLabel(pack.priceKrw)} 구매하기
            </BottomSheetButton>
          </BottomSheetButtonRow>
        </>
      ) : (
        <>
          <GiftSummary pack={pack} to={to} />
          <FinalAnswers>
            <BottomSheetButtonRow lastShare={2}>
              <BottomSheetSecondaryButton onPress={() => sheet.goTo('pick')} disabled={isPaying}>
                이전
              </BottomSheetSecondaryButton>
              <BottomSheetButton onPress={pay} loading={isPaying} loadingLabel="결제하는 중">
                {priceLabel(pack.priceKrw)} 결제하기
              </BottomSheetButton>
            </BottomSheetButtonRow>
          </FinalAnswers>
        </>
      )}
    </BottomSheet>
  )
}

/**
 * The notes are set in a little from the summary box above them.
 */
const styles = StyleSheet.create({
  packs: { gap: pv(8) },
  notes: { marginTop: pv(22), paddingHorizontal: vs(4) },
})
