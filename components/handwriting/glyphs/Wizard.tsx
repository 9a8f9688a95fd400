/*
 * Leads the user through the letters on one page that doesn't scroll, with a pad, its tools and
 * the buttons to move on. useGlyphSteps owns the current step, the strokes on the pad and the
 * glyphs written so far; this component only shows them and passes presses back. usePadSize picks
 * the pad's side from the window and decides whether words and tools stand around the pad or
 * beside it. A finished set leaves through onSave, and the parent answers with saving while it is
 * being stored.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { clamp } from '@/domain/math/clamp'
import { ALL_KEYS, GLYPH_MAX_STROKES, type GlyphSet } from '@/formats/glyphSet'
import { GlyphPad } from './GlyphPad'
import { useGlyphSteps } from './useGlyphSteps'

/**
 * The largest side, however big the window is.
 */
const PAD_MAX = 360
/** In a lower window the words and the tools stand beside the pad. */
const PAD_MIN_BELOW_WORDS = 160
/** What stands above and below the pad. The page can't scroll, since the finger writes. */
const AROUND_PAD = pv(370)
/**
 * Smaller than AROUND_PAD, because in a low window only the bar, the buttons and the room for the
 * save link remain above and below the pad.
 */
const AROUND_LOW_PAD = pv(215)

// biome-ignore format: a table
const GLYPH_KEY_LABELS: Record<string, string> = {
  ㄱ: '기역', ㄴ: '니은', ㄷ: '디귿', ㄹ: '리을', ㅁ: '미음', ㅂ: '비읍', ㅅ: '시옷',
  ㅇ: '이응', ㅈ: '지읒', ㅊ: '치읓', ㅋ: '키읔', ㅌ: '티읕', ㅍ: '피읖', ㅎ: '히읗',
  ㅏ: '아', ㅑ: '야', ㅓ: '어', ㅕ: '여', ㅗ: '오', ㅛ: '요', ㅜ: '우', ㅠ: '유', ㅡ: '으', ㅣ: '이',
  '.': '마침표', ',': '쉼표', '?': '물음표', '!': '느낌표', '~': '물결표',
}

/**
 * The order matters: a full pad is announced first, even on the first step, since the next stroke
 * would be refused without a word.
 */
function hintFor({ step, isOptional, strokes }: ReturnType<typeof useGlyphSteps>) {
  // This also shows at once when a saved letter comes back with the full number of strokes.
  if (strokes.length >= GLYPH_MAX_STROKES) return `한 글자는 ${GLYPH_MAX_STROKES}획까지 쓸 수 있어요`
  if (step === 0) return '희미한 글자를 따라, 칸 안에 크게 써 보세요'
  return isOptional ? '쓰지 않으면 이 글자만 평소 글씨체로 보여요' : '칸 안에 크게, 평소 쓰던 대로 써 주세요'
}

function TextButton({ label, disabled, onPress }: { label: string; disabled?: boolean; onPress: () => void }) {
  const { soil } = useColors()
  return (
    <TapScale disabled={disabled} hitSlop={8} onPress={onPress} style={[styles.textButton, disabled && styles.faded]}>
      <Text style={[styles.small, { color: soil[700] }]}>{label}</Text>
    </TapScale>
  )
}

/** How large the pad can be, and whether that leaves no room above and below it. */
function usePadSize() {
  // Both are read on each render, so turning the device or resizing the window gives a new side.
  // The strokes needn't be converted then, as they are kept in shares of the side.
  const { width, height } = useWindowSize()
  const { top, bottom } = useSafeAreaInsets()
  const room = height - top - bottom
  // If pv left its numbers unscaled, a room of 500 would leave 500 - 370 = 130 below the words,
  // less than 160, so the layout turns low. The pad then gets 500 - 215 = 285, or half the
  // window's width if that is less.
  const isLow = room - AROUND_PAD < PAD_MIN_BELOW_WORDS
  const side = isLow ? Math.min(room - AROUND_LOW_PAD, width / 2) : Math.min(room - AROUND_PAD, width - 2 * spacing.lg)
  // A tiny window can make the difference zero or negative. The lower bound of 1 matters because
  // GlyphPad divides by the side.
  return { isLow, side: clamp(side, 1, PAD_MAX) }
}

type Props = {
  /** The saved hand, when it is written anew. */
  initial: GlyphSet | null
  /**
   * While this is true, the next, skip and save links are disabled, so a second save can't start
   * from them.
   */
  saving: boolean
  onCancel: () => void
  onSave: (set: GlyphSet) => void
}

