/*
 * Offers the papers in a carousel and saves the focused one as the default. Two values matter: the
 * current paper, which comes from the hook, and the focused one, which is merely looked at until
 * the button saves it. The focused paper can also be tried on the latest letter without saving it.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { fv, pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { OnceUserKnown } from '@/components/kit/states/OnceUserKnown'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { PaperCarousel } from '@/components/paper/PaperCarousel'
import { useDefaultPaper } from '@/components/paper/useDefaultPaper'
import { useOpenLatestLetter } from '@/components/paper/useOpenLatestLetter'
import { paperChoiceLabel } from '@/domain/paper/papers'

/** Where the user chooses the paper on which new letters begin. */
export default function StationeryPicker() {
  const { soil, stone, hairline } = useColors()
  const { bottom } = useSafeAreaInsets()
  const { current, save, isSaving } = useDefaultPaper()
  const openLatestLetter = useOpenLatestLetter()
  // A paper that is saved, here or on a letter, comes to the front and into the middle.
  const [{ first, focused }, setRow] = useState({ first: current, focused: current })
  // Setting state during render makes React start over before it draws the children, so no frame
  // shows the old order. The condition ends the loop. With current A and focused B, saving B makes
  // current B while first is still A; both are then set to B, and the test no longer holds.
  if (first !== current) setRow({ first: current, focused: current })

  // The button is off while a save runs and when the focused paper is already the current one, so
  // there is no saving without a change. Moving the focus keeps first equal to current, so it
  // doesn't set off the reset above. The footer adds 12 to the bottom inset: an inset of 34 gives
  // 46, and without an inset 12 remain.
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <NavBack label="나" />
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          내 편지지
        </Text>
      </View>
      <OnceUserKnown failure={'편지지를\n불러오지 못했어요'}>
        <ScrollView contentContainerStyle={styles.middle}>
          <PaperCarousel
            current={current}
            focused={focused}
            onFocus={id => setRow({ first: current, focused: id })}
            onTry={() => openLatestLetter({ paper: focused })}
          />
          <Text style={[styles.hint, { color: stone[500] }]}>편지지를 눌러보면 내 편지에 대어 미리 볼 수 있어요</Text>
        </ScrollView>
        <View style={[styles.footer, { borderColor: hairline, paddingBottom: bottom + 12 }]}>
          <PrimaryButton disabled={isSaving || focused === current} loading={isSaving} onPress={() => save(focused)}>
            {paperChoiceLabel(current, focused)}
          </PrimaryButton>
        </View>
      </OnceUserKnown>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { paddingTop: pv(8), paddingHorizontal: spacing.xl, gap: pv(16) },
  title: { fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
  middle: { flexGrow: 1, justifyContent: 'center', paddingBottom: pv(16) },
  hint: { paddingHorizontal: spacing.lg, fontSize: 14, textAlign: 'center' },
  footer: { borderTopWidth: 1, paddingTop: 12, paddingHorizontal: spacing.lg },
})
