/*
 * Lists the birthday and the other yearly days of a person as cards, with a button below them that
 * adds another. It keeps no state of its own: the days come from the form's values, and a press
 * only opens the birthdate wheels or sets the sheet that the form holds. The change is made there,
 * and the new list comes back through the form.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { formatBirthdate } from '@/domain/time/age'
import type { PersonForm } from './usePersonForm'

/** The yearly days that the user shares with someone, the birthday first. */
export function PersonAnniversaries({ form }: { form: PersonForm }) {
  // The ref birthdateWheels is filled by the DateField in PersonIntro. While that field is not
  // mounted, the optional call in the birthday card does nothing.
  const { values, openSheet, openAddAnniversary, birthdateWheels } = form
  const { card, hairlineStrong, red, soil, stone } = useColors()
  const text = [styles.text, { color: soil[900] }]
  return (
    <View style={styles.days}>
      {values.birthdate && (
        <PressCard
          onPress={() => birthdateWheels.current?.open()}
          style={[styles.day, styles.padded, { backgroundColor: card }]}
        >
          <Text numberOfLines={1} style={text}>{`${formatBirthdate(values.birthdate)} · 생일`}</Text>
          <Text style={[styles.tag, { color: stone[500] }]}>수정</Text>
        </PressCard>
      )}
      {values.anniversaries.map(day => {
        // A label of blanks counts as none: "  " trims to "" and the line ends in 기념일. The line
        // also goes into the name of the delete button, so that a screen reader tells which day it
        // is for.
        const line = `${formatBirthdate(day.date)} · ${day.label.trim() || '기념일'}`
        // Two press areas lie side by side in a plain View, so that a press on 삭제 does not open
        // the day for editing as well.
        return (
          <View key={day.id} style={[styles.day, { backgroundColor: card }]}>
            <PressCard onPress={() => openSheet({ kind: 'anniversary', day })} style={[styles.open, styles.padded]}>
              <Text numberOfLines={1} style={text}>
                {line}
              </Text>
            </PressCard>
            <Pressable
              role="button"
              aria-label={`${line} 삭제`}
              onPress={() => openSheet({ kind: 'anniversaryRemoval', day })}
              style={({ pressed }) => [styles.padded, pressed && styles.pressed]}
            >
              <Text style={[styles.tag, { color: red[600] }]}>삭제</Text>
            </Pressable>
          </View>
        )
      })}
      <PressCard onPress={openAddAnniversary} style={[styles.add, { borderColor: hairlineStrong }]}>
        <FontIcon name="add" size={vs(20)} color={soil[700]} />
        <Text style={[styles.addText, { color: soil[700] }]}>기념일 추가</Text>
      </PressCard>
    </View>
  )
}

const styles = StyleSheet.create({
  days: { gap: pv(8) },
  day: { flexDirection: 'row', alignItems: 'center', borderRadius: radius.md },
  padded: { paddingVertical: pv(15), paddingHorizontal: vs(14) },
  open: { flex: 1 },
  text: { flexShrink: 1, flexGrow: 1, fontSize: 18, lineHeight: 26, fontWeight: 600 },
  tag: { fontSize: 14, lineHeight: 26, fontWeight: 600 },
  pressed: { opacity: 0.6 },
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(6),
    paddingVertical: pv(15),
    borderRadius: radius.md,
    borderWidth: 1,
  },
  addText: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
})