/** Has the user write each basic letter once. */
export function Wizard({ initial, saving, onCancel, onSave }: Props) {
  const { soil, stone } = useColors()
  const { bottom } = useSafeAreaInsets()
  const { side, isLow } = usePadSize()
  // The hook reads initial only when it mounts. A different saved hand passed later doesn't
  // replace what is being written.
  const steps = useGlyphSteps(initial, onSave)
  // The strokes belong to the current step alone and join the glyphs when that step is left or
  // saved. An empty pad then removes the letter's old glyph.
  const { step, key, isOptional, strokes, setStrokes } = steps
  const isEmpty = strokes.length === 0

  // The pad is keyed by its letter, so each step mounts a new one and a stroke under way isn't
  // carried into the next letter. Going back must stay disabled on step 0, because the hook's back
  // has no lower bound. Next stays enabled on an empty pad: for a required letter the hook answers
  // with a toast.
  return (
    <View style={[styles.screen, { paddingBottom: bottom + pv(8) }]}>
      <View style={styles.bar}>
        <TextButton label="그만두기" onPress={onCancel} />
        <Text style={[styles.small, styles.progress, { color: stone[500] }]}>{`${step + 1} / ${ALL_KEYS.length}`}</Text>
      </View>
      <View style={[styles.body, isLow && styles.lowBody]}>
        <View style={isLow && styles.beside}>
          <Text role="heading" aria-live="polite" style={[styles.title, { color: soil[900] }]}>
            <Text style={styles.key}>{key}</Text>
            {`  ${GLYPH_KEY_LABELS[key] ?? `숫자 ${key}`}${isOptional ? '  (선택)' : ''}`}
          </Text>
          <Text style={[styles.hint, { color: stone[500] }]}>{hintFor(steps)}</Text>
        </View>
        <GlyphPad key={key} guide={key} side={side} strokes={strokes} onChange={setStrokes} />
        <View style={[styles.tools, isLow && [styles.beside, styles.lowTools]]}>
          <TextButton label="지우기" disabled={isEmpty} onPress={() => setStrokes([])} />
          <TextButton label="한 획 취소" disabled={isEmpty} onPress={() => setStrokes(strokes.slice(0, -1))} />
          {isOptional && <TextButton label="건너뛰기" disabled={saving} onPress={steps.skip} />}
        </View>
      </View>
      <View style={styles.buttons}>
        <View style={[styles.back, step === 0 && styles.faded]}>
          <PrimaryButton variant="light" disabled={step === 0} onPress={steps.back}>
            이전
          </PrimaryButton>
        </View>
        <View style={styles.next}>
          <PrimaryButton disabled={saving} loading={saving} loadingLabel="저장하는 중…" onPress={steps.next}>
            {steps.isLast ? '저장하기' : '다음'}
          </PrimaryButton>
        </View>
      </View>
      <View style={styles.saveNow}>
        {steps.maySaveNow && (
          <UnderlineButton disabled={saving} onPress={steps.saveNow}>
            {isOptional ? '여기까지만 쓰고 저장하기' : '숫자·부호는 건너뛰고 저장하기'}
          </UnderlineButton>
        )}
      </View>
    </View>
  )
}

/**
 * The low variants come later in the style arrays and override the base ones, so lowTools turns
 * the row of tools into a column.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: pv(8), paddingHorizontal: spacing.lg },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  small: { fontSize: 15, lineHeight: 20, fontWeight: 600 },
  progress: { paddingRight: vs(4), fontVariant: ['tabular-nums'] },
  textButton: { paddingVertical: pv(12), paddingHorizontal: vs(4) },
  faded: { opacity: 0.35 },
  body: { flex: 1, justifyContent: 'center' },
  lowBody: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  beside: { flex: 1 },
  title: { fontSize: 20, lineHeight: 40, fontWeight: 700, textAlign: 'center' },
  key: { fontFamily: fonts.letter, fontSize: 30 },
  hint: { marginBottom: pv(16), fontSize: 14, lineHeight: 21, textAlign: 'center' },
  tools: { flexDirection: 'row', justifyContent: 'center', gap: vs(24), marginTop: pv(8) },
  lowTools: { flexDirection: 'column', alignItems: 'center', gap: 0 },
  buttons: { flexDirection: 'row', gap: vs(10) },
  back: { flex: 1 },
  next: { flex: 2 },
  // Its room is kept, so that the pad doesn't move under the finger when the link appears.
  saveNow: { height: pv(52), justifyContent: 'center' },
})
