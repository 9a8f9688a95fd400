/*
 * Draws the top of a person's page: an invitation banner, the picture, the name, the round actions
 * and the guesses about death. The person is read from the form, and without one the picture
 * stands alone. The banner and the round actions work on the same invitation: the buttons call its
 * open, and the banner receives its signals.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { DeathGuesses } from '@/components/people/DeathGuesses'
import type { PersonForm } from '@/components/people/form/usePersonForm'
import { PersonInviteBanner } from '@/components/people/inviting/PersonInviteBanner'
import type { usePersonInvitation } from '@/components/people/inviting/usePersonInvitation'
import { PersonAvatar } from '@/components/people/PersonAvatar'
import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import { PersonHeroActions } from './PersonHeroActions'
import type { useLetterTo } from './useLetterTo'

type Props = {
  form: PersonForm
  /**
   * Serves two ways of writing: the banner goes straight to composing, while the round button
   * opens the write menu.
   */
  letter: ReturnType<typeof useLetterTo>
  invitation: ReturnType<typeof usePersonInvitation>
  onAction: (action: PersonNextAction['action']) => void
}

/** Whose page it is, and what suits them now. Of someone who is being added there is only the picture yet. */
export function PersonHead({ form, letter, invitation, onAction }: Props) {
  const { soil } = useColors()
  // Starts at the full gap, so the picture stands where it would under a tall banner until the
  // real height is reported.
  const [bannerHeight, setBannerHeight] = useState(UNDER_BANNER)
  const { person } = form
  if (!person) return <PersonAvatar form={form} />
  // The gap above the picture is the smaller of the two heights: a banner of 0 leaves none, and
  // one taller than UNDER_BANNER leaves just UNDER_BANNER. It thus shrinks smoothly with a banner
  // that closes.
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
      <DeathGuesses people={[person]} isCentered style={styles.guess} />
    </>
  )
}

/**
 * The largest gap between banner and picture. Being read during rendering, it may stand below the
 * component.
 */
const UNDER_BANNER = pv(14)

const styles = StyleSheet.create({
  name: { marginTop: pv(16), fontSize: 24, lineHeight: 32, fontWeight: 700, textAlign: 'center' },
  guess: { marginTop: pv(18) },
})
