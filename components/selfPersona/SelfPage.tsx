/*
 * Puts together the page of one self: a head, tabs, a save bar and the sheets above it. A single
 * form from useSelfForm holds the edited values and is handed to the head, album, intro and
 * sheets, so a change made in one is seen by the others and saved together. The route's parameters
 * choose the first tab and may lead to a note; afterwards the tab is local state. Letters and
 * learned items come from their own queries, outside the form.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { PersonSaveBar } from '@/components/people/form/PersonSaveBar'
import { MemoLines } from '@/components/people/MemoLines'
import { PersonFrame } from '@/components/people/page/PersonFrame'
import { PersonLetterKinds, PersonLetters } from '@/components/people/page/PersonLetters'
import { PersonMailLoading } from '@/components/people/page/PersonMail'
import { usePageScroll } from '@/components/people/page/pageScroll'
import { usePersonLetters } from '@/components/people/page/usePersonLetters'
import { TabLoading } from '@/components/profile/TabLoading'
import { DEFAULT_NOW_LABEL, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import { selfLearnedQuery } from '@/services/learned/selfLearnedQueries'
import { selfPersonaAvatarUri } from '@/services/people/selfPersonaQueries'
import { ProfileSelfNotesTab } from './ProfileSelfNotesTab'
import { SelfLearnedSection } from './SelfLearnedSection'
import { SelfPageAlbum } from './SelfPageAlbum'
import { SelfPageHead } from './SelfPageHead'
import { SelfPageIntro } from './SelfPageIntro'
import { SelfPageSheets } from './SelfPageSheets'
import { useSelfForm } from './useSelfForm'

/** In groups, which a dot parts. */
const TABS = [
  [{ key: 'letters', label: '편지' }],
  [
    { key: 'memo', label: '메모' },
    { key: 'memory', label: '기억' },
    { key: 'album', label: '앨범' },
  ],
  [{ key: 'basic', label: '소개' }],
] as const

export type SelfPageParams = {
  id?: string
  /**
   * Comes from the route, so it may be any text; firstTab matches it against the known keys.
   */
  tab?: string
  /** A note to lead to. */
  focusNote?: string
}

/**
 * Derived from TABS, so a tab added there joins the union by itself; its content still has to be
 * added to the render below.
 */
type SelfTab = (typeof TABS)[number][number]['key']

/**
 * A known tab wins, "memory" giving "memory" even with a note to lead to. "basic" is passed over
 * on purpose: with a note it gives "memo", without one the fallback is "basic" anyway. An unknown
 * or absent tab goes the same way.
 */
const firstTab = ({ tab, focusNote }: SelfPageParams): SelfTab =>
  TABS.flat().find(({ key }) => key === tab && key !== 'basic')?.key ?? (focusNote ? 'memo' : 'basic')

/** One of the user's own selves: the letters with them, and all that is known and kept of them. */
export function SelfPage({ params }: { params: SelfPageParams }) {
  const form = useSelfForm(params.id)
  const { user, persona, isPresent, recipient, isLoading, values, change, hasChanges, isSaving, save } = form
  const scroll = usePageScroll()
  // Computed once on mounting; later changes of the parameters don't move the user off the tab
  // they are on.
  const [tab, showTab] = useState(() => firstTab(params))
  const letters = usePersonLetters(recipient, '받은')

  const cache = useQueryClient()
  // The prefetch and the memory tab must use the same key, or the section would not find what was
  // fetched for it.
  const learnedKey = isPresent ? 'now' : persona.id
  useEffect(() => {
    // Starts loading before the memory tab is opened. A failed prefetch doesn't throw; the
    // section's own query deals with failure.
    cache.prefetchQuery(selfLearnedQuery(learnedKey))
  }, [cache, learnedKey])

  // Unsaved changes turn off the swipe back and bring up the save bar. While saving, the content
  // takes no touches and the menu is disabled, so the values can't be edited from there in the
  // meantime. The present self gets no menu, and with it no way to the deletion. The memo tab
  // waits for its notes, since edits are made on the list held in the form.
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: !hasChanges }} />
      <PersonFrame
        scroll={scroll}
        back="인연"
        onMenu={isPresent ? undefined : () => form.openSheet('menu')}
        isMenuDisabled={isSaving}
        head={<SelfPageHead form={form} />}
        tabs={TABS}
        tab={tab}
        onTab={showTab}
        filters={tab === 'letters' && <PersonLetterKinds letters={letters} scroll={scroll} />}
        bar={
          hasChanges && (
            <PersonSaveBar form={{ canSave: true, isSaving, saveLabel: '저장하기', submit: () => save() }} />
          )
        }
      >
        {isLoading ? (
          <PersonMailLoading />
        ) : (
          <View style={{ pointerEvents: isSaving ? 'none' : 'auto' }}>
            {tab === 'letters' && <PersonLetters person={recipient} letters={letters} scroll={scroll} />}
            {tab === 'memo' && form.notesLoad && <TabLoading load={form.notesLoad} />}
            {tab === 'memo' && !form.notesLoad && (
              <>
                <ProfileSelfNotesTab
                  notes={values.notes}
                  onChange={edit => change(({ notes }) => ({ notes: [...edit(notes)] }))}
                  autoWrite={params.tab === 'memo' && !params.focusNote}
                  focusNote={params.focusNote}
                  onFocusChip={scroll.toPlace}
                  withTitle
                />
                <MemoLines recipientId={`${SELF_RECIPIENT_ID}:${persona.id}`} />
              </>
            )}
            {tab === 'memory' && (
              <SelfLearnedSection
                personaKey={learnedKey}
                label={isPresent ? DEFAULT_NOW_LABEL : persona.label || '이 나'}
                avatarUri={selfPersonaAvatarUri(values.avatarUrl, user, isPresent ? null : values)}
              />
            )}
            {tab === 'album' && <SelfPageAlbum form={form} />}
            {tab === 'basic' && <SelfPageIntro form={form} />}
          </View>
        )}
      </PersonFrame>
      <SelfPageSheets form={form} />
    </>
  )
}
