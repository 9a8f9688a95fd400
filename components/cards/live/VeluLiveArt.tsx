/*
 * Draws a card's art as a square of side `size`. The art id picks a kind, the snapshot is read
 * into plain values, and those values go to the component that draws that kind, with measures
 * given as shares of `size`. Whenever this path ends without a figure, because of the id, the
 * snapshot or a missing signature or file address, the ordinary `CardArt` for the same id takes
 * the whole place.
 */
import { StyleSheet, View } from 'react-native'
import { CardArt } from '@/components/cards/CardArt'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { SignatureView } from '@/components/media/SignatureView'
import { PostcardMedia } from '@/components/postcard/PostcardMedia'
import { liveArtKind } from '@/domain/cards/liveArt'
import { readSnapshot } from '@/domain/cards/readSnapshot'
import { liveAccent } from '@/domain/cards/veluCardColors'
import type { LiveArtSnapshot } from '@/domain/records/letters/card'
import { WEEKDAY_LABELS } from '@/domain/time/dateTexts'
import { lastBottleLevel } from '@/domain/wallet/veluBottles'
import { ownAvatarUrl, ownFileUrl } from '@/services/media/mediaPaths'
import { AmountArt } from './AmountArt'
import { Bars } from './Bars'
import { CREAM, PICTURE_GROUND } from './lettering'
import { StyleArt } from './StyleArt'

/**
 * There is an entry for each of the 24 hours, so an index stays its hour, but only 0, 6, 12 and 18
 * carry text. The others are empty strings.
 */
const HOUR_LABELS = Array.from({ length: 24 }, (_, hour) => (hour % 6 === 0 ? String(hour) : ''))

type Props = {
  id?: string | null
  live?: LiveArtSnapshot | null
  size: number
  /** The card's colour, out of which a number's digits roll. */
  bg: string
  /** False holds the bottle's liquid still. */
  active?: boolean
}

/** Null when the snapshot has nothing for this art to draw. */
function figureOf({ id, live, size, bg, active = true }: Props) {
  // An id without a live kind ends here, before the snapshot is looked at. The early return also
  // narrows both values for the switch below.
  const kind = liveArtKind(id)
  const snapshot = kind && readSnapshot(live)
  if (!kind || !snapshot) return null
  const { velu, ml, sig } = snapshot
  const inAccent = (values: number[]) => ({ values, color: liveAccent(velu) })
  switch (kind) {
    case 'bottle': {
      const level = lastBottleLevel(ml)
      return (
        <AnimatedVeluBottle width={0.62 * size} level={level} color={velu} active={active} maxFps={30} innerWhite />
      )
    }
    case 'amount':
      return <AmountArt ml={ml} size={size} bg={bg} />
    case 'ledger': {
      const spent = { values: snapshot.spent, color: CREAM }
      return <Bars size={size} series={[inAccent(snapshot.earned), spent]} caption="지난 7일 벨루 · 얻은 것과 쓴 것" />
    }
    case 'aihelp':
      return <Bars size={size} series={[inAccent(snapshot.days)]} caption="최근 7일 AI 글쓰기 도움" />
    case 'dow':
      return (
        <Bars size={size} series={[inAccent(snapshot.weekdays)]} labels={WEEKDAY_LABELS} caption="요일별 쓰는 리듬" />
      )
    case 'hour':
      return <Bars size={size} series={[inAccent(snapshot.hours)]} labels={HOUR_LABELS} caption="시간별 쓰는 리듬" />
    case 'sign': {
      // At a size of 200 the box is 100 high and at most 172 wide, with a stroke of 2.8. Below a
      // size of about 143 the floor of 2 takes over, so that lines do not thin out on small cards.
      const box = { height: 0.5 * size, maxWidth: 0.86 * size, strokePx: Math.max(2, 0.014 * size) }
      // A missing signature is itself the result here, and being falsy it sends the caller to the
      // drawing.
      return sig && <SignatureView signature={sig} {...box} color={CREAM} pullRight={0} />
    }
    case 'video': {
      const uri = ownFileUrl(snapshot.url)
      const box = { width: 0.8 * size, height: 0.8 * size, borderRadius: 0.08 * size }
      return uri && <PostcardMedia uri={uri} video style={[styles.video, box]} />
    }
    case 'style':
      return <StyleArt type={snapshot.type} line={snapshot.line} avatar={ownAvatarUrl(snapshot.avatar)} size={size} />
  }
}

/** A card's art in a square: the sender's own figure where the card carries one, else the drawing. */
export function VeluLiveArt(props: Props) {
  const { id, size } = props
  // This is a plain call and not an element, because an element would be truthy even if it
  // rendered nothing, and the fallback below could not be chosen.
  const figure = figureOf(props)
  if (!figure) return <CardArt id={id} size={size} />
  // The key makes a change of art mount a new figure. Without it, going from `dow` to `hour` would
  // keep the same `Bars` instance and its state.
  return (
    <View key={id} style={[styles.square, { width: size, height: size }]}>
      {figure}
    </View>
  )
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center' },
  video: { backgroundColor: PICTURE_GROUND },
})
