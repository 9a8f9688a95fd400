/*
 * Draws the top of a person's page from state that its parent owns: the form, the letter actions
 * and the invitation all come in as props. The hero buttons open the invitation, while the banner
 * receives the matching signals from the same object, so both must be given one and the same
 * `invitation`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PersonNextAction } from '../../domain/records/personNextAction'
import { pv } from '../kit/scale'
import { Text } from '../kit/Text'
import { useColors } from '../kit/theme'
import { PersonAvatar } from './PersonAvatar'
import { PersonHeroActions } from './PersonHeroActions'
import { PersonInviteBanner } from './PersonInviteBanner'
import type { useLetterTo } from './useLetterTo'
import type { PersonForm } from './usePersonForm'
import type { usePersonInvitation } from './usePersonInvitation'

type Props = {
  form: PersonForm
  /**
   * Results of hooks that the parent has called. Calling the hooks again in here would create
   * separate state.
   */
  letter: ReturnType<typeof useLetterTo>
  invitation: ReturnType<typeof usePersonInvitation>
  onAction: (action: PersonNextAction['action']) => void
}

/** Whose page it is, and what suits them now. Of someone who is being added there is only the picture yet. */
export function PersonHead({ form, letter, invitation, onAction }: Props) {
  const { soil } = useColors()
  // Starts at the cap, so the picture has its full gap until the banner reports a height. A
  // reported 0 closes the gap, and a tall banner still leaves no more than `UNDER_BANNER`.
  const [bannerHeight, setBannerHeight] = useState(UNDER_BANNER)
  const { person } = form
  // The banner and the name need a saved person. This return must stay below the hooks, which have
  // to run in the same order on every render.
  if (!person) return <PersonAvatar form={form} />
  return (
    <>
      <PersonInviteBanner
        recipient={person}
        onHeight={setBannerHeight}
        openShareSignal={invitation.signals.share}
        openSmsSignal={invitation.signals.sms}
        onCompose={() => letter.openComposeToThisPerson()}
        onAction={onAction}
      />
      <View style={{ marginTop: Math.min(bannerHeight, UNDER_BANNER) }}>
        <PersonAvatar form={form} />
      </View>
      <Text role="heading" numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
        {person.name}
      </Text>
      <PersonHeroActions
        onCompose={letter.openWriteMenuForThisPerson}
        onInvite={() => invitation.open('share')}
        onSms={() => invitation.open('sms')}
        showInvite={invitation.isOffered}
        showSms={invitation.isOfferedBySms}
      />
    </>
  )
}

/**
 * May stand below the component that uses it, since it is read only on rendering, after the module
 * has loaded.
 */
const UNDER_BANNER = pv(14)

const styles = StyleSheet.create({
  name: { marginTop: pv(16), fontSize: 24, lineHeight: 32, fontWeight: 700, textAlign: 'center' },
})
