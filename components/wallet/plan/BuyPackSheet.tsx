/*
 * Shows one pack of 벨루 in two stages, first its details and then the bill, and buys it from the
 * second. useStagedSheet holds the stage and the actual visibility, while the parent owns the pack
 * and the wish to be open. Advice may offer another pack; that choice waits in a ref until the
 * sheet has closed, and only then reaches the parent. A purchase ends in a toast and a request to
 * close, whether it succeeds or fails. Cleanup for both paths happens in closed, which must run
 * before the sheet can buy again.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CheckNotes, NoteBox, NoteRows } from '@/components/kit/fields/NoteRows'
import { fv, pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { useStagedSheet } from '@/components/kit/sheets/useStagedSheet'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { SheetDetails } from '@/components/wallet/SheetDetails'
import { SummaryBox } from '@/components/wallet/SummaryBox'
import { grouped } from '@/domain/korean/koreanNumbers'
import {
  bonusLabel,
  packAmountLabel,
  priceLabel,
  VELU_KRW_PER_ML,
  VELU_PACKS,
  type VeluPack,
} from '@/domain/wallet/prices'
import { arrearsPaidText } from '@/domain/wallet/storageFeeTexts'
import { isRefusedWith } from '@/services/refusal'
import { useBuyVelu, useStorageFee } from '@/services/wallet/storageFeeQueries'
import { useBalanceMl } from '@/stores/account/auth'
import { failureText, GENERAL_FAILURE } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

const USES = '채운 벨루는 보관료·편지 보내기·AI 낭독에 쓰여요'
const NO_RETURN = '이미 쓴 벨루는 돌려받을 수 없어요'
const REFUNDS = '미사용 벨루 환불은 스토어 절차와 법령에 따라 처리돼요'

/**
 * The bonus line is there only for packs that have a bonus, so the list has eight lines with one
 * and seven without.
 */
const notesOn = ({ bonusMl }: VeluPack) => [
  `벨루 1ml는 ${VELU_KRW_PER_ML}원이에요`,
  ...(bonusMl > 0 ? [`보너스 ${grouped(bonusMl)}ml가 결제 금액과 함께 들어와요`] : []),
  USES,
  '밀린 보관료가 있으면 채운 벨루에서 먼저 나가요',
  NO_RETURN,
  '탈퇴하면 남은 벨루는 환불되지 않아요',
  '결제는 앱스토어·구글 플레이로 진행돼요',
  REFUNDS,
]

/** How far the pack goes. The price of a better one, in the last line, leads to that. */
function Advice({ pack, onSwitch }: { pack: VeluPack; onSwitch: (pack: VeluPack) => void }) {
  const { soil } = useColors()
  // Advice is looked up by pack id in the storage fee answer. Until that answer is there, or when
  // it holds nothing for this pack, the box is left out.
  const advice = useStorageFee(true).data?.packAdvice[pack.id]
  if (!advice) return null
  const { text, suggestPackId } = advice
  // The suggestion arrives as an id and has to match a pack in VELU_PACKS. With no match there is
  // nothing to switch to, and the text is drawn without a link.
  const suggested = VELU_PACKS.find(({ id }) => id === suggestPackId)
  const price = suggested ? priceLabel(suggested.priceKrw) : ''
  // The search starts after the last line break, so the same price in an earlier line is not
  // turned into the link. In "ab\ncd" the break is at 2 and the search starts at 3; with no break,
  // -1 + 1 gives 0 and the whole text is searched. A price that isn't found gives -1, which also
  // leaves the text plain.
  const at = text.indexOf(price, text.lastIndexOf('\n') + 1)
  return (
    <NoteBox>
      <Text style={[styles.advice, { color: soil[900] }]}>
        {suggested && at >= 0 ? (
          <>
            {text.slice(0, at)}
            <Text role="button" onPress={() => onSwitch(suggested)} style={styles.link}>
              {price}
            </Text>
            {text.slice(at + price.length)}
          </>
        ) : (
          text
        )}
      </Text>
    </NoteBox>
  )
}

function Bill({ pack }: { pack: VeluPack }) {
  const balance = useBalanceMl()
  // Arrears count as 0 while the fee answer is missing, which also hides their row.
  const owed = useStorageFee(true).data?.arrearsMl ?? 0
  // What remains once the arrears are taken, and it may be negative. With a balance of 100, a pack
  // of 500 and 700 owed, it is -100: the bill then shows 0ml after payment and 100ml still owed.
  // With 200 owed it is 400, and the row for remaining arrears is left out.
  const left = balance + pack.totalMl - owed
  return (
    <>
      <SummaryBox
        rows={[
          { label: '채워지는 벨루', value: packAmountLabel(pack) },
          { label: '지금 벨루', value: `${grouped(balance)}ml` },
          ...(owed > 0 ? [{ label: '밀린 편지 보관료', value: `${grouped(owed)}ml` }] : []),
          { label: '결제 후 벨루', value: `${grouped(Math.max(left, 0))}ml` },
          ...(left < 0 ? [{ label: '결제 후 밀린 보관료', value: `${grouped(-left)}ml` }] : []),
          { label: '결제 금액', value: priceLabel(pack.priceKrw), strong: true },
        ]}
      />
      <View style={styles.notes}>
        <CheckNotes lines={['결제가 끝나면 벨루가 바로 채워져요', USES, NO_RETURN, REFUNDS]} />
      </View>
    </>
  )
}

