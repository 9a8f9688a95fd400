/*
 * The building blocks for showing a style: a titled card, a note without a title, a hint for when
 * there is no type, and the closing lines with the history of types. They keep no state and fetch
 * nothing; texts and the type come in as props. StyleCard is the base for the section and history
 * cards, and StyleCardText gives body text the same look wherever it is used. The closing part
 * decides by itself whether there is a remark or a history to show.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SparkleSpin } from '@/components/kit/motion/SparkleSpin'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { radius, useColors } from '@/components/kit/theme'
import { styleProgressText } from '@/domain/people/styleTexts'
import type { StyleSection, StyleType } from '@/domain/records/learned/styleType'
import { historyDate } from '@/domain/time/dateTexts'

/**
 * The aside stands right after the title in the same row; the title can shrink, so a long one
 * wraps and doesn't push it out.
 */
type CardProps = { title: string; aside?: ReactNode; children: ReactNode }

/** One thing that is known of a style. */
export function StyleCard({ title, aside, children }: CardProps) {
  const { card, soil } = useColors()
  return (
    <View style={[styles.card, { backgroundColor: card }]}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
        {aside}
      </View>
      {children}
    </View>
  )
}

/**
 * Takes a plain string, so callers build mixed text with a template before passing it in.
 */
export const StyleCardText = ({ children }: { children: string }) => (
  <Text style={[styles.text, { color: useColors().soil[700] }]}>{children}</Text>
)

export const StyleSectionCard = ({ title, body }: StyleSection) => (
  <StyleCard title={title} aside={<SparkleSpin />}>
    <StyleCardText>{body}</StyleCardText>
  </StyleCard>
)

/** The types that there were so far. One alone is no history. */
function StyleHistoryCard({ history }: Pick<StyleType, 'history'>) {
  const { soil, stone } = useColors()
  // The column grows with the text so that a date still fits and the lines beside it stay aligned:
  // at a font scale of 1.5 it is 84 * 1.5 = 126 wide.
  const width = DATE_WIDTH * useEffectiveFontScale()
  // With one entry there is nothing to compare, and with none nothing to list. The check follows
  // the hooks, which have to run either way.
  if (history.length < 2) return null
  return (
    <StyleCard title="말투 유형 변천사">
      {history.map(({ line, at }, i) => {
        // The first entry is drawn as the current type, in bold and darker, so the history has to
        // arrive with the newest first; it is not sorted here.
        const look = i === 0 ? [styles.current, { color: soil[900] }] : { color: stone[500] }
        return (
          <View key={`${at} ${line}`} style={styles.past}>
            <Text style={[styles.line, look, { width }]}>{historyDate(at)}</Text>
            <Text style={[styles.line, styles.rest, look]}>{line}</Text>
          </View>
        )
      })}
    </StyleCard>
  )
}

/** Explains why there is nothing to show yet. */
export const StyleNote = ({ children }: { children: string }) => (
  <View style={[styles.card, { backgroundColor: useColors().card }]}>
    <StyleCardText>{children}</StyleCardText>
  </View>
)

type HintProps = {
  avatar: string
  /** Says whose way of writing it is. */
  lead: string
  /**
   * Null and undefined are both accepted and go on to styleProgressText, so the hint can also
   * stand where the request for the type has failed.
   */
  type: StyleType | null | undefined
}

/** Stands in for the banner as long as there is no type. */
export function StyleProgressHint({ avatar, lead, type }: HintProps) {
  const { soil } = useColors()
  return (
    <View style={styles.hint}>
      <RetryImage uri={avatar} style={styles.avatar} />
      <Text style={[styles.line, styles.rest, { color: soil[700] }]}>{`${lead}\n${styleProgressText(type)}`}</Text>
    </View>
  )
}

type ClosingProps = {
  /** Said while the style was read from few letters. */
  remark: string | null
  /**
   * Without a type the history is left out, and the remark and foot still show.
   */
  type: StyleType | null | undefined
  /** Where more is found. */
  foot: string
}

/** What stands under the cards of a style. */
export function StyleClosing({ remark, type, foot }: ClosingProps) {
  // Shared by the remark above the history and the foot below it, so that they look alike.
  const look = [styles.closing, { color: useColors().stone[500] }]
  return (
    <View style={styles.blocks}>
      {remark && <Text style={look}>{remark}</Text>}
      {type && <StyleHistoryCard history={type.history} />}
      <Text style={look}>{foot}</Text>
    </View>
  )
}

/**
 * Kept as a constant because the radius is half of it, which makes the picture a circle.
 */
const AVATAR = vs(48)
/**
 * The width at a font scale of 1. It may be declared below the component that uses it, as it is
 * read only when that renders, after the module has loaded.
 */
const DATE_WIDTH = 84

const styles = StyleSheet.create({
  card: { borderRadius: radius.lg, paddingVertical: pv(18), paddingHorizontal: vs(18) },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6), marginBottom: pv(8) },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 25, fontWeight: 700 },
  text: { fontSize: 16, lineHeight: 26 },
  past: { flexDirection: 'row', gap: vs(12), marginTop: pv(8) },
  line: { fontSize: 15, lineHeight: 23 },
  rest: { flex: 1 },
  current: { fontWeight: 600 },
  hint: { flexDirection: 'row', alignItems: 'center', gap: vs(14), marginBottom: pv(10) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  blocks: { gap: pv(24), marginTop: pv(12) },
  closing: { fontSize: 14, lineHeight: 22, textAlign: 'center' },
})
