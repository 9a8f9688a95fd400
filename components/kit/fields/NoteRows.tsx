import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { fv, fvf, pv, S24_BLEND, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useEffectiveFontScale } from '@/components/kit/text/textStyle'
import { fonts, lightColors, radius, SPARKLE_COLOR, useColors } from '@/components/kit/theme'

const BADGE = 16
const LINE_HEIGHT = fv(21)
// The disc is as bright in the dark theme: its mark stays dark.
const ON_SPARKLE = lightColors.soil[900]

/** A tick or a minus at the height of a note's first line. */
function NoteBadge({ kind = 'check' }: { kind?: 'check' | 'minus' }) {
  const marginTop = Math.max(0, (LINE_HEIGHT * useEffectiveFontScale() - BADGE) / 2)
  const diameter = BADGE * (1 - 0.1 * S24_BLEND)
  return (
    <View style={[styles.badge, { marginTop }]}>
      <View style={[styles.disc, { width: diameter, height: diameter }]}>
        <Svg width={diameter} height={diameter} viewBox="0 0 16 16">
          <Path
            d={kind === 'minus' ? 'M4.6 8H11.4' : 'M4.6 8.4 7.1 10.9 11.5 5.7'}
            fill="none"
            stroke={ON_SPARKLE}
            strokeWidth={1.9}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </View>
    </View>
  )
}

/** What a choice includes; with `minus`, what it leaves out. */
type Note = string | { t: string; minus?: boolean }

function RuledTitle({ title }: { title?: string }) {
  const { soil } = useColors()
  if (!title) return null
  return (
    <>
      <Text style={[styles.title, { color: soil[900] }]}>{title}</Text>
      <View style={[styles.rule, { backgroundColor: soil[100] }]} />
    </>
  )
}

/** A short note behind its badge. */
export const CheckNote = ({ minus, children }: { minus?: boolean; children: ReactNode }) => (
  <View style={styles.row}>
    <NoteBadge kind={minus ? 'minus' : 'check'} />
    <Text style={[styles.text, { color: useColors().soil[900] }]}>{children}</Text>
  </View>
)

/** Short notes, each behind its badge. */
export function CheckNotes({ title, lines }: { title?: string; lines: Note[] }) {
  return (
    <>
      <RuledTitle title={title} />
      {lines.map(line => {
        const { t, minus } = typeof line === 'string' ? { t: line, minus: false } : line
        return (
          <CheckNote key={t} minus={minus}>
            {t}
          </CheckNote>
        )
      })}
    </>
  )
}

/** A soft box for lines of small print. */
export const NoteBox = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={[styles.box, { backgroundColor: useColors().soil[25] }]}>
    <RuledTitle title={title} />
    {children}
  </View>
)

/** A soft box of short notes on a choice. */
export const NoteRows = ({ title, rows }: { title?: string; rows: Note[] }) => (
  <NoteBox title={title}>
    <CheckNotes lines={rows} />
  </NoteBox>
)

const styles = StyleSheet.create({
  badge: { width: BADGE, height: BADGE, alignItems: 'center', justifyContent: 'center' },
  disc: { borderRadius: radius.full, backgroundColor: SPARKLE_COLOR },
  box: {
    borderRadius: radius.lg,
    paddingHorizontal: vs(16),
    paddingTop: pv(14),
    paddingBottom: pv(8),
    marginBottom: pv(10),
  },
  title: { fontFamily: fonts.semibold, fontWeight: 600, fontSize: fvf(15), marginBottom: vs(10) },
  rule: { height: 1, marginBottom: vs(12) },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: vs(10), marginBottom: vs(8) },
  text: { flex: 1, fontSize: fv(14), lineHeight: LINE_HEIGHT },
})
