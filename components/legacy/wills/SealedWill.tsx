/*
 * Lays out a sealed will for reading: a stamp beside the recipient's picture, the facts of the
 * sealing, and the letter with its date and signature. The text and the time come from the caller,
 * the writer's name from the signed-in account. Nothing can be edited here.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { darkOutlineOf, fonts, letterText, lightColors, radius, spacing, useColors } from '@/components/kit/theme'
import { NobodyReads } from '@/components/legacy/room/NobodyReads'
import type { Named } from '@/domain/legacy/trustedPeople'
import { ownGa, withCasualEge } from '@/domain/people/names'
import { formatFullDateTime, formatWrittenAt } from '@/domain/time/dateTexts'
import { recipientAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { SealLine } from './SealLine'

/**
 * `sealedAt` is shown twice, as the time of the sealing and as the date under the letter.
 * `onClose` goes to the notice about readers, which gets it as its way to leave.
 */
type Props = { person: Named; text: string; sealedAt: string; onClose: () => void }

/** A will as the letter that it has become, with the time of its sealing. */
export function SealedWill({ person, text, sealedAt, onClose }: Props) {
  const colors = useColors()
  const { title, body } = letterText(colors)
  // Empty when there is no user or name; the signature then falls back to "나".
  const writer = useAuthStore(({ user }) => user?.name ?? '')
  // The stamp grows with the font scale, so enlarged text still fits in the circle. At a scale of
  // 1.3, 66 becomes 85.8 and is rounded to 86.
  const stampSide = Math.round(66 * useEffectiveFontScale())
  // One element used in three places, which React allows because an element is only a description.
  const rule = <View style={[styles.rule, { backgroundColor: colors.hairlineStrong }]} />
  return (
    <ScrollView tabIndex={0} contentContainerStyle={styles.page}>
      <View style={styles.head}>
        <View style={[styles.stamp, darkOutlineOf(colors), { width: stampSide, height: stampSide }]}>
          <Text style={styles.stampText}>봉인</Text>
        </View>
        <RetryImage uri={recipientAvatar(person)} style={styles.avatar} />
      </View>
      <Text role="heading" style={[title, styles.centered]}>
        {`${withCasualEge(person)}\n남기는 마지막 한마디`}
      </Text>
      {rule}
      <View style={styles.facts}>
        <SealLine chip="봉인" isDone>
          {formatFullDateTime(sealedAt)}
        </SealLine>
        <SealLine chip="확인" isDone>{`본인인증 ${writer} · 타임스탬프`}</SealLine>
      </View>
      <NobodyReads group="willReaders" leave={onClose} />
      <View style={[styles.letter, { backgroundColor: colors.card }]}>
        <Text style={title}>미처 다 하지 못한 말</Text>
        {rule}
        <Text style={body}>{text}</Text>
        {rule}
        <Text style={[body, styles.signature]}>{`${formatWrittenAt(sealedAt)}에\n${ownGa(writer || '나')}`}</Text>
      </View>
      <Text style={[styles.note, styles.centered, { color: colors.stone[500] }]}>
        {'봉인한 뒤에는 고칠 수 없어요\n내용을 바꾸려면 봉인을 해제해 주세요'}
      </Text>
    </ScrollView>
  )
}

/**
 * The stamp takes its colours from the light palette in either theme, so it stays a dark disc with
 * white writing.
 */
const styles = StyleSheet.create({
  page: { gap: pv(20), paddingHorizontal: spacing.lg, paddingTop: pv(8), paddingBottom: pv(20) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(12) },
  stamp: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: lightColors.soil[900],
  },
  stampText: { fontFamily: fonts.letter, fontSize: 20, color: lightColors.white },
  avatar: { width: vs(52), height: vs(52), borderRadius: radius.full },
  centered: { textAlign: 'center' },
  rule: { height: StyleSheet.hairlineWidth },
  facts: { gap: pv(10) },
  letter: { gap: pv(20), padding: vs(24), borderRadius: radius.xl },
  signature: { fontSize: 17, lineHeight: 28, textAlign: 'right' },
  note: { fontSize: 14, lineHeight: 21 },
})
