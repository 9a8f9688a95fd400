/*
 * Draws one letter face as a card: its name, a sample line and the buttons that fit its state. The
 * card reads from the font store whether its face is selected and ready, so a finished download or
 * a new choice redraws it without its parent. A face that isn't ready offers a download; a ready
 * one can be tried and, unless built in, removed. The presses go to the `FontActions` passed in,
 * which also remember the download that failed last.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { BoldCheck } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { type DownloadableFont, LETTER_FONT_SAMPLE, type LetterFont } from '@/data/letterFonts'
import { isLetterFontReady, useLetterFontStore } from '@/stores/letters/letterFont'
import { previewFamily } from './previewFaces'
import type { FontActions } from './useFontActions'
import { faceStyle } from './useLetterFont'

/**
 * Used by the stylesheet and by `faceStyle` alike: a face without a `sizeScale` gets no size of
 * its own and takes this one from the style.
 */
const SAMPLE_SIZE = 26.4
const BADGE = vs(24)
/**
 * 1024 × 1024, so 1,331,488 bytes are 1.27 of these and read as 1.3MB.
 */
const MB = 1_048_576

type ButtonProps = {
  label: string
  isMain?: boolean
  isBusy?: boolean
  /** Without it the button only tells a state. */
  onPress?: () => void
}

function CardButton({ label, isMain, isBusy, onPress }: ButtonProps) {
  const { sage, soil, white } = useColors()
  // Tells a mere state from something to press. It shows only while `isMain` is off, since a main
  // button has white text.
  const quiet = onPress ? soil[900] : soil[600]
  const [backgroundColor, color] = isMain ? [sage[500], white] : [soil[25], quiet]
  return (
    <Pressable
      role="button"
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor }, pressed && styles.pressed]}
    >
      {isBusy && <Spinner size={vs(18)} color={color} />}
      <Text style={[styles.label, { color }]}>{label}</Text>
    </Pressable>
  )
}

function DownloadButton({ font, actions }: { font: DownloadableFont; actions: FontActions }) {
  // Read here and not in the card, so that the steps of a download redraw just this button.
  const share = useLetterFontStore(store => store.progress[font.id])
  // Compared with undefined because a share of 0 is a download that has begun. The button drawn
  // then has no `onPress` and is disabled; a share of 0.42 reads 42%.
  if (share !== undefined) return <CardButton isBusy label={`받는 중 ${Math.round(share * 100)}%`} />
  const label = `${actions.failedId === font.id ? '다시 받기' : '받기'} (${(font.bytes / MB).toFixed(1)}MB)`
  return <CardButton isMain label={label} onPress={() => actions.onDownload(font)} />
}

type Props = {
  font: LetterFont
  /** Whether `PREVIEW_FACES` have loaded. */
  hasPreview: boolean
  actions: FontActions
}

/** A face with a line in it, and the ways to get it, try it and remove it. */
export function FontCard({ font, hasPreview, actions }: Props) {
  const { card, hairline, soil, stone } = useColors()
  const isSelected = useLetterFontStore(store => store.selected === font.id)
  const isReady = useLetterFontStore(store => isLetterFontReady(font, store))
  const face = faceStyle(font, SAMPLE_SIZE)
  // A ready face is drawn in its real family, any other in its preview family with the same
  // spacing and size. Before the previews have loaded this is false, and the sample keeps the font
  // of `styles.sample`.
  const sample = isReady ? face : hasPreview && { ...face, fontFamily: previewFamily(font) }
  // The border keeps its width and only changes color, so choosing a face doesn't shift the
  // layout.
  return (
    <View
      role="group"
      aria-label={font.name}
      collapsable={false}
      style={[styles.card, { backgroundColor: card, borderColor: isSelected ? soil[900] : card }]}
    >
      <View style={[styles.head, { borderColor: hairline }]}>
        <Text style={[styles.name, { color: soil[900] }]}>{font.name}</Text>
        <Text numberOfLines={1} style={[styles.credit, { color: stone[500] }]}>
          {font.credit.split(' · ').at(-1)}
        </Text>
        {isSelected && (
          <View style={[styles.badge, { backgroundColor: soil[900] }]}>
            <BoldCheck size={vs(15)} color={card} />
          </View>
        )}
      </View>
      <Text style={[styles.sample, sample, { color: soil[900] }]}>{LETTER_FONT_SAMPLE}</Text>
      <View style={styles.buttons}>
        {isReady && isSelected && <CardButton label="쓰는 중" />}
        {isReady && <CardButton isMain={!isSelected} label="미리 보기" onPress={() => actions.onPreview(font)} />}
        {!font.builtin &&
          (isReady ? (
            <CardButton label="지우기" onPress={() => actions.onRemove(font)} />
          ) : (
            <DownloadButton font={font} actions={actions} />
          ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { padding: vs(16), borderRadius: radius.xl, borderWidth: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(8), paddingBottom: pv(12), borderBottomWidth: 1 },
  name: { fontSize: 17, lineHeight: 24, fontWeight: 700 },
  credit: { flex: 1, fontSize: 13 },
  badge: { width: BADGE, height: BADGE, borderRadius: BADGE / 2, alignItems: 'center', justifyContent: 'center' },
  sample: {
    fontFamily: fonts.letter,
    fontSize: SAMPLE_SIZE,
    lineHeight: 41,
    paddingVertical: pv(26),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', gap: vs(8) },
  button: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(8),
    height: Math.max(44, pv(48)),
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.8 },
  label: { fontSize: 15, fontWeight: 600, fontVariant: ['tabular-nums'] },
})
