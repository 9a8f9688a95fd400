import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { largePromptColorOf, radius, useColors } from '@/components/kit/theme'

type TitleProps = {
  title: string
  /** Whether the entry has to be made, said behind the title. */
  need?: '필수' | '선택'
  /** What else stands in the line of the title. */
  aside?: ReactNode
}

export function EntryTitle({ title, need, aside }: TitleProps) {
  const { soil, stone } = useColors()
  return (
    <View style={styles.head}>
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        {title}
        {need && <Text style={[styles.need, { color: stone[500] }]}>{` (${need})`}</Text>}
      </Text>
      {aside}
    </View>
  )
}

export function EntryHint({ children }: { children: ReactNode }) {
  const { stone } = useColors()
  return <Text style={[styles.hint, { color: stone[500] }]}>{children}</Text>
}

/** One thing that is written down about someone, and why. */
export function Entry({ hint, children, ...title }: TitleProps & { hint?: string; children: ReactNode }) {
  return (
    <View style={styles.entry}>
      <EntryTitle {...title} />
      {hint ? <EntryHint>{hint}</EntryHint> : <View style={styles.unexplained} />}
      {children}
    </View>
  )
}

type BoxProps = {
  name: string
  value: string
  placeholder?: string
  /** 0 shows all of them. */
  numberOfLines?: number
  /** Whether it is written elsewhere. */
  leadsOn?: boolean
  /** Stands at the end of the box. */
  mark?: ReactNode
  onPress: () => void
}

/** A large value that opens where it is written. */
export function ValueBox({ name, value, placeholder, numberOfLines = 1, leadsOn = false, mark, onPress }: BoxProps) {
  const colors = useColors()
  return (
    <PressCard
      // An example would sound as if it were written there.
      aria-label={value ? `${name} ${value}` : `${name}, 비어 있음`}
      onPress={onPress}
      style={[styles.box, { backgroundColor: colors.card }]}
    >
      <Text
        numberOfLines={numberOfLines}
        style={[styles.value, { color: value ? colors.soil[900] : largePromptColorOf(colors) }]}
      >
        {value || placeholder}
      </Text>
      {mark}
      {leadsOn && <FontIcon name="chevron-forward" size={vs(20)} color={colors.stone[300]} />}
    </PressCard>
  )
}

const styles = StyleSheet.create({
  entry: { marginBottom: pv(36) },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  title: { fontSize: 19, lineHeight: 26, fontWeight: 700 },
  need: { fontWeight: 500 },
  hint: { marginTop: pv(4), marginBottom: pv(12), fontSize: 15, lineHeight: 22 },
  unexplained: { height: pv(12) },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: pv(15),
    paddingHorizontal: vs(14),
    borderRadius: radius.md,
  },
  value: { flexShrink: 1, fontSize: 22, fontWeight: 700 },
})
