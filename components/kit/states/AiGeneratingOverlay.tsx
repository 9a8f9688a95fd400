import { type ReactNode, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { useFade } from '@/components/kit/motion/useFade'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { hs, vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { Spinner } from './Spinner'

const FADE_OUT_MS = 220

type Props = {
  visible: boolean
  /** A whole number up to 100. */
  pct: number
  label: string
  /** Lets the screen shine through. An inline overlay always does. */
  dim?: boolean
  /** Covers the parent view instead of the whole window. */
  inline?: boolean
  /** With it, the user may leave the wait. */
  onClose?: () => void
}

/** Covers what the user must wait for. */
export function AiGeneratingOverlay({ visible, pct, label, dim, inline, onClose }: Props) {
  // What it last told stays readable while it fades away: the wait's own clock is back at 0 by then.
  const [shown, setShown] = useState({ pct, label })
  if (visible && (shown.pct !== pct || shown.label !== label)) setShown({ pct, label })

  const content = (
    <View style={styles.content}>
      <Spinner size={vs(78)} color="#FFFFFF" />
      <Text style={styles.percent}>{shown.pct}%</Text>
      <FadeUpText style={styles.label} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.8}>
        {shown.label}
      </FadeUpText>
    </View>
  )
  if (inline) {
    return <InlineLayer visible={visible}>{content}</InlineLayer>
  }
  return (
    <AppModal aria-label={shown.label} visible={visible} transparent animationType="fade" onRequestClose={onClose}>
      <View style={[styles.window, dim && styles.dim]}>
        {content}
        {onClose && (
          <Pressable role="button" aria-label="닫기" onPress={onClose} hitSlop={12} style={styles.close}>
            <FontIcon name="close" size={vs(26)} color="#FFFFFF" />
          </Pressable>
        )}
      </View>
    </AppModal>
  )
}

type LayerProps = { visible: boolean; children: ReactNode }

function InlineLayer({ visible, children }: LayerProps) {
  const opacity = useFade(visible, FADE_OUT_MS)
  if (!opacity) return null
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, styles.layer, styles.dim, { opacity }]}
      onStartShouldSetResponder={() => true}
    >
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'center', backgroundColor: '#000000' },
  dim: { backgroundColor: 'rgba(13,11,9,0.8)' },
  layer: { justifyContent: 'center', zIndex: 100, elevation: 100 },
  content: { alignItems: 'center', paddingHorizontal: hs(24) },
  percent: { marginTop: vs(30), fontSize: 72, lineHeight: 80, fontWeight: 500, color: '#FFFFFF' },
  label: { fontSize: 16, lineHeight: 24, fontWeight: 600, textAlign: 'center', color: 'rgba(255,255,255,0.85)' },
  close: {
    position: 'absolute',
    top: vs(44),
    right: hs(20),
    width: vs(40),
    height: vs(40),
    borderRadius: vs(20),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
