/*
 * Lets the draft be sealed by a switch and takes a hint for the code. The `seal` prop is the whole
 * state: null is off, an object is on and shows the box. Switching on passes through
 * `askBeforeSealing`, switching off takes effect at once, and both write to the message store, as
 * does every change of the hint.
 */
import { StyleSheet, View } from 'react-native'
import { askBeforeSealing } from '@/components/compose/askBeforeSealing'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { isLight, promptColorOf, radius, useColors } from '@/components/kit/theme'
import { newSealCode } from '@/components/seal/sealing'
import type { DraftSeal } from '@/domain/records/letters/draft'
import type { Message } from '@/domain/records/letters/message'
import { MAX_HINT } from '@/formats/sealEnvelope'
import { useMessageStore } from '@/stores/letters/message'
import { Question, Rule, STEP_MARGIN } from './Question'

/**
 * Holds no text of its own: `hint` comes from the seal and each change leaves through `onHint`.
 * The text is cut to `MAX_HINT` besides the field's own `maxLength`, so nothing longer gets out of
 * this box.
 */
function SealBox({ hint, onHint }: { hint: string; onHint: (hint: string) => void }) {
  const colors = useColors()
  return (
    <View style={[styles.box, { backgroundColor: colors.card }]}>
      <Text style={[styles.note, { color: colors.soil[700] }]}>
        벨루 서버도 읽을 수 없는 편지가 돼요. 받는 분은{' '}
        <Text style={{ fontWeight: 600, color: colors.soil[900] }}>봉인 코드</Text>를 입력해야 열 수 있고, 저장하면
        코드를 알려 드려요. 코드를 잃어버리면 아무도 열 수 없어요.{'\n'}사진·영상·목소리 첨부와 AI 낭독 영상은 쓸 수
        없어요.
      </Text>
      <TextInput
        aria-label="봉인 코드 힌트"
        placeholder="코드를 떠올릴 힌트 (선택)"
        placeholderTextColor={promptColorOf(colors)}
        value={hint}
        onChangeText={text => onHint(text.slice(0, MAX_HINT))}
        maxLength={MAX_HINT}
        returnKeyType="done"
        style={[styles.hint, { backgroundColor: colors.soil[25], color: colors.soil[900] }]}
      />
      <Text style={[styles.warning, { color: colors.stone[500] }]}>
        힌트는 서버에도 그대로 보여요. 코드 자체는 적지 마세요.
      </Text>
    </View>
  )
}

/** Whether a video or a song has been made of the letter, or is being made: both hold its words. */
const hasVideoOrSong = (stored?: Message) =>
  [stored?.narrationStatus, stored?.musicStatus].some(status => status === 'done' || status === 'pending')

/** The switch that seals the draft, and what a sealed one needs to be told and given. */
export function SealRow({ seal, stored }: { seal: DraftSeal | null; stored?: Message }) {
  const colors = useColors()
  const { sage, soil, white } = colors
  const setSeal = useMessageStore(store => store.setDraftSeal)
  const toggleSeal = (isOn: boolean) => {
    // Drops the code and the hint together with the seal; sealing again later begins with a new
    // code and an empty hint.
    if (!isOn) return setSeal(null)
    // The code is made inside the callback, so there is none until `askBeforeSealing` calls it.
    // Until then `seal` stays null and the switch is still given the value for off.
    askBeforeSealing(() => setSeal({ code: newSealCode(), hint: '', isUnshown: true }), hasVideoOrSong(stored))
  }
  // The dark theme's track is nearly white when it is on. A browser has a name of its own for the thumb then.
  const thumbColor = seal && !isLight(colors) ? sage[500] : white
  const thumb = { thumbColor, activeThumbColor: thumbColor }
  // A change of the hint spreads the present seal first, which keeps its code and `isUnshown`.
  return (
    <>
      <Question text="봉인해서 보낼까요?">
        <AppSwitch
          aria-label="봉인해서 보내기"
          value={!!seal}
          onValueChange={toggleSeal}
          trackColor={{ false: soil[100], true: soil[900] }}
          {...thumb}
        />
      </Question>
      {seal && <SealBox hint={seal.hint} onHint={hint => setSeal({ ...seal, hint })} />}
      <Rule />
    </>
  )
}

const styles = StyleSheet.create({
  box: { gap: pv(10), marginHorizontal: STEP_MARGIN, marginBottom: pv(18), padding: vs(16), borderRadius: radius.lg },
  note: { fontSize: 14, lineHeight: 21 },
  hint: { height: pv(52), paddingHorizontal: vs(14), borderRadius: radius.md, fontSize: 16 },
  warning: { fontSize: 13, lineHeight: 18 },
})
