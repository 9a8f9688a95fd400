/*
 * Draws the paper of a card's pages and what stands on them. Page gives the sheet, its rounded
 * outer corners and its fold edges, and the faces fill it from the card's data. Each face hands
 * its onTap to a pressable that fills the page, so a tap on bare paper has the same effect on all
 * of them. The turn button and the hint are placed absolutely and take no room from the page's
 * content.
 */
import type { ReactNode } from 'react'
import { Pressable, type PressableProps, ScrollView, StyleSheet, View } from 'react-native'
import { CardMessageFace } from '@/components/cards/CardMessageFace'
import { VELU_CARD_FONT } from '@/components/cards/veluCardFont'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, fvf, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, darkOutlineOf, fonts, radius, useColors } from '@/components/kit/theme'
import { PhotoGrid } from '@/components/media/grid/PhotoGrid'
import { NarrationTile } from '@/components/narration/NarrationTile'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import { shownTitle } from '@/domain/delivery/letterRecord'
import { useThemeMode } from '@/stores/look/theme'
import type { CardStageData, PageSize } from './cardStageData'
import { FoldEdge } from './FoldEdge'
import { LAST_PAGE, MIDDLE_PAGE, TITLE_PAGE } from './useSpread'

const BRAND_LINES =
  '벨루 - 다시, 편지로\n카톡으로도 메일로도 전화로도 하기 힘들었던 말,\n소중한 사람과 진심으로 나누면 마음이 따뜻해져요'
/** A longer title is set smaller: it stands nowhere else, and so must fit. */
const LONG_TITLE = 50

/** The paper of one page. It is white in both themes, so what stands directly on it takes the light palette. */
export function Page({ index, size, children }: { index: number; size: PageSize; children: ReactNode }) {
  // Only the text page takes the theme's colour.
  const isOnDark = useThemeMode() === 'dark' && index === MIDDLE_PAGE
  // A fold edge is drawn only where another page adjoins: right on the first, both on the middle,
  // left on the last. The seeds are 1 and 2 for right edges and 12 and 13 for left ones, so no two
  // edges share a seed.
  return (
    <View style={[styles.page, size, index === TITLE_PAGE && styles.first, index === LAST_PAGE && styles.last]}>
      {children}
      {index !== LAST_PAGE && <FoldEdge side="right" h={size.height} seed={index + 1} />}
      {index !== TITLE_PAGE && <FoldEdge side="left" h={size.height} seed={index + 11} isOnDark={isOnDark} />}
    </View>
  )
}

/** Takes the taps on a page, without hiding what is on it from a screen reader. */
export const TapArea = (props: PressableProps) => <Pressable accessible={false} tabIndex={-1} {...props} />

/**
 * A face gets the whole card's data and picks its part. onTap is meant for the page as a whole,
 * not for a single thing on it.
 */
type PageProps = { d: CardStageData; onTap: () => void }

/**
 * The whole page is one button, whose label replaces its contents for a screen reader: the title
 * is read, the brand lines are not. isOpen only sets whether the bottle is active.
 */
export function TitleFace({ d, onTap, isOpen }: PageProps & { isOpen: boolean }) {
  const title = shownTitle(d.title)
  // The length is in UTF-16 units, so many emoji count as two. A title of 50 keeps the large type
  // and one of 51 gets the smaller; longTitle comes later in the style list and overrides just
  // size and line height.
  const isLong = title.length > LONG_TITLE
  return (
    <Pressable role="button" aria-label={`${title}, 카드 닫기`} onPress={onTap} style={styles.titlePage}>
      <Text style={[styles.title, isLong && styles.longTitle, BETWEEN_WORDS, isVeluCard(d.event) && VELU_CARD_FONT]}>
        {title}
      </Text>
      <View style={styles.brand}>
        <AnimatedVeluBottle width={vs(31)} active={isOpen} innerWhite />
        <Text style={[styles.brandLines, BETWEEN_WORDS]}>{BRAND_LINES}</Text>
      </View>
    </Pressable>
  )
}

/** The narration video, how far it is made, or a picture where it would play. */
export function NarrationFace({ d, onTap, isCovered }: PageProps & { isCovered: boolean }) {
  // A finished or running narration comes before the poster, so a card with both narrationBusy and
  // narrationPoster shows the tile. The poster is drawn when there is neither a video nor one
  // being made, with a dark layer over it to keep the white words legible.
  return (
    <TapArea onPress={onTap} style={styles.posterPage}>
      {d.narrationUrl || d.narrationBusy ? (
        <NarrationTile shown={d} isCovered={isCovered} />
      ) : (
        <View style={styles.poster}>
          <RetryImage uri={d.narrationPoster} style={StyleSheet.absoluteFill} />
          <View style={styles.dim}>
            <Text style={styles.onDark}>낭독영상을 만들면 여기서 재생돼요</Text>
          </View>
        </View>
      )}
    </TapArea>
  )
}

