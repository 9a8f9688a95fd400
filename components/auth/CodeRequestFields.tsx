/*
 * Draws the inputs for proving a phone number or address: the target with its request button, and
 * the code below it once one has been sent. The state, timers and requests live in `codes`, which
 * the parent passes in; these parts show it and call back into it. Confirming is left to the
 * parent through `onConfirm`.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { ExpandIn } from '@/components/kit/motion/ExpandIn'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BusyLabel } from '@/components/kit/states/BusyLabel'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { minutesAndSeconds } from '@/domain/time/minutesAndSeconds'
import { useFontScaleStore } from '@/stores/look/fontScale'
import { CODE_TARGETS } from './codeTargets'
import type { CodeRequest } from './useCodeRequest'

type Props = {
  codes: CodeRequest
  /** By the keyboard's own key; the sheet has a button besides. */
  onConfirm: () => void
}

function RequestButton({ codes: { kind, target, isSent, busy, cooldown, request } }: { codes: CodeRequest }) {
  const colors = useColors()
  const look = [styles.action, { color: colors.soil[900] }]
  // While the request runs, a label without a press handler stands in for the button, so it cannot
  // be sent twice.
  if (busy === 'sending') {
    return (
      <View style={styles.end}>
        <BusyLabel label="보내는 중…" size={16} gap={vs(5)} textStyle={look} />
      </View>
    )
  }
  // During a cooldown of 12 the label reads "다시 받기 (12)"; at 0 the number goes and the button
  // works again.
  const again = cooldown > 0 ? `다시 받기 (${cooldown})` : '다시 받기'
  // Dimmed is not the same as disabled: with an unfinished target the button looks grey, yet a
  // press still reaches `request`. Only a cooldown or work under way blocks it.
  const isDimmed = cooldown > 0 || !CODE_TARGETS[kind].looksReady(target)
  return (
    <Pressable
      role="button"
      disabled={busy !== null || cooldown > 0}
      onPress={request}
      style={({ pressed }) => [styles.end, pressed && styles.pressed]}
    >
      <Text style={[look, isDimmed && { color: colors.stone[500] }]}>
        {isSent || cooldown > 0 ? again : '인증번호 받기'}
      </Text>
    </Pressable>
  )
}

/**
 * The keyboard's key confirms just when the code is complete and nothing is running, the same
 * condition that the sheet's button needs. With `submitBehavior` "submit" the field keeps its
 * focus, so a wrong code can be corrected at once.
 */
function CodeRow({ codes: { code, setCode, isComplete, busy, devCode, validLeft }, onConfirm }: Props) {
  const colors = useColors()
  // Compared with null rather than tested for truth, so that zero seconds left is still formatted.
  const timeLeft = validLeft !== null && minutesAndSeconds(validLeft)
  return (
    <ExpandIn>
      <View style={styles.codeRow}>
        <BottomSheetInput
          kind="otp"
          aria-label="인증번호"
          placeholder="6자리"
          value={code}
          onChangeText={setCode}
          onSubmitEditing={() => isComplete && !busy && onConfirm()}
          submitBehavior="submit"
          autoFocus
          style={styles.code}
        />
        {timeLeft && (
          <View style={[styles.end, styles.untouchable]}>
            <Text aria-label={`남은 시간 ${timeLeft}`} style={[styles.action, { color: colors.stone[500] }]}>
              {timeLeft}
            </Text>
          </View>
        )}
      </View>
      {devCode && (
        <Text style={[styles.devCode, { color: colors.stone[500] }]}>개발 모드 · 인증번호 {devCode} (자동 입력됨)</Text>
      )}
    </ExpandIn>
  )
}

type FieldsProps = Props & {
  /** For a target that is proven already, and needs no code: said in the place of the button. */
  provenAs?: string
  /**
   * Replaces the usual placeholder of this kind of target. Leave it out rather than passing
   * undefined, which would override the usual one as well.
   */
  placeholder?: string
  /**
   * The target can be read but not changed. The field then takes no focus by itself, and no code
   * can be requested with the button.
   */
  isLocked?: boolean
}

/** In a sheet: the phone number or address with the button that requests a code, and under it, once sent, the code. */
export function CodeRequestFields({ codes, onConfirm, provenAs, isLocked = false, ...given }: FieldsProps) {
  const muted = { color: useColors().stone[500] }
  // The button lies over the field's right end and its text grows with the font scale. At scale
  // 1.5 the padding is one and a half times `vs(116)`; below 1 it stays at `vs(116)`.
  const textSize = useFontScaleStore(({ scale }) => scale)
  const { label, placeholder } = { ...CODE_TARGETS[codes.kind], ...given }
  return (
    <>
      <View>
        <BottomSheetInput
          kind={codes.kind}
          aria-label={label}
          placeholder={placeholder}
          value={codes.target}
          onChangeText={codes.setTarget}
          // The code's field takes over once it is there.
          autoFocus={!codes.isSent && !isLocked}
          readOnly={isLocked}
          onSubmitEditing={codes.request}
          submitBehavior="submit"
          style={isLocked ? muted : { paddingRight: vs(116) * Math.max(1, textSize) }}
        />
        {provenAs && (
          <View style={[styles.end, styles.untouchable]}>
            <Text style={[styles.action, muted]}>{provenAs}</Text>
          </View>
        )}
        {!provenAs && !isLocked && <RequestButton codes={codes} />}
      </View>
      {codes.isSent && <CodeRow codes={codes} onConfirm={onConfirm} />}
    </>
  )
}

/**
 * `end` takes a label out of the layout and lays it over the field's right side. `untouchable`
 * lets presses on a plain label fall through to the field, while the request button goes without
 * it.
 */
const styles = StyleSheet.create({
  code: { paddingRight: vs(80) },
  end: {
    position: 'absolute',
    top: 0,
    right: vs(4),
    height: vs(56),
    paddingHorizontal: vs(14),
    justifyContent: 'center',
  },
  // The ring of a focused field would be cut off at the upper edge.
  codeRow: { marginTop: 2 },
  untouchable: { pointerEvents: 'none' },
  action: { fontSize: 14, fontWeight: 600 },
  pressed: { opacity: 0.6 },
  devCode: { fontSize: 13, textAlign: 'center', marginBottom: pv(14) },
})
