/*
 * Shows a date as a pressable field and opens a sheet of wheels to change it. A press, or `open`
 * on the ref, sets the one piece of state kept here, whether the sheet is open. The chosen date
 * goes straight from the sheet to `onChange`, so the field shows it only once the parent passes it
 * back as `value`.
 */
import { type Ref, useImperativeHandle, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { toISODate, toISODateTime } from '@/domain/time/isoDate'
import { type DateChoice, DateFieldSheet } from './DateFieldSheet'

/**
 * The value, the mode, the bounds and the roll back come from `DateChoice` and are handed on to
 * the sheet untouched.
 */
type Props = DateChoice & {
  /** Opens the wheels from elsewhere. */
  ref?: Ref<{ open: () => void }>
  /** What the date means, for screen readers. */
  name?: string
  onChange: (date: Date) => void
  placeholder?: string
  /** How the date is written; else as it is sent. */
  display?: (date: Date) => string
  /** Smaller, without a chevron. */
  compact?: boolean
}

/** A date in a form, chosen with wheels. */
export function DateField({
  ref,
  name,
  onChange,
  placeholder = '날짜를 선택하세요',
  display,
  compact = false,
  ...choice
}: Props) {
  const colors = useColors()
  const [isOpen, setOpen] = useState(false)
  // The ref gives access to `open` and nothing else; closing is left to the sheet.
  useImperativeHandle(ref, () => ({ open: () => setOpen(true) }))

  // `choice` stays whole because the sheet needs all of it; the field itself reads just these two.
  const { value, mode } = choice
  // A `display` given by the parent wins over the mode. The same writer serves the visible text
  // and the spoken label, so the two cannot differ.
  const write = display ?? (mode === 'datetime' ? toISODateTime : toISODate)
  // Used only when there is a value; the placeholder has a paler colour of its own.
  const ink = compact ? colors.soil[700] : colors.soil[900]
  return (
    <>
      <Pressable
        role="button"
        aria-label={name && value ? `${name} ${write(value)}` : undefined}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [
          styles.field,
          { backgroundColor: colors.card },
          compact && styles.compactField,
          pressed && styles.pressed,
        ]}
      >
        <Text style={[compact ? styles.compactText : styles.text, { color: value ? ink : colors.stone[200] }]}>
          {value ? write(value) : placeholder}
        </Text>
        {!compact && <FontIcon name="chevron-down" size={18} color={colors.stone[400]} />}
      </Pressable>
      <DateFieldSheet {...choice} visible={isOpen} onClose={() => setOpen(false)} onConfirm={onChange} />
    </>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: pv(15),
    paddingHorizontal: vs(14),
    borderRadius: radius.md,
  },
  compactField: { paddingVertical: pv(12) },
  pressed: { opacity: 0.7 },
  text: { fontSize: 22, fontWeight: 700 },
  compactText: { fontSize: 15, fontWeight: 600 },
})
