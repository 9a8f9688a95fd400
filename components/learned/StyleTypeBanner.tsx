import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts, radius } from '@/components/kit/theme'
import { styleTypeName, styleTypeNews } from '@/domain/people/styleTexts'
import type { StyleType } from '@/domain/records/learned/styleType'

/** How long after its tab, and at least after itself, the banner begins to open. */
const AFTER_TAB_MS = 1000
const AFTER_BANNER_MS = 300
const OPENING_MAX_MS = 1800

/** Springs open to the height of its content, once. From then on the content is laid out as any other. */
function useOpening(mountedAt: number) {
  const [progress] = useState(() => new Animated.Value(0))
  const [height, setHeight] = useState(0)
  const [stage, setStage] = useState<'closed' | 'opening' | 'open'>('closed')

  useEffect(() => {
    const timer = setTimeout(setStage, Math.max(AFTER_BANNER_MS, mountedAt + AFTER_TAB_MS - Date.now()), 'opening')
    return () => clearTimeout(timer)
  }, [mountedAt])

  const isOpening = stage === 'opening' && height > 0
  useEffect(() => {
    if (!isOpening) return
    const spring = Animated.spring(progress, { toValue: 1, speed: 9, bounciness: 12, useNativeDriver: false })
    spring.start(({ finished }) => finished && setStage('open'))
    const timer = setTimeout(setStage, OPENING_MAX_MS, 'open')
    return () => {
      clearTimeout(timer)
      spring.stop()
    }
  }, [isOpening, progress])

  if (stage === 'open') return {}
  return {
    box: { height: progress.interpolate({ inputRange: [0, 1], outputRange: [0, height] }) },
    content: [
      styles.unrolled,
      { opacity: progress.interpolate({ inputRange: [0, 0.4], outputRange: [0, 1], extrapolate: 'clamp' }) },
    ],
    measure: (height: number) => setHeight(Math.ceil(height)),
  }
}

type Props = {
  info: StyleType
  /** The type as one phrase. */
  line: string
  avatar: string
  /** Whose way of writing it is. */
  who?: string
  /** When the tab around it first showed. */
  mountedAt: number
}

/** Presents a type of writing by its name. */
export function StyleTypeBanner({ info, line, avatar, who = '내 말투', mountedAt }: Props) {
  const { box, content, measure } = useOpening(mountedAt)
  // News are reported as seen while they are being read: they stay as long as the banner does.
  const [fresh, setFresh] = useState(info.fresh)
  if (info.fresh && info.fresh !== fresh) setFresh(info.fresh)

  const { name, head } = styleTypeName(info, line)
  const { top, sub } = styleTypeNews({ ...info, fresh }, who)
  return (
    <Animated.View style={[styles.card, box]}>
      <Animated.View style={[styles.content, content]} onLayout={event => measure?.(event.nativeEvent.layout.height)}>
        {top && <Text style={[styles.ink, styles.aside]}>{top}</Text>}
        <RetryImage uri={avatar} style={styles.avatar} />
        {!!head && <Text style={[styles.ink, styles.head]}>{head}</Text>}
        <Text style={[styles.ink, styles.name]}>{`'${name}'`}</Text>
        {!!sub && <Text style={[styles.ink, styles.aside]}>{sub}</Text>}
      </Animated.View>
    </Animated.View>
  )
}

const AVATAR = vs(32)

const styles = StyleSheet.create({
  // Dark in both themes.
  card: { overflow: 'hidden', borderRadius: radius.xl, backgroundColor: colors.soil[900] },
  content: { alignItems: 'center', gap: pv(10), paddingVertical: pv(26), paddingHorizontal: vs(20) },
  unrolled: { position: 'absolute', top: 0, left: 0, right: 0 },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  ink: { color: colors.soil[25], textAlign: 'center' },
  head: { fontSize: 17, lineHeight: 25 },
  name: { fontFamily: fonts.display, fontSize: 28, lineHeight: 38, letterSpacing: -0.4 },
  aside: { fontSize: 14, lineHeight: 21, opacity: 0.6 },
})
