/*
 * Puts together the page of one person, or of someone about to be added, from a form, a scroll
 * object, the letters and the invitation. These are created once here and handed to the tabs, so
 * edits made in one tab are still there in another and a single bar saves them. The address
 * parameters choose the first tab and the first kind of letters, and may ask for something to be
 * done on arrival, which goes to usePersonJumps. The menu, sheets and privacy cover lie beside the
 * frame and not inside its scroll.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { PrivateCover } from '@/components/kit/screens/PrivateCover'
import { PersonStyleTab } from '@/components/learned/PersonStyleTab'
import { PersonIntro } from '@/components/people/form/PersonIntro'
import { PersonNotes } from '@/components/people/form/PersonNotes'
import { PersonSaveBar } from '@/components/people/form/PersonSaveBar'
import { PersonSheets } from '@/components/people/form/PersonSheets'
import type { PersonParams } from '@/components/people/form/personForm'
import { SyncSheets } from '@/components/people/form/SyncSheets'
import { usePersonForm } from '@/components/people/form/usePersonForm'
import { usePersonInvitation } from '@/components/people/inviting/usePersonInvitation'
import type { Recipient } from '@/domain/records/people/recipient'
import { letterMemoryQuery, personStyleTypeQuery } from '@/services/learned/letterMemoryQueries'
import { recipientAvatar } from '@/services/people/avatars'
import { useDeleteRecipient } from '@/services/people/recipientQueries'
import { showToast } from '@/stores/notices/toast'
import { PersonAlbum } from './PersonAlbum'
import { PersonFrame } from './PersonFrame'
import { PersonHead } from './PersonHead'
import { PersonLetterKinds, PersonLetters } from './PersonLetters'
import { PersonMemories } from './PersonMemories'
import { PersonPageMenu } from './PersonPageMenu'
import { usePageScroll } from './pageScroll'
import { firstLetters, firstTab, NEW_PERSON_TABS, PERSON_TABS, type PersonTab } from './personTabs'
import { useLetterTo } from './useLetterTo'
import { usePersonJumps } from './usePersonJumps'
import { usePersonLetters } from './usePersonLetters'

/** The tabs of the page, and whether the user's way of writing to someone was found anew. */
function usePersonTabs(id = '') {
  // The hooks stand above the early return because a new person has an empty id at first, and
  // their order must not change once there is a real one.
  const cache = useQueryClient()
  const { data: style } = useQuery(personStyleTypeQuery(id))
  // Fetches the memories ahead of time, so the tab that shows them need not begin from nothing.
  useEffect(() => {
    if (id) cache.prefetchQuery(letterMemoryQuery(id))
  }, [id, cache])
  if (!id) return NEW_PERSON_TABS
  // Only the style tab can be marked. Until its query has an answer, the missing style counts as
  // not new.
  return PERSON_TABS.map(group => group.map(tab => ({ ...tab, isNew: tab.key === 'style' && !!style?.fresh })))
}

/** Someone is added here; afterwards all that belongs to them is here, and what the user wants to do with them. */
export function PersonPage({ params, person }: { params: PersonParams; person?: Recipient }) {
  // Held by the page and not by a tab, since tabs come and go while unsaved changes have to stay.
  const form = usePersonForm(params, person)
  const scroll = usePageScroll()
  const tabs = usePersonTabs(person?.id)
  // The parameters are read for the first render alone; from then on the tab belongs to the user
  // and to the jumps.
  const [tab, showTab] = useState<PersonTab>(() => firstTab(params))
  const letters = usePersonLetters(person, firstLetters(params), params.t)
  const letter = useLetterTo(person)
  const invitation = usePersonInvitation(person)
  const invite = () => invitation.open('share')
  // Gets everything it may have to move: the form, the scroll, the tabs, the letter and the
  // invitation. It also answers the banner's actions and takes the layout of the items in the
  // basic tab.
  const jumps = usePersonJumps({ form, scroll, tab, showTab, letter, invite, go: params.go })

  const [isMenuOpen, setMenuOpen] = useState(false)
  const { mutate: remove, isPending: isRemoving } = useDeleteRecipient()
  // Runs after the menu's question has been answered. The menu button stays disabled while it is
  // pending.
  const doDeleteRecipient = ({ id }: Recipient) =>
    remove(id, {
      // The page is left on success alone, so a failed removal keeps the user where they were.
      // Callbacks given to mutate are skipped if the page has unmounted in the meantime.
      onSuccess: () => {
        showToast('인연에서 삭제했어요')
        form.leave()
      },
    })

  // What was changed while a save runs would leave with the page.
  const untouchable = form.isSaving && styles.untouchable
  // Most tabs mount when chosen and are dropped after. PersonNotes and PersonAlbum stay mounted
  // and are told whether they are shown, so what they hold survives a change of tab. The save bar
  // is missing on the letters and style tabs, and the swipe back is switched off while there are
  // unsaved changes.
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: !form.hasChanges }} />
      <PersonFrame
        scroll={scroll}
        back="뒤로"
        onMenu={person && (() => setMenuOpen(true))}
        isMenuDisabled={isRemoving || form.isSaving}
        head={
          <View style={untouchable}>
            <PersonHead form={form} letter={letter} invitation={invitation} onAction={jumps.handleBannerAction} />
          </View>
        }
        tabs={tabs}
        tab={tab}
        onTab={showTab}
        filters={tab === 'letters' && <PersonLetterKinds letters={letters} scroll={scroll} />}
        bar={tab !== 'letters' && tab !== 'style' && <PersonSaveBar form={form} />}
      >
        <View style={untouchable}>
          {tab === 'letters' && <PersonLetters person={person} letters={letters} scroll={scroll} />}
          {tab === 'style' && person && (
            <View style={styles.style}>
              <PersonStyleTab person={person} avatarUri={recipientAvatar(person)} />
            </View>
          )}
          <PersonNotes form={form} scroll={scroll} isShown={tab === 'memo'} focusNote={params.focusNote} />
          {tab === 'memory' && <PersonMemories form={form} />}
          <PersonAlbum form={form} scroll={scroll} isShown={tab === 'album'} />
          {tab === 'basic' && <PersonIntro form={form} onItemLayout={jumps.onItemLayout} />}
        </View>
      </PersonFrame>
      <PersonSheets form={form} />
      {person && (
        <PersonPageMenu
          person={person}
          isOpen={isMenuOpen}
          setOpen={setMenuOpen}
          onWrite={letter.openWriteMenuForThisPerson}
          onInvite={invitation.isOffered ? invite : undefined}
          onDelete={() => doDeleteRecipient(person)}
        />
      )}
      {/* Whoever came to do something is not asked for anything else. */}
      {person && !params.go && <SyncSheets recipient={person} change={form.change} />}
      <PrivateCover
        isPrivate={form.person?.isPrivate === true}
        holdsWork={form.hasChanges || form.sheet !== null}
        leave={form.leave}
      />
    </>
  )
}

/**
 * Lets touches through to nothing in the head and the body during a save; the tabs and the bar lie
 * outside the views that use it.
 */
const styles = StyleSheet.create({ style: { paddingBottom: pv(100) }, untouchable: { pointerEvents: 'none' } })
