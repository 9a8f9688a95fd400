/*
 * Holds the two states of the handwriting screen: an introduction for a user without a saved hand,
 * and the cards for one that exists. The saved hand is previewed, switched on or off for letters,
 * rewritten or deleted. Switching and deleting go through account mutations and report failures in
 * a notice, while starting and rewriting are left to the parent's callbacks. Whether the hand is
 * on is read from the auth store, not kept here.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import type { GlyphSet } from '@/formats/glyphSet'
import { useDeleteHandwriting, useSetHandwritingOn } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { HandwritingText } from './HandwritingText'

const HANDWRITING_PREVIEW_TEXT = '안녕하세요, 사랑하는 사람에게\n오늘도 건강하고 행복하세요!'
/**
 * Both the visible title and the switch's accessible name, so that the two can't drift apart.
 */
const SEND_IN_HAND = '편지를 내 필체로 보내기'
/**
 * Each line is also its own React key, so no two may be the same.
 */
const HOW_TO = [
  '1. 자음 14개와 모음 10개를 한 칸씩 써요',
  '2. 숫자·문장부호는 쓰고 싶을 때만 써요',
  '3. 저장하면 모든 글자가 내 글씨로 조합돼요',
]

/**
 * Without a label the card starts straight with its children.
 */
function Card({ label, children }: { label?: string; children: ReactNode }) {
  const { card, stone } = useColors()
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      {label && <Text style={[styles.label, { color: stone[500] }]}>{label}</Text>}
      {children}
    </View>
  )
}

/** For a user who hasn't written out their hand yet. */
export function HandIntro({ onStart }: { onStart: () => void }) {
  const { soil, stone } = useColors()
  return (
    <>
      <Card label="이렇게 만들어요">
        {HOW_TO.map(line => (
          <Text key={line} style={[styles.howTo, { color: soil[900] }]}>
            {line}
          </Text>
        ))}
        <Text style={[styles.note, { color: stone[500] }]}>
          5분 정도 걸려요. 칸 안에 크게, 평소 쓰던 대로 써 주세요.
        </Text>
      </Card>
      <PrimaryButton bounce onPress={onStart}>
        내 필체 만들기
      </PrimaryButton>
    </>
  )
}

/** The saved hand, and what can be done with it. */
export function SavedHand({ handwriting, onRewrite }: { handwriting: GlyphSet; onRewrite: () => void }) {
  const { soil, stone } = useColors()
  // The switch follows the stored user and has no state of its own, so it shows a change only once
  // the store has it. No user, or a user without the flag, reads as off.
  const isOn = useAuthStore(({ user }) => !!user?.handwritingOn)
  // While a change is pending the switch is disabled, so two requests can't overtake each other
  // from here.
  const switching = useSetHandwritingOn()
  // Callbacks handed to mutate are dropped when the component unmounts, but the promise of
  // mutateAsync settles regardless. That is why remove chains its toasts on the promise. Its
  // second handler also takes the rejection, which would otherwise go unhandled.
  const deletion = useDeleteHandwriting()
  // These cards are gone once the hand is: the toast mustn't depend on them.
  const remove = () =>
    deletion.mutateAsync().then(
      () => showToast('내 필체를 지웠어요'),
      () => showTryLater('지우지 못했어요'),
    )
  // Nothing is deleted until the destructive choice is pressed; cancelling has no handler. The
  // link that opens this question is disabled while a deletion runs.
  const askToRemove = () =>
    sheetAlert('내 필체를 지울까요?', '이미 보낸 편지도 평소 글씨체로 보여요.', [
      { text: '취소', style: 'cancel' },
      { text: '지우기', style: 'destructive', onPress: remove },
    ])

  return (
    <>
      <Card label="미리보기">
        <HandwritingText text={HANDWRITING_PREVIEW_TEXT} handwriting={handwriting} color={soil[800]} seed="preview" />
      </Card>
      <Card>
        <View style={styles.row}>
          <View style={styles.texts}>
            <Text style={[styles.title, { color: soil[900] }]}>{SEND_IN_HAND}</Text>
            <Text style={[styles.note, { color: stone[500] }]}>
              끄면 평소 글씨체로 보여요. 받는 분 화면에도 같이 적용돼요.
            </Text>
          </View>
          <AppSwitch
            aria-label={SEND_IN_HAND}
            value={isOn}
            disabled={switching.isPending}
            onValueChange={on => switching.mutate(on, { onError: () => showTryLater('바꾸지 못했어요') })}
          />
        </View>
      </Card>
      <PrimaryButton bounce onPress={onRewrite}>
        다시 쓰기
      </PrimaryButton>
      <UnderlineButton color={stone[500]} disabled={deletion.isPending} onPress={askToRemove} style={styles.remove}>
        내 필체 지우기
      </UnderlineButton>
    </>
  )
}

const styles = StyleSheet.create({
  card: { gap: pv(10), marginBottom: pv(14), padding: vs(20), borderRadius: radius.lg },
  label: { fontSize: 13, fontWeight: 600 },
  howTo: { fontSize: 16, lineHeight: 23 },
  note: { fontSize: 14, lineHeight: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(16) },
  texts: { flex: 1, gap: 4 },
  title: { fontSize: 17, fontWeight: 600 },
  remove: { alignSelf: 'center', marginTop: pv(24) },
})
