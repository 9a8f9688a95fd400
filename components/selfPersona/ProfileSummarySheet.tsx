/*
 * Shows a bottom sheet with an optional picture, a title, a scrolling list of text blocks and a
 * button that closes it. The caller owns the open state, and both the button and the sheet itself
 * report back through the same onClose. Window height and bottom inset are read on each render and
 * turned into a limit for the list alone, so the picture, title and button keep their place while
 * long text scrolls between them.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SparkleSpin } from '@/components/kit/motion/SparkleSpin'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import type { SummarySection } from '@/domain/media/voiceSections'

/**
 * The floor wins over the sheet's limit: in a window 600 high without an inset, 510 - 304 leaves
 * 206, so the list gets 220. At 800 with an inset of 34 it is min(440, 342) = 342, and at 1200
 * without one min(660, 716) = 660.
 */
const LIST_MIN = 220
/** What else stands in the sheet. */
const AROUND_LIST = 304

/** How high the list may be: a good half of the window, as long as the sheet stays within its own limit. */
const listMaxHeight = (window: number, bottomInset: number) =>
  Math.max(
    LIST_MIN,
    Math.min(Math.max(440, Math.round(0.55 * window)), Math.round(0.85 * window) - AROUND_LIST - bottomInset),
  )

type Props = {
  visible: boolean
  onClose: () => void
  /**
   * Null and an empty string both leave the picture out. The double negation in the render
   * matters, since a bare empty string would otherwise become a text child outside a Text.
   */
  avatarUri?: string | null
  title: string
  /**
   * Left out, it counts as an empty list, and the sheet still shows its title and button. A
   * section without a title shows its body alone, without the heading row and its sparkle.
   */
  sections?: SummarySection[]
}

/** A summary of one of the user's selves. */
export function ProfileSummarySheet({ visible, onClose, avatarUri, title, sections = [] }: Props) {
  const { soil, stone } = useColors()
  const { height } = useWindowSize()
  const { bottom } = useSafeAreaInsets()
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false}>
      {!!avatarUri && <RetryImage uri={avatarUri} style={styles.avatar} />}
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      <ShadowScrollView showsVerticalScrollIndicator={false} style={{ maxHeight: listMaxHeight(height, bottom) }}>
        <View style={styles.sections}>
          {sections.map(({ title, body }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a section is its place, and two may have the same title
            <View key={index} style={[styles.section, { backgroundColor: soil[25] }]}>
              {title && (
                <View style={styles.head}>
                  <Text role="heading" style={[styles.title, { color: soil[900] }]}>
                    {title}
                  </Text>
                  <SparkleSpin size={16} />
                </View>
              )}
              <Text style={[styles.body, { color: stone[500] }]}>{body}</Text>
            </View>
          ))}
        </View>
      </ShadowScrollView>
      <BottomSheetButton onPress={onClose}>확인</BottomSheetButton>
    </BottomSheet>
  )
}

const AVATAR = vs(60)

/**
 * Styles may stand below the component, because they are read only when it renders, after the
 * whole module has run.
 */
const styles = StyleSheet.create({
  avatar: { alignSelf: 'center', width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, marginBottom: pv(14) },
  sections: { gap: vs(10) },
  section: { gap: pv(6), paddingVertical: pv(16), paddingHorizontal: vs(18), borderRadius: radius.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  title: { flexShrink: 1, fontSize: 16, lineHeight: 24, fontWeight: 600 },
  body: { fontSize: 16, lineHeight: 25 },
})
