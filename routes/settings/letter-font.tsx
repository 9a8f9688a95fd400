/*
 * Lets the user browse the letter fonts one group at a time and gives each font a card to act on
 * it. The font selected in the letter font store fills the status line and decides which group is
 * open at first; from then on the chips alone change the group. The preview faces and the font
 * actions are obtained once here and passed down, so the cards share them. The header reports its
 * height, which becomes the top padding of the list beneath it.
 */
import { useFonts } from 'expo-font'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { MailFilterChip, useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { RiseIn } from '@/components/kit/motion/RiseIn'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { fv, pv, vs } from '@/components/kit/scale'
import { BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { FontCard } from '@/components/letters/fonts/FontCard'
import { PREVIEW_FACES } from '@/components/letters/fonts/previewFaces'
import { useFontActions } from '@/components/letters/fonts/useFontActions'
import { LETTER_FONT_GROUPS, LETTER_FONTS, letterFontById } from '@/data/letterFonts'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { useLetterFontStore } from '@/stores/letters/letterFont'

const NOTE =
  '내가 보는 편지에서만 이 서체로 보여요. 받는 사람이 보는 편지는 그대로예요. 서체는 이 폰에만 저장돼서 폰을 바꾸면 다시 받아야 하고, 서체에 없는 드문 글자는 기본 글씨로 대신 보여요. 모든 서체는 SIL OFL 1.1 라이선스예요.'

/** The faces in which letters can be read on this phone. One is chosen on a letter that it is tried on. */
export default function LetterFontSettings() {
  const { soil, stone } = useColors()
  const chips = useMailChipStyles()
  // The height is state so that the list's padding and the topEdge of the cards follow the header
  // when it reports a new one through onHeight.
  const [headerHeight, setHeaderHeight] = useBlurHeaderH()
  const user = useAuthStore(store => store.user)
  // The lookup runs inside the selector, so the screen renders again when the font found is a
  // different one. It has to return the same object for the same id, because a fresh object on
  // each call would count as a change.
  const selected = useLetterFontStore(store => letterFontById(store.selected))
  // Read on the first render only. Selecting a font of another group later changes the status line
  // but leaves the open group where it is.
  const [group, setGroup] = useState(selected.group)
  // This stays false while the faces load and also when loading fails, so a card must be able to
  // do without them.
  const [hasPreview] = useFonts(PREVIEW_FACES)
  const actions = useFontActions()

  // Cards are keyed by font id, so choosing another group mounts that group's cards afresh and
  // their entrance plays with playKey still at 0. The index starts at 1, so the first card of a
  // group has index 1 and the third has index 3.
  return (
    <View style={styles.screen}>
      <BlurTitleHeader onHeight={setHeaderHeight}>
        <View style={styles.head}>
          <NavBack label="나" onPress={() => backOr('/(tabs)/settings')} />
          <Text role="heading" style={[styles.title, { color: soil[900] }]}>
            내 서체
          </Text>
        </View>
      </BlurTitleHeader>
      <ScrollView contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}>
        <View style={styles.status}>
          <RetryImage uri={meAvatar(user)} style={styles.avatar} />
          <Text style={[styles.statusText, { color: soil[800] }]}>{`${selected.name} 폰트를 쓰고 있어요`}</Text>
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={chips.filterScroll}>
          <View role="radiogroup" aria-label="서체 종류" collapsable={false} style={chips.filterRowInner}>
            {LETTER_FONT_GROUPS.map(name => (
              <MailFilterChip
                key={name}
                s={chips}
                chipLabel={name}
                count={0}
                active={name === group}
                onPress={() => setGroup(name)}
              />
            ))}
          </View>
        </ScrollView>
        <View style={styles.cards}>
          {LETTER_FONTS.filter(font => font.group === group).map((font, place) => (
            <RiseIn key={font.id} index={place + 1} playKey={0} topEdge={headerHeight}>
              <FontCard font={font} hasPreview={hasPreview} actions={actions} />
            </RiseIn>
          ))}
        </View>
        <Text style={[styles.note, { color: stone[500] }]}>{NOTE}</Text>
        <CopyrightFooter underNav />
      </ScrollView>
    </View>
  )
}

/**
 * The avatar is a circle because its radius is half its side, 18 of 36 before scaling; change the
 * two together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { paddingTop: pv(8), paddingBottom: pv(12), paddingHorizontal: spacing.xl, gap: pv(16) },
  title: { fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
  content: { paddingHorizontal: spacing.xl },
  status: { flexDirection: 'row', alignItems: 'center', gap: vs(10), marginTop: pv(8), marginBottom: pv(20) },
  avatar: { width: vs(36), height: vs(36), borderRadius: vs(18) },
  statusText: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
  cards: { gap: vs(12), marginTop: pv(16) },
  note: { marginTop: pv(24), marginHorizontal: vs(4), fontSize: 13, lineHeight: 20 },
})
