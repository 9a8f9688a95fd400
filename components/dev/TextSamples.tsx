/*
 * Lays out the text components with fixed Korean sample texts, from plain weights to scrolling
 * lines, rolling numbers and empty or error states. Most of it is static. The number samples are
 * driven by two counters: one steps through AMOUNTS, the other asks for a new roll of the same
 * number.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { NoteRows } from '@/components/kit/fields/NoteRows'
import { FadeUpText } from '@/components/kit/motion/FadeUp'
import { vs } from '@/components/kit/scale'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { DigitTightText } from '@/components/kit/text/DigitTightText'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { fonts, letterText, radius, useColors } from '@/components/kit/theme'
import { Sample } from './Sample'

/**
 * Serves as a wrapping letter body and as the scrolling line, so it has to stay too long for one
 * row of the card.
 */
const LONG = '오늘은 비가 왔어요. 창밖을 보다가 네 생각이 나서 오랜만에 편지를 써요'
/**
 * The order matters, as each step tries another change: 1234 to 1235 moves one digit, 1235 to 999
 * drops a digit, and 999 to 1000 adds one while changing the rest. Zero and a negative number
 * close the round.
 */
const AMOUNTS = [1234, 1235, 999, 1000, 0, -50]

export function TextSamples() {
  const colors = useColors()
  const [note, setNote] = useState('')
  const [turn, setTurn] = useState(0)
  // Passed as spinKey to both odometers, so it can change while the amount stays the same.
  const [spins, setSpins] = useState(0)
  // Made during render because the colour comes from a hook, which the static styles below cannot
  // read.
  const ink = { color: colors.soil[900] }
  // The counter only grows and the remainder wraps it: turn 5 gives -50, and turn 6 gives 1234
  // again. The index stays between 0 and 5, so the fallback is there for type checking alone.
  const amount = AMOUNTS[turn % AMOUNTS.length] ?? 0
  // The postcard context wraps a single line, so the other texts keep their usual wording. The two
  // marquees differ in length: one overflows its card, while the short one uses shrinkWhenFits to
  // let its neighbour sit right beside it. Both odometers and the fading line take the same
  // amount, so one press changes all three. NoteRows accepts plain strings and objects in the same
  // list, and ErrorState appears with and without an action.
  return (
    <>
      <Sample name="Text">
        {([400, 500, 600, 700] as const).map(weight => (
          <Text key={weight} style={[styles.line, ink, { fontWeight: weight }]}>
            편지를 남기는 마음 {weight}
          </Text>
        ))}
        <Text style={[styles.line, ink]}>💌 그림 글자도 잘리지 않아요 🌿</Text>
        <Text style={letterText(colors).title}>사랑하는 민준에게</Text>
        <Text style={letterText(colors).body}>{LONG}</Text>
        <PostcardWordContext value={true}>
          <Text style={[styles.line, ink]}>편지함에서 편지지를 골라 음악 편지를 보내요</Text>
        </PostcardWordContext>
      </Sample>
      <Sample name="TextInput">
        <TextInput
          value={note}
          onChangeText={setNote}
          placeholder="기억할 한 가지"
          style={[styles.field, ink, { backgroundColor: colors.card }]}
        />
      </Sample>
      <Sample name="MarqueeText">
        <View style={[styles.card, { backgroundColor: colors.card }]}>
          <MarqueeText style={[styles.line, ink]} fadeColor={colors.card} startDelay={1000}>
            {LONG}
          </MarqueeText>
        </View>
        <View style={[styles.card, { backgroundColor: colors.card }]}>
          <MarqueeText style={[styles.line, ink]} shrinkWhenFits>
            짧은 글
          </MarqueeText>
          <Text style={[styles.line, { color: colors.stone[400] }]}>바로 옆</Text>
        </View>
      </Sample>
      <Sample name="OdometerText, FadeUpText, DigitTightText">
        <View style={styles.row}>
          <OdometerText value={amount} style={[styles.amount, ink]} fade={colors.soil[25]} spinKey={spins} />
          <Text style={[styles.amount, ink]}>ml</Text>
        </View>
        <OdometerText value={amount} style={[styles.letterAmount, ink]} spinKey={spins} />
        <FadeUpText style={[styles.line, ink]}>{`${amount}ml가 모였어요`}</FadeUpText>
        <DigitTightText text="2026년 12월 26일" style={letterText(colors).title} />
        <View style={styles.row}>
          <UnderlineButton onPress={() => setTurn(turn + 1)}>다음 수</UnderlineButton>
          <UnderlineButton onPress={() => setSpins(spins + 1)}>다시 굴리기</UnderlineButton>
        </View>
      </Sample>
      <Sample name="NoteRows">
        <View style={[styles.notes, { backgroundColor: colors.card }]}>
          <NoteRows
            title="이 선택에 담긴 것"
            rows={[
              '편지는 정한 날에 그대로 도착해요',
              { t: '받는 사람이 앱을 쓰지 않아도 문자로 열어 볼 수 있어요. 긴 설명은 다음 줄로 이어져요' },
              { t: '사진의 위치 정보는 담기지 않아요', minus: true },
            ]}
          />
          <NoteRows rows={['제목이 없는 상자']} />
        </View>
      </Sample>
      <Sample name="EmptyHero">
        <EmptyHero headline="아직은..." sub={'편지가 오면\n이 자리에 차곡차곡 쌓여요'} />
        <EmptyHero large headline="머지않아..." />
      </Sample>
      <Sample name="ErrorState">
        <View style={styles.error}>
          <ErrorState message={'편지를\n펼치지 못했어요'} sub="인터넷 연결을 확인해 주세요" onAction={() => {}} />
        </View>
        <View style={styles.error}>
          <ErrorState message={'잠시\n길을 잃었어요'} messageScale={0.6} />
        </View>
      </Sample>
    </>
  )
}

/**
 * The card is a row so that a marquee and a neighbouring text share one line. The error box has a
 * fixed height, which gives each ErrorState a bounded space inside the long page.
 */
const styles = StyleSheet.create({
  line: { fontSize: 18, lineHeight: 26 },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  notes: { padding: vs(14), borderRadius: radius.lg },
  card: { flexDirection: 'row', gap: vs(8), padding: vs(14), borderRadius: radius.md },
  field: { fontSize: 18, padding: vs(14), borderRadius: radius.md },
  amount: { fontSize: 36, fontWeight: 700 },
  letterAmount: { fontSize: 36, fontFamily: fonts.letter, letterSpacing: -1 },
  error: { height: 300 },
})
