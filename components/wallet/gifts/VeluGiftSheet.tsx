/*
 * Presents one gift in a bottom sheet, with confetti and a heart laid over it. The same layout
 * serves both people: the receiver gets the reaction row and a button to claim, the giver a
 * summary and a button to confirm. It holds no state of the gift itself: claim, reaction and
 * closing are reported through callbacks, and their results come back as props. The part of the
 * amount that fills no bottle is drawn as liquid behind the content.
 */
import { StyleSheet, View } from 'react-native'
import { type LiquidFrame, subscribeVeluBottleEngine } from '@/components/kit/liquid/bottle/bottleEngine'
import { RisingLiquid } from '@/components/kit/liquid/RisingLiquid'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { useAppActive } from '@/components/kit/screens/active'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { LikeHeartOverlay } from '@/components/reactions/LikeHeartOverlay'
import { ReactionActionRow } from '@/components/reactions/ReactionActionRow'
import { dismissReactionBar } from '@/components/reactions/reactionBar'
import { useLikeHeart } from '@/components/reactions/useLikeHeart'
import { SummaryBox } from '@/components/wallet/SummaryBox'
import { useWindowSize } from '@/device/drawing/windowSize'
import { grouped } from '@/domain/korean/koreanNumbers'
import { reactionOf } from '@/domain/letters/reactions'
import { withNimGa } from '@/domain/people/names'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { priceLabel } from '@/domain/wallet/prices'
import { SMALL_ML, splitVelu } from '@/domain/wallet/veluBottles'
import { giftAvatar } from '@/services/people/avatars'
import { useVeluColor } from '@/stores/look/veluColor'
import { GiftConfettiBurst } from './GiftConfettiBurst'
import { GiftShelf } from './GiftShelf'

const FILL_AFTER_MS = 450
/**
 * Slightly under two frames of a 60 Hz display (33.3 ms), so that every second frame passes the
 * check below.
 */
const FRAME_MS = 33
/** From the sheet's upper edge to its content. */
const HANDLE_AREA = pv(10) + 4 + pv(20)

/** The liquid of the bottles, at every second frame. */
function followBottles(onFrame: (frame: LiquidFrame) => void) {
  // Lets the first frame through whatever its time is.
  let drawnAt = Number.NEGATIVE_INFINITY
  return subscribeVeluBottleEngine(frame => {
    // After a frame at 100 ms, one at 117 is dropped and one at 134 is drawn. The time is noted
    // for drawn frames alone, since noting dropped ones would keep pushing the next one back.
    if (frame.ts - drawnAt < FRAME_MS) return
    drawnAt = frame.ts
    onFrame(frame)
  }, FRAME_MS)
}

/** What is too little for a bottle rises in the sheet itself, once that stands. */
function VeluSheetFill({ ratio }: { ratio: number }) {
  const color = useVeluColor()
  const isDue = useElapsed(FILL_AFTER_MS)
  // Without a subscription the liquid gets no frames, so none are drawn before the delay is over
  // or while the app is inactive. The function passed below is a constant of the module and thus
  // stays the same between renders.
  const isMoving = useAppActive() && isDue
  return (
    <View style={styles.fill}>
      <RisingLiquid level={ratio} color={color} opacity={0.32} subscribe={isMoving ? followBottles : undefined} />
    </View>
  )
}

type Props = {
  visible: boolean
  ml: number
  /** The other person: of a gift that was sent, its receiver. */
  from?: string
  /** They in a sentence: 엄마가, or 엄마에게 of a gift that was sent. */
  phrase?: string
  fromAvatarUrl?: string | null
  /**
   * Absent for a gift that was received.
   */
  side?: 'sent'
  priceKrw?: number
  /**
   * Changes the button's label for the receiver, and the state in the summary for the giver.
   */
  claimed?: boolean
  claimedAt?: string | null
  /** A claim is under way: the sheet stays. */
  busy?: boolean
  reaction?: string | null
  /**
   * The sheet does not change the reaction itself: the new one has to come back through the prop
   * above.
   */
  onReact?: (key: string) => void
  /** The main button. */
  onFill: () => void
  /**
   * A wish to close. The owner answers by setting visible to false.
   */
  onClose: () => void
  /**
   * Called after the sheet has gone. The host opens the wallet from here, so that the page does
   * not change under an open sheet.
   */
  onClosed?: () => void
  /**
   * The host counts on this call: if it does not come in time, it mounts the sheet again and in
   * the end gives it up.
   */
  onShown?: () => void
}

