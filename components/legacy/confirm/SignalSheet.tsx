/*
 * Fills a bottom sheet with the explanation of one signal, either the guardians or the evidence.
 * The topic picks a function that returns title, lines, button text and perhaps a route, and the
 * sheet draws that result without knowing which case it is; the evidence picture is the one
 * exception. The button goes through useSheetChoice, whose onClosed must reach the same
 * BottomSheet as its choose. If the explanation has no route, the button's own action does
 * nothing.
 */
import { type Href, router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { CheckLines } from '@/components/legacy/room/CheckLines'
import { withNimGa } from '@/domain/people/names'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { toAbsolute } from '@/services/media/mediaPaths'
import { useAliveReal } from '@/stores/account/auth'
import { timeLabel } from './triggerTexts'

/**
 * The alive signal has no explanation here, so a caller must deal with that key before opening the
 * sheet.
 */
export type SignalTopic = 'guardian' | 'evidence'
type Explanation = { title: string; lines: string[]; button: string; next?: Href }

const aboutGuardians = (hasGuardians: boolean): Explanation => ({
  title: '확인인은 이런 일을 해요',
  lines: [
    '안부 확인에 응답이 없으면, 확인인에게 문자로 사망 여부를 물어요.',
    '확인인이 사망을 승인하면 하나의 신호로 쌓여요. 신호가 둘 이상 모여야 편지가 열려요.',
    '확인인은 사망진단서 같은 서류를 함께 낼 수 있어요.',
    '여러 분을 지정해 두면 한 분과 연락이 닿지 않아도 확인할 수 있어요. 그중 한 분의 승인이면 충분해요.',
  ],
  button: hasGuardians ? '확인인 바꾸러 가기' : '확인인 지정하러 가기',
  next: '/legacy/disclosure',
})

/**
 * Three cases, in this order: no evidence or no status yet, evidence after the release, and
 * evidence that can still be answered. Only the last leads to a route.
 */
function aboutEvidence(status: TriggerStatus | undefined): Explanation {
  if (!status?.deathEvidenceUrl) {
    const lines = [
      '확인인이 사망을 확인할 때 사망진단서 사진을 함께 낼 수 있어요.',
      '증빙이 있으면 최종 발송 전 유예 기간이 절반으로 줄어요.',
      '사망신고는 공식 조회가 어려워, 서류로 신뢰도를 높여요.',
      '평소에는 비어 있는 게 정상이에요.',
    ]
    return { title: '증빙은 이런 때 쓰여요', lines, button: '확인했어요' }
  }
  const title = '확인인이 증빙을 제출했어요'
  // With the seal open there is nothing left to take back, so neither the lines nor the way to the
  // answer page are offered.
  if (status.state === 'released') return { title, lines: [], button: '확인했어요' }
  const lines = ['이 증빙으로 최종 유예 기간이 절반으로 줄어요.', '본인이 맞다면 지금 응답해서 되돌릴 수 있어요.']
  return { title, lines, button: '저는 잘 지내요', next: '/trigger/alive' }
}

function Evidence({ status }: { status: TriggerStatus }) {
  const { soil, stone } = useColors()
  const { deathEvidenceUrl, deathEvidenceGuardianName, deathEvidenceUploadedAt } = status
  if (!deathEvidenceUrl) return null
  // The name falls back to the general word when it is missing or empty. An unusable time gives an
  // empty label, which the filter below drops, so no separator is left hanging.
  const origin = [`${withNimGa(deathEvidenceGuardianName || '확인인')} 제출`, timeLabel(deathEvidenceUploadedAt)]
  return (
    <>
      <RetryImage
        uri={toAbsolute(deathEvidenceUrl)}
        alt="증빙 서류"
        resizeMode="contain"
        style={[styles.picture, { backgroundColor: soil[25] }]}
      />
      <Text style={[styles.origin, { color: stone[500] }]}>{origin.filter(Boolean).join(' · ')}</Text>
    </>
  )
}

type Props = { visible: boolean; topic: SignalTopic; status?: TriggerStatus; onClose: () => void }

/** Explains a signal, and leads on to what the user can do about it. */
export function SignalSheet({ visible, topic, status, onClose }: Props) {
  const hasGuardians = useAliveReal()
  const { choose, onClosed } = useSheetChoice(onClose)
  const { title, lines, button, next } = topic === 'guardian' ? aboutGuardians(hasGuardians) : aboutEvidence(status)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      {topic === 'evidence' && status && <Evidence status={status} />}
      <CheckLines lines={lines} />
      <BottomSheetButton onPress={choose(() => next && router.push(next))}>{button}</BottomSheetButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  picture: { height: 200, borderRadius: radius.md },
  origin: { marginTop: pv(8), marginBottom: pv(20), fontSize: 13, textAlign: 'center' },
})
