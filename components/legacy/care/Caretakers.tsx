import { PlusIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { PeopleBanner } from '@/components/legacy/trusted/PeopleBanner'
import { PeopleChoiceSheet, usePeopleChoice } from '@/components/legacy/trusted/PeopleChoiceSheet'
import { withObj, withTopicParticle } from '@/domain/korean/koreanParticles'
import { peopleOf } from '@/domain/legacy/trustedPeople'
import type { Ward } from '@/domain/legacy/wards'
import { joinNamesEge } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { useCareSave } from './useCareSave'

const bannerText = (ward: string, caretakers: string[]) =>
  caretakers.length > 0
    ? `${withTopicParticle(ward)}\n${joinNamesEge(caretakers)}\n부탁할게요`
    : `${withObj(ward)} 돌봐줄 사람이\n아직 없어요`

/** Who is asked to look after a ward. */
export function Caretakers({ ward, people }: { ward: Ward; people: readonly Recipient[] }) {
  const { soil } = useColors()
  const { person, caretakerRecipientIds: ids } = ward
  const choice = usePeopleChoice(ids)
  const { save, isSaving } = useCareSave(person.id, choice.close)
  const caretakers = peopleOf(ids, people)
  const names = caretakers.map(({ name }) => name)
  return (
    <>
      <PeopleBanner
        copy={bannerText(person.name, names)}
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
