/*
 * Asks what should go along with a letter and shows what it costs against the balance. The caller
 * owns the wish: a row hands a changed one to `onWish`, and the bill is calculated from it again
 * on the next rendering. The price box, the notes and the main button read that same bill, so they
 * agree. An answer that leaves the sheet goes through `choose`, which runs it after closing;
 * ticking a row leaves the sheet open.
 */
import { router } from 'expo-router'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { springIn, usePanelMotion } from '@/components/kit/sheets/panelMotion'
import { SlidingPanel } from '@/components/kit/sheets/SlidingPanel'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import {
  type MediaChoice,
  type MediaOffer,
  type MediaWish,
  mediaBill,
  mediaButtonLabel,
  mediaQuestion,
  offered,
  withMusicToggled,
  withNarrationToggled,
  withoutVideoLabel,
  withVideoToggled,
} from '@/domain/studio/mediaOffer'
import { NARRATION_RATE, priceLabel, type VeluPack } from '@/domain/wallet/prices'
import { owedText } from '@/domain/wallet/storageFeeTexts'
import { useOwedMl } from '@/services/wallet/storageFeeQueries'
import { BalanceBox } from './BalanceBox'
import { GenreRow } from './GenreRow'
import { OptionRow } from './OptionRow'

type Choosing = { offer: MediaOffer; wish: MediaWish; onWish: (wish: MediaWish) => void }

/**
 * Shows the rows for what the offer allows. The next wish comes from the domain functions, so
 * rules about which options go together belong there and not here.
 */
function MediaRows({ offer, wish, onWish }: Choosing) {
  const { narration, music, isRemake } = offered(offer)
  // Used only for a remake. If the letter was changed after its video was made, a further row
  // offers to keep the old video for 0 ml.
  const remakeText = offer.isVideoOutdated
    ? '지금 편지를 읽는 새 영상이에요'
    : '이미 만든 영상이 있어요 · 새 영상으로 바뀌어요'
  return (
    <>
      {narration && (
        <OptionRow
          title={isRemake ? '낭독 영상 다시 만들기' : 'AI 낭독 영상'}
          aside={NARRATION_RATE}
          sub={isRemake ? remakeText : '내 목소리로 편지를 읽어 줘요'}
          amount={`+${offer.cost}ml`}
          isTicked={wish.narrationOn}
          onPress={() => onWish(withNarrationToggled(wish))}
        />
      )}
      {isRemake && offer.isVideoOutdated && (
        <OptionRow
          title="이전 영상 그대로"
          sub="고치기 전 글을 읽어요"
          amount="+0ml"
          isTicked={!!wish.keepsVideo}
          onPress={() => onWish(withVideoToggled(wish))}
        />
      )}
      {music && (
        <>
          <OptionRow
            title={offer.musicExisting ? '음악 편지 다시 만들기' : '음악 편지'}
            sub={offer.musicExisting ? '이미 만든 노래가 있어요 · 새 노래로 바뀌어요' : '편지로 만든 한글 가사 노래'}
            amount={`+${offer.musicCost}ml`}
            isTicked={wish.musicOn}
            onPress={() => onWish(withMusicToggled(wish))}
          />
          <GenreRow wish={wish} onWish={onWish} />
        </>
      )}
    </>
  )
}

/** A pack that is paid already, and so isn't bought again. */
export type PaidGift = { pack: VeluPack; isChosen: boolean; onToggle: () => void }

/**
 * Shared by the two forms of the gift row, one for a paid pack and one that leads to choosing a
 * pack.
 */
const GIFT_TITLE = '벨루 선물하기'

/**
 * Has no icon and so is a checkbox: pressing it takes the paid gift in or out and the sheet stays
 * open.
 */
function PaidGiftRow({ pack, isChosen, onToggle }: PaidGift) {
  return (
    <OptionRow
      title={GIFT_TITLE}
      sub={isChosen ? '결제한 선물이 이 편지와 함께 가요' : '결제해 둔 선물이 있어요 · 눌러서 담을 수 있어요'}
      amount={`${grouped(pack.totalMl)}ml · ${priceLabel(pack.priceKrw)}`}
      isTicked={isChosen}
      onPress={onToggle}
    />
  )
}

function OwedNote() {
  const { stone } = useColors()
  const owedMl = useOwedMl()
  // With nothing owed there is no note, not even an empty line.
  if (owedMl === 0) return null
  return <Text style={[styles.noteText, styles.filling, { color: stone[500] }]}>{owedText(owedMl)}</Text>
}

