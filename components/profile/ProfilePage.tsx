/*
 * Puts together the user's own profile page: an avatar, a row of tabs, a save bar and the question
 * about unsaved changes. One form, held by the page, feeds the avatar, the info tab, the bar and
 * the question, so what has been typed outlives a change of tab. The notes go another way: they
 * are saved through `useOwnList` as they change and don't wait for the bar. Until the user is
 * loaded, the tab's place is taken by the loading state.
 */
import { usePrefetchQuery } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { SaveConfirmSheet } from '@/components/kit/sheets/SaveConfirmSheet'
import { PersonSaveBar } from '@/components/people/form/PersonSaveBar'
import { MemoLines } from '@/components/people/MemoLines'
import { EditableAvatar } from '@/components/people/page/EditableAvatar'
import { PersonFrame } from '@/components/people/page/PersonFrame'
import { type PageScroll, usePageScroll } from '@/components/people/page/pageScroll'
import { ProfileDiaryTab } from '@/components/profile/diary/ProfileDiaryTab'
import { ProfileHabitsTab } from '@/components/profile/habits/ProfileHabitsTab'
import { ProfileInfoTab } from '@/components/profile/info/ProfileInfoTab'
import { ProfileWordsTab } from '@/components/profile/words/ProfileWordsTab'
import { ProfileSelfNotesTab } from '@/components/selfPersona/ProfileSelfNotesTab'
import { PROFILE_TABS } from '@/domain/account/profileTabs'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { User } from '@/domain/records/account/user'
import { wordCandidatesQuery } from '@/services/account/accountQueries'
import { meAvatar } from '@/services/people/avatars'
import { showTryLater } from '@/stores/notices/failure'
import { ProfileStyleTab } from './ProfileStyleTab'
import { TabLoading } from './TabLoading'
import { useOwnList } from './useOwnList'
import { type ProfileForm, useProfileForm } from './useProfileForm'
import { type ProfileParams, useProfileTab } from './useProfileTab'

/**
 * A picked avatar goes into the page's form through `change`; nothing is saved from here. `values`
 * is null until the user has loaded, and until then the avatar can't be changed.
 */
function OwnAvatar({ form: { values, change, isSaving } }: { form: ProfileForm }) {
  const [isMenuOpen, setMenuOpen] = useState(false)
  // The picker reports its own state through `onPicking`, and that comes back as `disabled`, so a
  // second pick can't start during the first.
  const [isPicking, setPicking] = useState(false)
  return (
    <EditableAvatar
      avatarUrl={values?.avatarUrl}
      uri={meAvatar(values)}
      onChange={avatarUrl => change({ avatarUrl })}
      isLoaded={values !== null}
      disabled={!values || isPicking || isSaving}
      isMenuOpen={isMenuOpen}
      onMenu={setMenuOpen}
      onPicking={setPicking}
    />
  )
}

/**
 * Shows the user's notes about themselves, with the memo lines kept under the user's own recipient
 * id below them. A failed save is caught here and told to the user, so the tab needn't handle it.
 */
function OwnNotes({ user, autoWrite, scroll }: { user: User; autoWrite: boolean; scroll: PageScroll }) {
  const [notes, save] = useOwnList(user, 'selfNotes')
  return (
    <>
      <ProfileSelfNotesTab
        notes={notes}
        onChange={change => save(change).catch(error => showTryLater('저장하지 못했어요', error))}
        autoWrite={autoWrite}
        onFocusChip={scroll.toPlace}
      />
      <MemoLines recipientId={SELF_RECIPIENT_ID} />
    </>
  )
}

/** What the service knows of the user: what they tell it themselves, and what it has counted in their letters. */
export function ProfilePage({ params }: { params: ProfileParams }) {
  const form = useProfileForm()
  // `isSaving` locks the avatar and the tab's content, while `isWriting` is what the bar and the
  // sheet show as being saved.
  const { values: user, hasChanges, isSaving, isWriting, save, guard } = form
  const scroll = usePageScroll()
  // `go` says what the page was opened for: `unwritten` opens that part of the habits, and `write`
  // starts writing in the notes or the diary.
  const { tab, go, showTab } = useProfileTab(params)
  // Fetches ahead, whichever tab is open, and doesn't hold up the drawing of the page.
  usePrefetchQuery(wordCandidatesQuery)
  // These two tabs have nothing to edit, so they get no save bar; unsaved changes from another tab
  // are still in the form.
  const isOnlyRead = tab === 'habits' || tab === 'style'
  // The swipe back is off while there are unsaved changes. A different `user.id` mounts the
  // content anew, so no tab keeps the state of another user. A new `params.t` does the same for
  // notes and diary, which lets `autoWrite` take effect again on a second visit.
  return (
    <>
      <Stack.Screen options={{ gestureEnabled: !hasChanges }} />
      <PersonFrame
        scroll={scroll}
        back="나"
        head={<OwnAvatar form={form} />}
        tabs={PROFILE_TABS}
        tab={tab}
        onTab={showTab}
        bar={
          !isOnlyRead && (
            <PersonSaveBar form={{ canSave: hasChanges, isSaving: isWriting, saveLabel: '저장하기', submit: save }} />
          )
        }
      >
        {user ? (
          <View key={user.id} style={{ pointerEvents: isSaving ? 'none' : 'auto' }}>
            {tab === 'habits' && (
              <ProfileHabitsTab expandUnwritten={go === 'unwritten'} onFocusUnwritten={scroll.toTitle} />
            )}
            {tab === 'style' && <ProfileStyleTab />}
            {tab === 'words' && <ProfileWordsTab user={user} scroll={scroll} />}
            {tab === 'me' && <OwnNotes key={params.t} user={user} autoWrite={go === 'write'} scroll={scroll} />}
            {tab === 'diary' && <ProfileDiaryTab key={params.t} autoWrite={go === 'write'} scroll={scroll} />}
            {tab === 'info' && <ProfileInfoTab user={user} onChange={form.change} go={go} scroll={scroll} />}
          </View>
        ) : (
          <TabLoading load={form.userLoad} />
        )}
      </PersonFrame>
      <SaveConfirmSheet
        visible={guard.isAsking}
        title="수정한 내용을 저장할까요?"
        saveLabel="저장하기"
        saving={isWriting || !hasChanges}
        onSave={() => {
          // The question is withdrawn first, as when the sheet is closed, and then the save
          // starts. Of the sheet's handlers, discarding is the one that calls `goOn`.
          guard.stay()
          save()
        }}
        onDiscard={guard.goOn}
        onClose={guard.stay}
        onClosed={guard.onClosed}
      />
    </>
  )
}
