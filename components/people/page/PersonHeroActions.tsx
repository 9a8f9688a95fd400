/*
 * Draws a centred row of round icon buttons for writing to a person and inviting them. Nothing is
 * decided here: the owner says which invitations to show and what a press does, and RoundAction
 * gives the buttons one shape and colour.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { InviteIcon } from '@/components/kit/pictures/addIcons'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { PencilLineIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

/**
 * The label is not drawn; it is what a screen reader says for a button that shows just an icon, so
 * it must name the action.
 */
type RoundProps = { label: string; onPress: () => void; children: ReactNode }

/** A way to go on with the person of the page. */
export const RoundAction = ({ label, onPress, children }: RoundProps) => (
  <TapScale aria-label={label} onPress={onPress} style={[styles.round, { backgroundColor: useColors().card }]}>
    {children}
  </TapScale>
)

type Props = {
  onCompose: () => void
  onInvite: () => void
  onSms: () => void
  /**
   * Independent of showSms: with both set the row has three buttons, with neither just the one for
   * writing.
   */
  showInvite: boolean
  showSms: boolean
}

/** What comes first with a person, under their name: to write to them, or to bring them here. */
export function PersonHeroActions({ onCompose, onInvite, onSms, showInvite, showSms }: Props) {
  const ink = useColors().soil[900]
  return (
    <View style={styles.row}>
      <RoundAction label="편지 쓰기" onPress={onCompose}>
        <PencilLineIcon size={vs(24)} color={ink} />
      </RoundAction>
      {showInvite && (
        <RoundAction label="초대하기" onPress={onInvite}>
          <InviteIcon size={vs(24)} color={ink} />
        </RoundAction>
      )}
      {showSms && (
        <RoundAction label="문자로 초대하기" onPress={onSms}>
          <FontIcon name="chatbubble-ellipses-outline" size={vs(25)} color={ink} />
        </RoundAction>
      )}
    </View>
  )
}

/**
 * Width and height alike, with half of it as the radius, which makes the button a circle.
 */
const SIZE = vs(56)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: vs(14), marginTop: pv(16) },
  round: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, alignItems: 'center', justifyContent: 'center' },
})
