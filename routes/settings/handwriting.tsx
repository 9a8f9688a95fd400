/*
 * Three views share this screen: the wizard for writing, the saved hand, and an introduction for
 * those who have none. Whether a hand exists comes from the auth store, while its glyphs come from
 * a query, so the two can briefly disagree. Saving goes through a mutation whose success closes
 * the wizard.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { HandIntro, SavedHand } from '@/components/handwriting/glyphs/HandCards'
import { Wizard } from '@/components/handwriting/glyphs/Wizard'
import { fv, pv } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { successHaptic } from '@/device/system/haptics'
import type { GlyphSet } from '@/formats/glyphSet'
import { useMyHandwriting, useSaveHandwriting } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

/** Where the user writes out their own hand, and chooses whether letters go out in it. */
export default function HandwritingSettings() {
  const { soil, stone } = useColors()
  const hasHand = useAuthStore(({ user }) => !!user?.hasHandwriting)
  const query = useMyHandwriting()
  const { data, isSuccess, isFetching } = query
  const { mutate, isPending } = useSaveHandwriting()
  const [isWriting, setWriting] = useState(false)
  // Both sources must agree: without the flag, a hand still held by the query is ignored.
  const saved = (hasHand && data?.handwriting) || null

  const save = (set: GlyphSet) =>
    mutate(set, {
      // Only success closes the wizard. After a failure it stays mounted, so what was written
      // isn't lost and can be sent again.
      onSuccess: () => {
        successHaptic()
        showToast('내 필체를 저장했어요')
        setWriting(false)
      },
      onError: () => showTryLater('저장에 실패했어요'),
    })
  // Returns after all hooks have run, as their order must not change between renders. The wizard
  // takes the place of the whole page, header included.
  if (isWriting) return <Wizard initial={saved} saving={isPending} onCancel={() => setWriting(false)} onSave={save} />

  const body = () => {
    if (saved) return <SavedHand handwriting={saved} onRewrite={() => setWriting(true)} />
    // Just after a first save the flag may be set while the query still holds nothing. As long as
    // it is fetching, the screen waits; only a finished fetch without a hand leads to the
    // introduction.
    if (!hasHand || (isSuccess && !isFetching)) return <HandIntro onStart={() => setWriting(true)} />
    return <Awaiting queries={[query]} failure={'필체를\n꺼내지\n못했어요'} size={28} />
  }
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <NavBack label="나" />
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        내 필체
      </Text>
      <Text style={[styles.hint, { color: stone[500] }]}>
        {'자음과 모음을 한 글자씩 써 두면\n편지의 모든 글자가 내 손글씨로 보여요.'}
      </Text>
      <View style={styles.body}>{body()}</View>
      <CopyrightFooter underNav />
    </ScrollView>
  )
}

/**
 * Page and body both grow, so short content still fills the screen and the footer sits at its
 * bottom.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingTop: pv(8), paddingHorizontal: spacing.xl },
  title: { marginTop: pv(16), fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
  hint: { marginTop: pv(12), marginBottom: pv(24), fontSize: 16, lineHeight: 24 },
  body: { flexGrow: 1 },
})