type Props = { visible: boolean; pack: VeluPack; onSwitch: (pack: VeluPack) => void; onClose: () => void }

/** Tells about a pack, shows the bill, and buys it. */
export function BuyPackSheet({ visible, pack, onSwitch, onClose }: Props) {
  const sheet = useStagedSheet<'info' | 'final'>(visible, 'info')
  const { mutateAsync, isPending } = useBuyVelu()
  // A ref, because the choice must outlast the closing of the sheet without causing a render.
  // Until closed reads it, the sheet goes on showing the old pack.
  const nextPack = useRef<VeluPack>(undefined)
  // Two taps can come before the first has been drawn.
  const isInFlight = useRef(false)
  const price = priceLabel(pack.priceKrw)
  const total = `${grouped(pack.totalMl)}ml`

  const buy = async () => {
    if (isInFlight.current) return
    // Not reset when the purchase settles. Only closed clears it, so a tap while the sheet is on
    // its way out can't start a second purchase.
    isInFlight.current = true
    try {
      const bought = await mutateAsync(pack.id)
      const came = `벨루 ${grouped(bought.grantedMl)}ml가 들어왔어요`
      // The arrears line is dropped, along with its line break, when arrearsPaidText has nothing
      // to say.
      showToast([came, arrearsPaidText(bought)].filter(Boolean).join('\n'))
    } catch (error) {
      // A refusal with 501 is shown as information, not as an error; all other failures get the
      // error look. The text comes from failureText in both cases.
      const isNotOpenYet = isRefusedWith(error, 501)
      showToast(failureText(error, GENERAL_FAILURE), isNotOpenYet ? 'info' : 'error')
    }
    // Reached after success and failure alike, since the catch above swallows the error. A retry
    // therefore begins with opening the sheet again.
    onClose()
  }
  // Only notes the pack and asks for the info stage. Calling onSwitch here would change the texts
  // while the sheet is still in view.
  const switchTo = (suggested: VeluPack) => {
    nextPack.current = suggested
    sheet.goTo('info')
  }
  // Runs once the sheet has closed, for a plain close as well as a switch. The noted pack goes to
  // the parent before sheet.onClosed is told, and the ref is emptied so that a later close doesn't
  // repeat the switch.
  const closed = () => {
    if (nextPack.current) onSwitch(nextPack.current)
    nextPack.current = undefined
    isInFlight.current = false
    sheet.onClosed()
  }
  return (
    <BottomSheet visible={sheet.visible} onClose={onClose} onClosed={closed} keepOpen={isPending} dragWholeArea={false}>
      {sheet.stage === 'info' ? (
        <>
          <BottomSheetPrompt>{`벨루 ${total}를 채울까요?`}</BottomSheetPrompt>
          <BottomSheetSub>{pack.bonusMl > 0 ? `${price} · ${bonusLabel(pack)}` : price}</BottomSheetSub>
          <SheetDetails>
            <Advice pack={pack} onSwitch={switchTo} />
            <NoteRows title="결제 전에 확인해 주세요" rows={notesOn(pack)} />
          </SheetDetails>
          <BottomSheetButtonRow lastShare={2}>
            <BottomSheetSecondaryButton onPress={onClose}>취소</BottomSheetSecondaryButton>
            <BottomSheetButton onPress={() => sheet.goTo('final')}>다음</BottomSheetButton>
          </BottomSheetButtonRow>
        </>
      ) : (
        <>
          <BottomSheetPrompt>{`${price}을 결제할까요?`}</BottomSheetPrompt>
          <BottomSheetSub>{`벨루 ${total}가 채워져요`}</BottomSheetSub>
          <SheetDetails>
            <Bill pack={pack} />
          </SheetDetails>
          <FinalAnswers>
            <BottomSheetButtonRow lastShare={2}>
              <BottomSheetSecondaryButton onPress={() => sheet.goTo('info')} disabled={isPending}>
                이전
              </BottomSheetSecondaryButton>
              <BottomSheetButton onPress={buy} loading={isPending}>{`${price} 결제하기`}</BottomSheetButton>
            </BottomSheetButtonRow>
          </FinalAnswers>
        </>
      )}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  advice: { marginBottom: pv(6), fontSize: fv(15), lineHeight: fv(23), fontWeight: 600, textAlign: 'center' },
  link: { fontWeight: 600, textDecorationLine: 'underline' },
  notes: { marginTop: pv(22), paddingHorizontal: vs(4) },
})