type Props = Choosing & {
  visible: boolean
  /**
   * Shown only if `onGift` is given too. In its absence the gift row is a button that closes the
   * sheet and then calls `onGift`.
   */
  gift?: PaidGift
  onClose: () => void
  // At most one of the following is called, once the sheet has gone.
  /** Without it no gift is offered. */
  onGift?: () => void
  /**
   * Used by the second button when there is neither a video nor a song to choose. With choices,
   * that button merely closes the sheet and none of these is called.
   */
  onSkip: () => void
  /**
   * Called in place of `onConfirm` when the bill has a narration but the offer has no portrait.
   */
  onNoPortrait: () => void
  onConfirm: (choice: MediaChoice) => void
}

/** The last question before a letter leaves: whether a video, a song or a gift goes along. It starts nothing itself. */
export function ShareVideoSheet({ visible, offer, wish, onWish, gift, onClose, onGift, ...ways }: Props) {
  const { soil } = useColors()
  const { bottom } = useSafeAreaInsets()
  const { choose, onClosed } = useSheetChoice(onClose)
  const motion = usePanelMotion({ visible, onClose, onClosed }, springIn)
  // Tests `mounted` and not `visible`, so the panel can still slide out after the caller has
  // hidden it. It stands below the hooks, whose order must not change between renderings.
  if (!motion.mounted) return null

  const { hasChoices } = offered(offer)
  const bill = mediaBill(offer, wish)
  // A list of lines: the first alone names the dialog for screen readers, and the prompt shows
  // them all.
  const question = mediaQuestion(offer)
  // Runs after the sheet has closed, with the bill as it was when the button was pressed. That
  // bill is also the choice passed on to the caller.
  const goOn = () => {
    if (bill.narration && !offer.hasPortrait) ways.onNoPortrait()
    else ways.onConfirm(bill)
  }
  // The box with the balance and the buttons stand outside the scroll view, so they stay in sight
  // however long the rows get. Too small a balance disables the main button and brings the link
  // for charging; the note on the default voice appears only when the balance is enough.
  return (
    <AppModal aria-label={question[0]} transparent animationType="none" makesWay onRequestClose={motion.requestClose}>
      <SlidingPanel motion={motion} spaceUnderHandle={pv(26)} backdropColor="rgba(0,0,0,0.55)">
        <View style={styles.side}>
          <BottomSheetPrompt fixed>{question.join('\n')}</BottomSheetPrompt>
        </View>
        <ScrollView contentContainerStyle={styles.side} showsVerticalScrollIndicator={false}>
          {onGift && gift && <PaidGiftRow {...gift} />}
          {onGift && !gift && (
            <OptionRow
              title={GIFT_TITLE}
              sub="받는 사람에게 벨루를 함께 선물해요"
              amount="선택"
              isTicked={false}
              icon="gift-outline"
              onPress={choose(onGift)}
            />
          )}
          {hasChoices && <MediaRows offer={offer} wish={wish} onWish={onWish} />}
        </ScrollView>
        <View style={[styles.side, { paddingBottom: bottom + 20 }]}>
          <FinalAnswers
            facts={
              <>
                <BalanceBox offer={offer} bill={bill} />
                {!bill.isEnough && <OwedNote />}
                {!bill.isEnough && (
                  <UnderlineButton
                    style={styles.filling}
                    onPress={choose(() => router.push('/settings/points?tab=charge'))}
                  >
                    충전소에서 무료로 채우기
                  </UnderlineButton>
                )}
                {bill.isEnough && bill.narration && !offer.hasVoice && (
                  <View style={[styles.note, { backgroundColor: soil[25] }]}>
                    <Text style={[styles.noteText, { color: soil[700] }]}>
                      등록된 목소리가 없어 기본 목소리로 만들어져요
                    </Text>
                  </View>
                )}
              </>
            }
          >
            <BottomSheetButtonRow lastShare={1.5}>
              <BottomSheetSecondaryButton onPress={hasChoices ? onClose : choose(ways.onSkip)}>
                {hasChoices ? '이전으로' : withoutVideoLabel(offer.kind)}
              </BottomSheetSecondaryButton>
              <BottomSheetButton onPress={choose(goOn)} disabled={!bill.isEnough}>
                {mediaButtonLabel(offer, bill, !!onGift && gift?.isChosen)}
              </BottomSheetButton>
            </BottomSheetButtonRow>
          </FinalAnswers>
        </View>
      </SlidingPanel>
    </AppModal>
  )
}

/**
 * `side` pads the three parts and not the panel as a whole. Within the scroll view this is the
 * padding that the genre row's negative margin cancels to reach the edges, so the two have to stay
 * equal.
 */
const styles = StyleSheet.create({
  side: { paddingHorizontal: spacing.lg },
  note: {
    alignSelf: 'center',
    marginTop: pv(10),
    paddingVertical: pv(5),
    paddingHorizontal: vs(12),
    borderRadius: radius.full,
  },
  noteText: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  filling: { alignSelf: 'center', marginTop: pv(12) },
})
