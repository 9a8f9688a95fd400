import { useEffect, useEffectEvent, useState } from 'react'
import { AppState, Image, type ImageProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { useColors } from '@/components/kit/theme'
import { isRemoteUrl, thumbCandidate } from '@/services/media/mediaPaths'
import { FontIcon } from './FontIcon'

const RETRY_AFTER_MS = [300, 600, 900, 1200, 1500]
const TRY_MAX_MS = 20_000
/** Up to this side length the small version of a picture is sharp enough. */
const THUMBNAIL_MAX = 160

/** First choices that failed once. Whoever shows the same thumbnail later asks for the picture itself. */
const failedOnce = new Set<string>()

type Address = string | null | undefined
type FrameProps = Omit<ImageProps, 'source' | 'src' | 'style' | 'onLoad' | 'onError'> & {
  /** The frame's: it clips the picture. */
  style?: StyleProp<ViewStyle>
  onLoad?: () => void
  /** The last try has failed. */
  onGiveUp?: () => void
}

function thumbnailOf(uri: Address, style: StyleProp<ViewStyle>): string | null {
  const { width, height } = StyleSheet.flatten(style) ?? {}
  const sides = [width, height].filter(side => typeof side === 'number')
  const thumbnail = uri && Math.min(...sides) <= THUMBNAIL_MAX ? thumbCandidate(uri) : null
  return thumbnail && !failedOnce.has(thumbnail) ? thumbnail : null
}

/** Each try has an address of its own, since the answer to a failed one may have been kept on the way. */
const addressOf = (source: string, attempt: number) =>
  attempt > 0 && isRemoteUrl(source) ? `${source}${source.includes('?') ? '&' : '?'}_retry=${attempt}` : source

function FailureTile({ style }: { style: StyleProp<ViewStyle> }) {
  const { soil, stone } = useColors()
  return (
    <View style={[style, styles.tile, { backgroundColor: soil[100] }]}>
      <FontIcon name="image-outline" size={24} color={stone[300]} />
    </View>
  )
}

type Try = { source: string; attempt: number; state: 'loading' | 'waiting' | 'loaded' | 'failed' }

function Tries({ first, second, style, onLoad, onGiveUp, ...props }: FrameProps & { first: string; second: Address }) {
  const firstTry: Try = { source: first, attempt: 0, state: 'loading' }
  const [{ source, attempt, state }, setTry] = useState(firstTry)

  const fail = () => {
    if (state !== 'loading') return
    if (source === first && second && second !== first) {
      failedOnce.add(first)
      setTry({ ...firstTry, source: second })
    } else if (attempt < RETRY_AFTER_MS.length) setTry({ source, attempt, state: 'waiting' })
    else {
      setTry({ source, attempt, state: 'failed' })
      onGiveUp?.()
    }
  }
  const moveOn = useEffectEvent(() => {
    if (state === 'loading') fail()
    else setTry({ source, attempt: attempt + 1, state: 'loading' })
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another source gets its own time
  useEffect(() => {
    if (state === 'loaded' || state === 'failed') return
    const timer = setTimeout(moveOn, state === 'loading' ? TRY_MAX_MS : RETRY_AFTER_MS[attempt])
    return () => clearTimeout(timer)
  }, [source, attempt, state])

  const startAgain = useEffectEvent(() => setTry(firstTry))
  useEffect(() => {
    if (state !== 'failed') return
    const subscription = AppState.addEventListener('change', appState => {
      if (appState === 'active') startAgain()
    })
    return () => subscription.remove()
  }, [state])

  if (state === 'failed') return <FailureTile style={style} />
  return (
    <View style={[style, styles.frame]}>
      {state !== 'loaded' && <Skeleton style={StyleSheet.absoluteFill} />}
      <Image
        // A file is asked for anew only by a new view.
        key={`${attempt} ${source}`}
        // Large pictures are decoded in the size of their frame.
        resizeMethod="resize"
        // The placeholder goes at once: a picture that faded in would let the ground behind it flash up.
        fadeDuration={0}
        {...props}
        source={{ uri: addressOf(source, attempt) }}
        style={StyleSheet.absoluteFill}
        onError={fail}
        onLoad={() => {
          setTry({ source, attempt, state: 'loaded' })
          onLoad?.()
        }}
      />
    </View>
  )
}

type Props = FrameProps & {
  uri: Address
  /** Takes its place when `uri` fails. */
  fallbackUri?: Address
}

/** A picture that may be slow or fail: a placeholder until it is there, and more tries before giving up. */
export function RetryImage({ uri, fallbackUri, ...props }: Props) {
  const choose = () => ({ uri, thumbnail: fallbackUri ? null : thumbnailOf(uri, props.style) })
  const [choice, setChoice] = useState(choose)
  if (choice.uri !== uri) setChoice(choose())

  const first = choice.thumbnail ?? uri
  const second = choice.thumbnail ? uri : fallbackUri
  if (!first) return <FailureTile style={props.style} />
  return <Tries key={`${first} ${second}`} first={first} second={second} {...props} />
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  tile: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
})
