/*
 * Shows the care notes, links and caretakers of one ward at a time, with a pinned row of chips to
 * switch between wards. The recipients and the care instructions together give the list of wards.
 * The ward shown is the one chosen by chip, else the one the route asks for, else the first. Two
 * sheets, driven by state kept here, add and remove wards. Once the seal is opened, a notice takes
 * the place of all this.
 */
import { useLocalSearchParams } from 'expo-router'
import { Fragment, useEffect, useRef, useState } from 'react'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { CareLinks } from '@/components/legacy/care/CareLinks'
import { CareNotes } from '@/components/legacy/care/CareNotes'
import { Caretakers } from '@/components/legacy/care/Caretakers'
import { NoWards } from '@/components/legacy/care/NoWards'
import { WardRow } from '@/components/legacy/care/WardRow'
import { AddWardSheet, RemoveWardSheet } from '@/components/legacy/care/WardSheets'
import { SealOpened, useIsSealOpened } from '@/components/legacy/room/SealOpened'
import { wardsOf } from '@/domain/legacy/wards'
import { sortByActivity } from '@/domain/people/peopleOrder'
import type { Recipient } from '@/domain/records/people/recipient'
import { useCareInstructions } from '@/services/legacy/careInstructionQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/**
 * The test stands outside `CarePage`, so that page's queries and state exist only while the seal
 * is not opened.
 */
export default function CareScreen() {
  return useIsSealOpened() ? (
    <HeaderScreen title="돌봄 부탁" back="유산">
      <SealOpened />
    </HeaderScreen>
  ) : (
    <CarePage />
  )
}

function CarePage() {
  const { ward: askedFor } = useLocalSearchParams<{ ward?: string }>()
  const recipients = useRecipients()
  const records = useCareInstructions()
  const { data: letters = [] } = useMessages()
  const [chosen, setChosen] = useState<string>()
  const [isAdding, setAdding] = useState(false)
  const [removingId, setRemovingId] = useState<string>()

  // A save replaces its whole list, so no ward shows before its lists are known.
  const isLoaded = !!recipients.data && !!records.data
  // The letters only affect the order and are not waited for: until they arrive, people are sorted
  // against an empty list.
  const people = sortByActivity(recipients.data ?? [], letters)
  const wards = records.data ? wardsOf(people, records.data) : []
  // Finds nothing for an undefined id, which lets the fallbacks below and the removal sheet take
  // an unset choice as it is.
  const wardOf = (id?: string) => wards.find(({ person }) => person.id === id)
  // A chosen ward that has left the list is no longer found, so the page falls back to another
  // instead of going blank. Setting state during render is fine here because it stops as soon as
  // `chosen` has a value.
  const ward = wardOf(chosen) ?? wardOf(askedFor) ?? wards[0]
  // The first ward stays selected when the letters arrive and change the order.
  if (ward && !chosen) setChosen(ward.person.id)

  // Locking the private view has all lists fetched anew: what is being typed outlasts that, unless its ward is hidden.
  const lastWard = useRef(ward)
  // Runs after every render but writes only while both lists are loaded, so a reload leaves the
  // ref at the ward last shown.
  useEffect(() => {
    if (isLoaded) lastWard.current = ward?.person.isPrivate ? undefined : ward
  })
  // During a reload `ward` is undefined while `shown` may not be. The notes and links then stay
  // mounted under the same key, and whatever tests `ward` steps aside.
  const shown = isLoaded ? ward : lastWard.current

  // Pressing the chip of the ward already shown asks to remove it; any other press selects. A pet
  // is only ever selected. Comparing by identity works because both persons come from the same
  // render's list.
  const pressWardChip = (person: Recipient) => {
    if (person.isPet || person !== ward?.person) setChosen(person.id)
    else setRemovingId(person.id)
  }
  const add = () => {
    // The ward may have gone meanwhile, and its question with it, unanswered.
    setRemovingId(undefined)
    setAdding(true)
  }
  // With no ward there is no row to pin; `NoWards` then offers the way to add one.
  const row = ward && <WardRow wards={wards} selected={ward.person.id} onPress={pressWardChip} onAdd={add} />
  // The add sheet hides while the lists reload, but `isAdding` stays set, so it comes back when
  // they are loaded.
  return (
    <>
      <HeaderScreen title="돌봄 부탁" back="유산" pinned={row}>
        <StillHereCard />
        {!isLoaded && <Awaiting queries={[recipients, records]} failure={'돌봄 부탁을\n불러오지 못했어요'} />}
        {isLoaded && !ward && <NoWards onAddFamily={add} />}
        {shown && (
          <Fragment key={shown.person.id}>
            {ward && <Caretakers ward={ward} people={people} />}
            <CareNotes ward={shown} />
            <CareLinks ward={shown} />
            {ward && ward.notes.length + ward.links.length === 0 && (
              <EmptyHero large headline={`${ward.person.name}에 대해\n아직 알려준 게\n없어요`} />
            )}
          </Fragment>
        )}
      </HeaderScreen>
      <AddWardSheet
        visible={isAdding && isLoaded}
        candidates={people.filter(({ id }) => !wardOf(id))}
        onClose={() => setAdding(false)}
        onAdded={setChosen}
      />
      <RemoveWardSheet ward={wardOf(removingId)} onClose={() => setRemovingId(undefined)} />
    </>
  )
}
