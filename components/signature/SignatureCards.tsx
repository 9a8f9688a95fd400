/*
 * Draws two cards about the user's signature: one to press when a signature is to be drawn, and
 * one that shows a given signature under a dated closing line, as in a letter. Neither loads nor
 * stores anything; the press handler and the signature come from the caller.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { SignatureView } from '@/components/media/SignatureView'
import { formatWrittenAt } from '@/domain/time/dateTexts'
import type { Signature } from '@/formats/signature'

/** Invites the user to draw a signature. */
export function NewSignatureCard({ onPress }: { onPress: () => void }) {
  const { card, soil, stone } = useColors()
  // The invitation is a string in braces because of its line break: in bare JSX text, `\n` would
  // be drawn as a backslash and an n.
  return (
    <PressCard onPress={onPress} style={[styles.entry, { backgroundColor: card }]}>
      <Text style={[styles.invitation, { color: stone[500] }]}>{'편지 맨 아래, 이름 밑에\n나만의 서명이 찍혀요'}</Text>
      <View style={styles.add}>
        <PlusIcon size={32} color={soil[900]} />
        <Text style={[styles.word, { color: soil[900] }]}>서명</Text>
      </View>
    </PressCard>
  )
}

/** A signature as it stands at the foot of a letter written now. */
export function SignaturePreview({ signature }: { signature: Signature }) {
  const { card, soil, stone } = useColors()
  // The initializer runs on the first render alone, so the date line stays the same however often
  // the card is drawn again, even past midnight. A card mounted anew takes the time anew.
  const [now] = useState(() => new Date().toISOString())
  // The closing line breaks after the date, so the writer's word stands by itself right above the
  // signature. The signature gets neither height nor colour here and so takes the defaults of
  // `SignatureView`, unlike the archive, which sets both.
  return (
    <View>
      <Text style={[styles.label, { color: stone[500] }]}>지금 등록된 서명 미리보기</Text>
      <View style={[styles.foot, { backgroundColor: card }]}>
        <DigitTightText text={`${formatWrittenAt(now)}에\n내가`} style={[styles.signLine, { color: soil[700] }]} />
        <SignatureView signature={signature} />
      </View>
    </View>
  )
}

/**
 * `entry` has a fixed height and centres what it holds, while `foot` has none and grows with the
 * signature. `foot` aligns its children to the right and `signLine` its text, and both are needed:
 * the first places the text box, the second the shorter line within it.
 */
const styles = StyleSheet.create({
  entry: { height: 240, alignItems: 'center', justifyContent: 'center', gap: pv(24), borderRadius: radius.lg },
  invitation: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
  add: { flexDirection: 'row', alignItems: 'center', gap: vs(4) },
  word: { fontFamily: fonts.letter, fontSize: 32, lineHeight: 44 },
  label: { marginBottom: pv(10), fontSize: 14, fontWeight: 600 },
  foot: {
    alignItems: 'flex-end',
    gap: vs(10),
    paddingVertical: pv(22),
    paddingHorizontal: 32,
    borderRadius: radius.lg,
  },
  signLine: { fontFamily: fonts.letter, fontSize: 15, lineHeight: 22, letterSpacing: -1, textAlign: 'right' },
})
