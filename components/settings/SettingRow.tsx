/*
 * Draws the building blocks of the settings pages: cards, headings, notes, rows and switches. A
 * context tells a row whether it stands in a group; alone it draws its own card, in a group it
 * leaves that to the group. A switch is a row with a control at its end, wrapped so that the whole
 * row can be pressed. Nothing here holds a setting: values come in as props and changes go out
 * through callbacks.
 */
import { Children, createContext, type ReactNode, use } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppSwitch } from '@/components/kit/buttons/AppSwitch'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { LockIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { SwitchArea } from '@/device/input/touch/switchArea'

/**
 * False by default, so a row outside a group needs no provider to get its card.
 */
const IsInGroup = createContext(false)

function useCard() {
  const { card } = useColors()
  // Gives false inside a group, which React Native ignores in a list of styles. It calls hooks, so
  // it has to run at every render of its component.
  return !use(IsInGroup) && [styles.card, { backgroundColor: card }]
}

/** Rows that share a card, with a thin rule between them. */
export function SettingGroup({ children }: { children: ReactNode }) {
  const { hairline } = useColors()
  // `useCard` reads the context above this group's own provider, so the outer group gets the card
  // and one nested in it none. `toArray` drops null and false before the rows are counted: of
  // [false, A, B] only B gets a rule above it. A row component that itself renders nothing still
  // counts and would leave its rule behind.
  return (
    <View style={useCard()}>
      <IsInGroup value>
        {Children.map(Children.toArray(children), (row, place) => (
          <>
            {place > 0 && <View style={[styles.rule, { backgroundColor: hairline }]} />}
            {row}
          </>
        ))}
      </IsInGroup>
    </View>
  )
}

/** Stands above a card. */
export function SettingHeading({ text }: { text: string }) {
  const { soil } = useColors()
  return (
    <Text role="heading" aria-level={2} style={[styles.heading, { color: soil[900] }]}>
      {text}
    </Text>
  )
}

/** Small print between the cards. */
export const SettingNote = ({ text }: { text: string }) => (
  <Text style={[styles.note, { color: useColors().stone[500] }]}>{text}</Text>
)

type TextsProps = { title: string; sub?: string; isLocked?: boolean; titleLines?: number; onPressSub?: () => void }

/**
 * Takes up the width left over in the line, which pushes the control or arrow to the right end.
 * The title may shrink, so a long one leaves room for the lock.
 */
function SettingTexts({ title, sub, isLocked, titleLines, onPressSub }: TextsProps) {
  const { soil, stone } = useColors()
  // With `onPressSub` the second line becomes a button of its own, apart from a press on the row.
  // An empty `sub` takes no space.
  return (
    <View style={styles.texts}>
      <View style={styles.titleLine}>
        <Text numberOfLines={titleLines} style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
        {isLocked && <LockIcon size={14} color={stone[300]} />}
      </View>
      {!!sub && (
        <Text role={onPressSub && 'button'} onPress={onPressSub} style={[styles.sub, { color: stone[500] }]}>
          {sub}
        </Text>
      )}
    </View>
  )
}

type RowProps = TextsProps & {
  icon?: ReactNode
  haptic?: boolean
  onPress?: () => void
  below?: ReactNode
  children?: ReactNode
}

/**
 * One setting, on a card of its own unless it stands in a group. With `onPress` it leads on; a control of its own goes
 * to its right end, or `below` if it needs the whole width.
 */
export function SettingRow({ icon, haptic, onPress, below, children, ...texts }: RowProps) {
  const { stone } = useColors()
  // A row without `onPress` is a plain View, so it has no press feedback and no arrow. `haptic` is
  // passed on only together with `onPress` and does nothing without it.
  const Row = onPress ? PressCard : View
  return (
    <Row {...(onPress && { haptic, onPress })} style={[styles.row, useCard()]}>
      <View style={styles.line}>
        {icon}
        <SettingTexts {...texts} />
        {children}
        {onPress && <FontIcon name="chevron-forward" size={vs(18)} color={stone[300]} />}
      </View>
      {below}
    </Row>
  )
}

/**
 * `onChange` gets the wanted value. The switch stays where it is until the owner passes a new
 * `isOn`.
 */
type SwitchProps = TextsProps & { isOn: boolean; disabled?: boolean; onChange: (isOn: boolean) => void }

/** A switch that is `disabled` waits for another one and is dimmed; one that `isLocked` stays as it is for good. */
export function SettingSwitch({ isOn, disabled, onChange, ...texts }: SwitchProps) {
  // Both reasons block the row and the switch alike, but only `disabled` dims them; a locked one
  // keeps full strength and shows the lock beside its title.
  const isFixed = disabled || texts.isLocked
  // The area and the switch inside it both report to `onChange`: a press on the row asks for the
  // opposite of `isOn`, the switch passes on its own new value. Both must be blocked together, or
  // one would still let changes through.
  return (
    <View aria-disabled={disabled} style={disabled && styles.dimmed}>
      <SwitchArea disabled={isFixed} onPress={() => onChange(!isOn)}>
        <SettingRow {...texts}>
          <AppSwitch aria-label={texts.title} value={isOn} disabled={isFixed} onValueChange={onChange} />
        </SettingRow>
      </SwitchArea>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: radius.lg, marginBottom: pv(10) },
  rule: { height: 1, marginHorizontal: vs(20) },
  row: { justifyContent: 'center', gap: pv(14), minHeight: pv(72), paddingHorizontal: vs(20), paddingVertical: pv(14) },
  line: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  texts: { flex: 1, gap: 3 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: vs(6) },
  title: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
  sub: { fontSize: 14, lineHeight: 20 },
  heading: { fontSize: 17, fontWeight: 700, marginTop: pv(20), marginBottom: pv(10), marginHorizontal: vs(4) },
  note: { fontSize: 13, lineHeight: 19, marginBottom: pv(14), marginHorizontal: vs(4) },
  dimmed: { opacity: 0.4 },
})
