/*
 * Asks for the code of a sealed letter and hands what was typed to `onOpen`, which does the
 * opening. Input that can't be a whole code is turned away here, without calling `onOpen`; a
 * complete but wrong one comes back as a rejection. Both end in the same error line, which the
 * next edit clears. On success the gate changes nothing but its loading state: taking it away is
 * up to the parent, as its letter is no longer locked.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { FadeUpView } from '@/components/kit/motion/FadeUp'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { isLight, radius, useColors } from '@/components/kit/theme'
import { errorHaptic } from '@/device/system/haptics'
import { type Who, withNimGa } from '@/domain/people/names'
import { normalizeSealCode, typedSealCode } from '@/formats/sealCode'

/** A letter whose code the device knows has opened by then, and its gate is never seen. */
const STORED_CODE_MS = 150

type Props = {
  /**
   * Empty when the writer gave none; the box with its label is then left out.
   */
  hint: string
  /** Fails when the code is wrong. */
  onOpen: (typed: string) => Promise<void>
  /** The sender. */
  who?: Who
  /** The sender has died, and can't be asked for the code any more. */
  isLeftBehind?: boolean
}

/** Stands in the place of a sealed letter's words, and asks for its code. */
export function SealedLetterGate({ hint, onOpen, who, isLeftBehind }: Props) {
  const colors = useColors()
  const [typed, setTyped] = useState('')
  // An empty string means no error. It decides the message as well as the colour of the field's
  // border.
  const [error, setError] = useState('')
  const [isOpening, setOpening] = useState(false)

  const submit = async () => {
    // The button is disabled while a code is tried, but the keyboard's done key also comes here
    // and has no such guard.
    if (isOpening) return
    // Catches codes that are too short, and an empty field submitted from the keyboard, with a
    // message of their own. Without this a half-typed code would be called wrong.
    if (!normalizeSealCode(typed)) return setError('코드는 20글자예요. 다시 확인해 주세요')
    // An earlier message must not stand beside the spinner of a new attempt.
    setError('')
    setOpening(true)
    try {
      // The text goes out as the field shows it; `open` of `useSealedLetter` normalizes it again
      // for itself. A rejection of any kind is told as a wrong code. With that `open`, a device
      // that can't keep the code causes none, because `sealStore` swallows its failures.
      await onOpen(typed)
    } catch {
      errorHaptic()
      setError('코드가 맞지 않아요. 다시 확인해 주세요')
    } finally {
      // Runs after a failure too, so that the reader can correct the code and try again.
      setOpening(false)
    }
  }

  // The light theme takes a fixed red, the others the theme's own. Border and message share it.
  const red = isLight(colors) ? '#D8334A' : colors.red[700]
  return (
    <FadeUpView delay={STORED_CODE_MS} duration={240} distance={0} style={styles.gate}>
      <View style={[styles.badge, { backgroundColor: colors.soil[900] }]}>
        <FontIcon name="lock-closed" size={vs(26)} color={colors.card} />
      </View>
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        봉인된 편지예요
      </Text>
      <Text style={[styles.lead, { color: colors.soil[700] }]}>
        {`${who ? withNimGa(who) : '보낸 분이'} ${isLeftBehind ? '남긴' : '알려 준'} 봉인 코드를 입력하면\n이 기기에서 열려요`}
      </Text>
      {!!hint && (
        <View style={[styles.hint, { backgroundColor: colors.hairline }]}>
          <Text style={[styles.hintLabel, { color: colors.soil[700] }]}>힌트</Text>
          <Text style={[styles.hintText, { color: colors.soil[900] }]}>{hint}</Text>
        </View>
      )}
      {/* No `maxLength`: it would cut off a code that is pasted with spaces around it. */}
      <TextInput
        aria-label="봉인 코드"
        placeholder="XXXX-XXXX-XXXX-XXXX-XXXX"
        value={typed}
        onChangeText={text => {
          // The field is controlled, so the reader sees what `typedSealCode` makes of the text,
          // for pasted text as well as for single keys.
          setTyped(typedSealCode(text))
          // The error belongs to the code that was tried, and no longer fits once a character
          // changes.
          setError('')
        }}
        onSubmitEditing={submit}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        spellCheck={false}
        returnKeyType="done"
        style={[
          styles.field,
          { color: colors.soil[900], backgroundColor: colors.card, borderColor: error ? red : colors.soil[200] },
        ]}
      />
      <Text aria-live="polite" style={[styles.error, { color: red }]}>
        {error || ' '}
      </Text>
      <PrimaryButton onPress={submit} disabled={isOpening || !typed} loading={isOpening}>
        편지 열기
      </PrimaryButton>
      <Text style={[styles.note, { color: colors.soil[700] }]}>
        {isLeftBehind
          ? '코드 없이는 벨루도 열 수 없어요.\n유언장이나 메모, 고인의 휴대폰 속 벨루에\n코드가 있는지 찾아봐 주세요'
          : '코드를 잃어버리면 벨루도 열 수 없어요.\n보낸 분께 다시 물어봐 주세요'}
      </Text>
    </FadeUpView>
  )
}

/**
 * `error` has a fixed line height, and the gate renders a space when there is no message: the line
 * keeps its 19 points, and the button below doesn't jump when an error comes or goes.
 */
const styles = StyleSheet.create({
  gate: { paddingVertical: pv(24) },
  badge: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: vs(60),
    height: vs(60),
    borderRadius: radius.full,
  },
  title: { marginTop: pv(16), fontSize: fv(22), lineHeight: fv(30), fontWeight: 700, textAlign: 'center' },
  lead: { marginTop: pv(8), fontSize: 15, lineHeight: 23, textAlign: 'center' },
  hint: { marginTop: pv(20), padding: vs(14), gap: 2, borderRadius: radius.md },
  hintLabel: { fontSize: 12, lineHeight: 18, fontWeight: 600, textAlign: 'center' },
  hintText: { fontSize: 16, lineHeight: 24, fontWeight: 500, textAlign: 'center' },
  field: {
    marginTop: pv(20),
    height: pv(60),
    paddingHorizontal: vs(4),
    borderWidth: 1,
    borderRadius: radius.md,
    fontSize: fv(18),
    fontWeight: 600,
    textAlign: 'center',
  },
  error: { marginVertical: pv(8), fontSize: 13, lineHeight: 19, textAlign: 'center' },
  note: { marginTop: pv(16), fontSize: 13, lineHeight: 20, textAlign: 'center' },
})
