/*
 * Shows the invite banner, hero actions and mail list for one of the user's people, picked with
 * chips. PersonPieceSamples turns the chosen id into a person and hands it to PersonPieces, which
 * holds the remaining state. The hero's invite and SMS buttons reach the banner indirectly: they
 * raise counters that the banner receives as signals.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import type { PersonMailKey } from '../../domain/personMail'
import type { Recipient } from '../../domain/records/recipient'
import { useRecipients } from '../../services/recipientQueries'
import { showToast } from '../../stores/toast'
import { LetterRow } from '../letters/LetterRow'
import { ChoiceChips } from '../people/ChoiceChips'
import { PersonHeroActions } from '../people/PersonHeroActions'
import { PersonInviteBanner } from '../people/PersonInviteBanner'
import { PersonMailEmptyHero, PersonMailFilterChips, PersonMailLoading } from '../people/PersonMail'
import { usePersonMailCategories } from '../people/usePersonMailCategories'
import { Sample } from './Sample'

/**
 * Mounted with the person's id as its key, so choosing someone else starts afresh: both signals
 * return to 0 and the mail filter to its first value.
 */
function PersonPieces({ person }: { person: Recipient }) {
  // Counters rather than booleans, so a repeated press still changes the prop: share goes 0, 1, 2,
  // where a flag would stay true.
  const [signals, setSignals] = useState({ share: 0, sms: 0 })
  const [height, setHeight] = useState(0)
  const [selected, setSelected] = useState<PersonMailKey>('받은')
  const { isLoading, categories } = usePersonMailCategories(person)
  // A missing category counts as an empty list, so the empty hero shows once loading is over.
  const cards = categories.find(({ key }) => key === selected)?.cards ?? []
  const compose = () => showToast('편지를 써요')
  return (
    <>
      <Sample name={`PersonInviteBanner: ${Math.round(height)}`}>
        <PersonInviteBanner
          recipient={person}
          onHeight={setHeight}
          openShareSignal={signals.share}
          openSmsSignal={signals.sms}
          onCompose={compose}
          onAction={action => showToast(JSON.stringify(action), 'info')}
        />
      </Sample>
      <Sample name="PersonHeroActions">
        <PersonHeroActions
          onCompose={compose}
          onInvite={() => setSignals({ ...signals, share: signals.share + 1 })}
          onSms={() => setSignals({ ...signals, sms: signals.sms + 1 })}
          showInvite
          showSms
        />
      </Sample>
      <Sample name="PersonMail">
        <PersonMailFilterChips categories={categories} selected={selected} onSelect={setSelected} onCompose={compose} />
        {isLoading && <PersonMailLoading />}
        {cards.map(({ id, path, ...card }) => (
          <LetterRow key={id} {...card} onPress={() => router.push(path)} />
        ))}
        {!isLoading && cards.length === 0 && <PersonMailEmptyHero category={selected} recipient={person} />}
      </Sample>
    </>
  )
}

/** What stands around one person's page, for each of the user's people. */
export function PersonPieceSamples() {
  const { data: people = [] } = useRecipients()
  const [chosen, setChosen] = useState<string>()
  // Before a chip is pressed, or when the chosen id is no longer in the list, the first person
  // stands in.
  const person = people.find(({ id }) => id === chosen) ?? people[0]
  // Covers both an empty list and a query that has no data yet.
  if (!person) return null
  return (
    <>
      <Sample name="인연">
        <ChoiceChips
          name="인연"
          choices={people.map(({ id, name }) => ({ value: id, label: name }))}
          chosen={person.id}
          onChoose={setChosen}
        />
      </Sample>
      <PersonPieces key={person.id} person={person} />
    </>
  )
}