export function PhotoFace({ d, onTap }: PageProps) {
  // The tap area grows to the page's height even with few photos, so the paper below them still
  // takes taps. Without onPhotoPress a tap on a photo does what a tap on the page does.
  return (
    <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} contentContainerStyle={styles.grow}>
      <TapArea onPress={onTap} style={styles.photoPage}>
        <PhotoGrid photos={d.photos} onPress={d.onPhotoPress ?? onTap} />
      </TapArea>
    </ScrollView>
  )
}

export function MessageFace({ d: { event, bg, art, lines, seed }, onTap, width }: PageProps & { width: number }) {
  // The page's background is looked up with the same event and bg that the face below receives.
  // Changing one without the other would let the paper and the drawing on it differ.
  return (
    <TapArea onPress={onTap} style={[styles.messagePage, { backgroundColor: cardEventView(event, bg).bg }]}>
      <CardMessageFace event={event} bg={bg} art={art} lines={lines} seed={seed} w={width} />
    </TapArea>
  )
}

/**
 * The press gives no haptic of its own, since flip in useSpread already gives one and the two
 * would be felt together.
 */
export function TurnButton({ label, onPress }: { label: string; onPress: () => void }) {
  const outline = darkOutlineOf(useColors())
  return (
    <PressCard haptic={false} onPress={onPress} style={[styles.pill, outline]}>
      <Text style={styles.onDark}>{label}</Text>
    </PressCard>
  )
}

/** Tells, on a sample card, when a page looks like this. */
export function PreviewHint({ text }: { text: string }) {
  // The hint lies over the page but has pointerEvents set to none, so a tap on it reaches whatever
  // is beneath.
  return (
    <View style={styles.hint}>
      <Text style={styles.onDark}>{text}</Text>
    </View>
  )
}

/**
 * On the title page the title may shrink and is clipped, so a very long one gives way and the
 * brand stays at the bottom. photoPage grows without the zero basis that flex: 1 brings, which
 * lets a tall grid exceed the page and scroll.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.card, overflow: 'hidden' },
  first: { borderTopLeftRadius: 2, borderBottomLeftRadius: 2 },
  last: { borderTopRightRadius: 2, borderBottomRightRadius: 2 },
  grow: { flexGrow: 1 },
  titlePage: { flex: 1, justifyContent: 'space-between', gap: vs(16), padding: vs(24), paddingTop: vs(36) },
  title: {
    flexShrink: 1,
    overflow: 'hidden',
    fontFamily: fonts.letter,
    fontSize: fv(32),
    lineHeight: fv(44),
    letterSpacing: -1,
    color: colors.soil[900],
  },
  longTitle: { fontSize: fv(24), lineHeight: fv(33) },
  brand: { alignItems: 'flex-start', gap: vs(10), pointerEvents: 'none' },
  brandLines: { fontSize: 0.85 * fv(14), lineHeight: fv(19), color: colors.soil[500] },
  posterPage: { flex: 1, padding: vs(20) },
  poster: { aspectRatio: 1, borderRadius: 10, overflow: 'hidden', backgroundColor: colors.soil[100] },
  dim: { flex: 1, justifyContent: 'flex-end', padding: vs(18), backgroundColor: 'rgba(24,28,32,0.38)' },
  onDark: { fontSize: fvf(14.4), lineHeight: fv(20), fontWeight: 600, color: '#FFFFFF', textAlign: 'center' },
  photoPage: { flexGrow: 1, padding: vs(20) },
  messagePage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pill: {
    position: 'absolute',
    bottom: vs(20),
    alignSelf: 'center',
    zIndex: 11,
    paddingVertical: vs(11),
    paddingHorizontal: vs(22),
    borderRadius: radius.full,
    backgroundColor: colors.soil[900],
  },
  hint: {
    position: 'absolute',
    top: vs(18),
    alignSelf: 'center',
    paddingVertical: vs(9),
    paddingHorizontal: vs(14),
    borderRadius: radius.md,
    backgroundColor: 'rgba(24,28,32,0.58)',
    pointerEvents: 'none',
  },
})