/**
 * Rows without a value are dropped at the end, so an unknown price or a missing reaction leaves no
 * empty line. The price is compared with undefined so that 0 still counts as a price. A claimed
 * gift without a time is shown as taken, with no date.
 */
function rowsForGiver({ priceKrw, claimed, claimedAt, reaction }: Props) {
  const taken = claimedAt ? `받았어요 · ${formatFullDateTime(claimedAt)}` : '받았어요'
  return [
    { label: '결제 금액', value: priceKrw === undefined ? '' : priceLabel(priceKrw) },
    { label: '받은 상태', value: claimed ? taken : '아직 받지 않았어요' },
    { label: '받은 분의 마음', value: reactionOf(reaction)?.emoji ?? '' },
  ].filter(({ value }) => value)
}

/** One gift of ml under confetti: to be taken by its receiver, or to be looked at by its giver. */
export function VeluGiftSheet(props: Props) {
  const { visible, ml, from, fromAvatarUrl, side, claimed, busy, reaction = null, onReact, onFill } = props
  const { soil } = useColors()
  const { width, height } = useWindowSize()
  const { press, buttonScale, overlay } = useLikeHeart()
  // 1,030 ml leave 30: the shelf draws one big bottle and the sheet fills to 0.3 of its height.
  // With nothing left over, the fill is not mounted.
  const { remainder } = splitVelu(ml)
  const isSent = side === 'sent'
  // A phrase from the owner goes first, then one made from the name. With neither, the sentence
  // starts at the amount.
  const phrase = props.phrase ?? (from && withNimGa(from))
  const fillLabel = claimed ? '내 벨루 확인하기' : '내 벨루에 채우기'

  const react = (key: string) => {
    // Choosing the reaction that is already set takes it back, so the heart is told false in that
    // case. The host makes the same comparison for its own state.
    press(key !== reaction, reactionOf(key)?.emoji)
    onReact?.(key)
  }
  // The overlay is sized by the window, so the confetti covers more than the sheet. While a claim
  // is running the sheet is held open, and the main button shows its loading label. Both versions
  // of that button call onFill, and the owner decides by side and state what it means. A touch on
  // the content reaches dismissReactionBar before the child under it.
  return (
    <BottomSheet
      visible={visible}
      keepOpen={busy}
      onShown={props.onShown}
      onClose={props.onClose}
      onClosed={props.onClosed}
      overlay={
        <>
          <GiftConfettiBurst width={width} height={height} />
          <LikeHeartOverlay state={overlay} />
        </>
      }
    >
      {remainder > 0 && <VeluSheetFill ratio={remainder / SMALL_ML} />}
      <View onStartShouldSetResponderCapture={dismissReactionBar}>
        <View style={styles.gift}>
          <RetryImage uri={giftAvatar(fromAvatarUrl, from)} style={styles.avatar} />
          <GiftShelf ml={ml} />
        </View>
        <BottomSheetPrompt>{isSent ? '벨루병을 선물했어요' : '벨루병 선물이 도착했어요'}</BottomSheetPrompt>
        <Text
          style={[styles.line, { color: soil[700] }]}
        >{`${phrase ? `${phrase} ` : ''}벨루 ${grouped(ml)}ml를 선물했어요`}</Text>
        {isSent ? (
          <View style={styles.forGiver}>
            <SummaryBox rows={rowsForGiver(props)} />
            <BottomSheetButton onPress={onFill}>확인</BottomSheetButton>
          </View>
        ) : (
          <ReactionActionRow outlined reaction={reaction} onSelect={react} buttonScale={buttonScale}>
            <BottomSheetButton onPress={onFill} loading={busy} loadingLabel="채우는 중" style={styles.fillButton}>
              {fillLabel}
            </BottomSheetButton>
          </ReactionActionRow>
        )}
      </View>
    </BottomSheet>
  )
}

/**
 * The fill starts above the content by the height of the handle area, so the liquid can take up
 * the whole sheet. It needs rounded corners of its own with clipping, and it lets touches through
 * to the buttons.
 */
const styles = StyleSheet.create({
  fill: {
    ...StyleSheet.absoluteFill,
    top: -HANDLE_AREA,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  gift: { gap: pv(18), marginBottom: pv(20) },
  avatar: { alignSelf: 'center', width: vs(72), height: vs(72), borderRadius: radius.full },
  line: { marginTop: -pv(22), marginBottom: pv(14), fontSize: 16, lineHeight: 24, textAlign: 'center' },
  forGiver: { gap: pv(14), marginTop: pv(6) },
  // As high as the reaction's button beside it.
  fillButton: { height: pv(60) },
})
