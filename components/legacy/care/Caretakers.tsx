/*
 * Shows who looks after a ward in a banner, and opens a sheet for choosing them when it is
 * pressed. The stored ids feed both: the banner names the people they resolve to, and the choice
 * starts from them. Confirming applies the choice to the ids that the save hands over, and success
 * closes the sheet.
 */
import { PlusIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { PeopleBanner } from '@/components/legacy/trusted/PeopleBanner'
import { PeopleChoiceSheet, usePeopleChoice } from '@/components/legacy/trusted/PeopleChoiceSheet'
import { withObj, withTopicParticle } from '@/domain/korean/koreanParticles'
import { peopleOf } from '@/domain/legacy/trustedPeople'
import { needsCare, type Ward } from '@/domain/legacy/wards'
import { isElder } from '@/domain/people/kin'
import { casualStem, joinNamesEge } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { useCareSave } from './useCareSave'

/**
 * The ward's own state is asked first, so a ward that needs no care gets the farewell text
 * whatever caretakers are stored. The line breaks are part of the copy.
 */
function bannerText(ward: Recipient, caretakers: Recipient[]) {
  const called = casualStem(ward)
  if (!needsCare(ward)) return `세상을 ${isElder(ward) ? '떠나신' : '떠난'} ${called}의\n돌봄 부탁은 전하지 않아요`
  return caretakers.length > 0
    ? `${withTopicParticle(called)}\n${joinNamesEge(caretakers)}\n부탁할게요`
    : `${withObj(called)} 돌봐줄 사람이\n아직 없어요`
}

/** Who is asked to look after a ward. */
export function Caretakers({ ward, people }: { ward: Ward; people: readonly Recipient[] }) {
  const { soil } = useColors()
  const { person, caretakerRecipientIds: ids } = ward
  const choice = usePeopleChoice(ids)
  const { save, isSaving } = useCareSave(person.id, choice.close)
  // Caretakers who have died are left out of the banner alone; their ids stay in the record and in
  // the choice. If none remain, the banner says that nobody is there yet.
  const caretakers = needsCare(person) ? peopleOf(ids, people).filter(person => !hasDied(person)) : []
  return (
    <>
      <PeopleBanner
        copy={bannerText(person, caretakers)}
        people={[person, ...caretakers]}
        mark={<PlusIcon size={vs(20)} color={soil[700]} />}
        onPress={choice.open}
      />
      <PeopleChoiceSheet
        choice={choice}
        question="누구에게 돌봐달라고 부탁할까요?"
        title="돌봐줄 사람"
        candidates={people.filter(({ id, isPet }) => !isPet && id !== person.id)}
        isSaving={isSaving}
        onConfirm={() =>
          save(({ caretakerRecipientIds }) => ({ caretakerRecipientIds: choice.madeTo(caretakerRecipientIds) }))
        }
      />
    </>
  )
}
