/*
 * Lays out a page whose content scrolls beneath a translucent header. The header lies over the
 * scroll view instead of above it in the layout, so the page has to keep its top free itself: the
 * header reports its measured height, and that becomes the content's top padding. Anything that
 * changes the header, such as a pinned block, thus moves the start of the content along.
 */
import type { ReactNode, Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { fv, pv, vs } from '@/components/kit/scale'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, spacing, useColors } from '@/components/kit/theme'
import { BlurTitleHeader, useBlurHeaderH } from './BlurHeader'
import { NavBack } from './NavBack'
import { backOr } from './startAt'

/**
 * Only the title and the content are required; a header part that isn't given is left out, apart
 * from the back button, which is always there.
 */
type Props = {
  title: string
  /** What the back button names. */
  back?: string
  /** Stands opposite the back button. */
  corner?: ReactNode
  /** The round plus at the end of the title's line. */
  add?: { label: string; onPress: () => void }
  /** Stays under the title, from edge to edge. */
  pinned?: ReactNode
  /**
   * Hands the scroll view to the page, for instance to scroll it from outside.
   */
  scrollRef?: Ref<ScrollView>
  children: ReactNode
}

/** A page of the 나 tab, which scrolls beneath its title. */
export function HeaderScreen({ title, back = '나', corner, add, pinned, scrollRef, children }: Props) {
  const { soil, sage, white } = useColors()
  // The 124 is a first guess for the time before the header is measured: scaled, 94 on the
  // smallest windows, plus the top inset. A guess near the real height keeps the content from
  // jumping when the measured one arrives.
  const [headerHeight, setHeaderHeight] = useBlurHeaderH(pv(124))
  // `pinned` stands outside `head`, whose side padding would keep it from the edges, but inside
  // the header, so its height is measured too. With "handled", a tap on a button in the content
  // works at once while the keyboard is open, instead of only closing it.
  return (
    <View style={styles.screen}>
      <BlurTitleHeader onHeight={setHeaderHeight}>
        <View style={styles.head}>
          <View style={styles.row}>
            <NavBack label={back} onPress={() => backOr('/(tabs)/settings')} />
            {corner}
          </View>
          <View style={styles.row}>
            <Text role="heading" style={[styles.title, { color: soil[900] }]}>
              {title}
            </Text>
            {add && (
              <TapScale
                aria-label={add.label}
                hitSlop={10}
                onPress={add.onPress}
                style={[styles.add, { backgroundColor: sage[500] }]}
              >
                <PlusIcon size={vs(20)} color={white} />
              </TapScale>
            )}
          </View>
        </View>
        {pinned}
      </BlurTitleHeader>
      <ScrollView
        ref={scrollRef}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}
      >
        <View style={styles.body}>{children}</View>
        <CopyrightFooter underNav />
      </ScrollView>
    </View>
  )
}

/**
 * `content` and `body` both grow, which pushes the footer to the bottom of the screen when a page
 * is short. The top padding is missing from `content` because it is only known after measuring.
 * The title's 28 becomes 25 on the smallest windows, and `Text` then multiplies it by 0.92, which
 * gives 23, or 28 × 0.82.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { gap: pv(16), paddingTop: pv(8), paddingBottom: pv(20), paddingHorizontal: spacing.xl },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
  add: { width: vs(32), height: vs(32), borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, paddingBottom: pv(32), paddingHorizontal: spacing.xl },
  body: { flexGrow: 1, gap: pv(24) },
})
