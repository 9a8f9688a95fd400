/*
 * Keeps one postcard at a time in the talk's state and hands it to `sending`, either to go out at
 * once or to open in the compose screen. A picture tapped under an answer becomes the `postcard`
 * work in `pick`, and later edits of its place, recipient or body all pass through `change`, which
 * merges them into that work. What leaves is built by `outgoingOf` under the work's key, which
 * edits don't touch, so that the send state kept under that key still belongs to it.
 */
import type { Said, Talk } from '@/components/agent/talk'
import { SOMETHING_ELSE } from '@/components/agent/talk'
import { selectionHaptic } from '@/device/system/haptics'
import {
  firstWords,
  isPostcardSuggestion,
  type PostcardWork,
  postcardDraftOf,
  typedPlace,
} from '@/domain/agent/postcardWork'
import { quotedWithRo } from '@/domain/korean/koreanParticles'
import { isUnreachable } from '@/domain/people/contacts'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { AgentCard } from '@/domain/records/letters/agent'
import { squashPostcardBody } from '@/domain/suggestions/photoEntries'
import { photoMatchOf } from '@/domain/suggestions/suggestedLetter'
import { newSaveKey } from '@/services/letters/message'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSuggestions } from '@/services/suggestions/suggestionQueries'
import { aiService } from '@/services/writing/ai'
import { showToast } from '@/stores/notices/toast'
import { askToSend, type Outgoing, type Sending } from './useSending'

const PICTURES_OFFERED = 4
const PEOPLE_OFFERED = 5

/**
 * Both cards carry the same compose action; only `act` and the label tell the album from the
 * camera.
 */
const manualCard = (act: string, label: string): AgentCard => ({
  kind: 'act',
  act,
  label,
  action: { type: 'compose', label: '엽서 쓰기', postcard: true },
})
const MANUAL_CARDS = [
  manualCard('postcard_album', '앨범에서 직접 고르기'),
  manualCard('postcard_camera', '카메라로 직접 찍기'),
]

export type Postcards = ReturnType<typeof usePostcards>

/** Makes a postcard within the talk, from a picture that home suggests. There is one at a time. */
export function usePostcards(talk: Talk, sending: Sending) {
  const { data: suggestions } = useSuggestions()
  const { data: people = [] } = useRecipients()
  // The work holds just the id, so this is undefined while nobody is chosen, and also when the
  // chosen person is not in the loaded list.
  const personOf = ({ recipientId }: PostcardWork) => people.find(({ id }) => id === recipientId)

  /** Changes the postcard, and moves it under a new answer if there is one. */
  const change = (changes: Partial<PostcardWork>, said?: Said) => {
    // Read from the store at the moment of the change, because `rewrite` gets here only after a
    // reply from the network.
    const { postcard } = talk.getState()
    if (!postcard) return
    const entryId = said ? talk.answer(said) : postcard.entryId
    talk.setState({ postcard: { entryId, work: { ...postcard.work, ...changes } } })
  }

  const showChoices = () => {
    // The cut comes after the filter, so suggestions that can't be postcards don't use up the four
    // places.
    const postcards = suggestions.filter(isPostcardSuggestion).slice(0, PICTURES_OFFERED)
    const text =
      postcards.length > 0
        ? '엽서로 남길 만한 사진을 골라 봤어요. 마음에 드는 한 장을 눌러 주세요.'
        : "지금 엽서로 남길 만한 사진 제안이 아직 없어요. 앨범에서 직접 고르거나 카메라로 찍어서 엽서를 쓸 수 있어요. 사진첩 연결이 켜져 있는지 설정의 '연결·제안'에서 확인해 보셔도 좋아요."
    talk.answer({ text, postcards, cards: MANUAL_CARDS, followups: SOMETHING_ELSE })
  }

  // Puts a new postcard in the place of the one before. The other pictures are offered again under
  // the new answer, so that the user can still switch.
  const pick = (sug: Suggestion, shown: Suggestion[]) => {
    const place = sug.pc?.place ?? ''
    selectionHaptic()
    // With the place '제주' this reads '제주 사진으로 할래요', and without one '이 사진으로 할래요'.
    talk.hear(`${place || '이'} 사진으로 할래요`)
    const entryId = talk.answer({
      text: `${place && `${place}에서 찍은 `}사진으로 엽서를 써 봤어요. 받는 사람을 고르고, 장소와 글을 고쳐서 바로 보낼 수 있어요.`,
      postcards: shown.filter(other => other !== sug),
    })
    // Each pick gets its own key, even for the same picture, and starts without a recipient, which
    // `send` refuses.
    const work = { key: `postcard ${newSaveKey()}`, sug, place, body: firstWords(sug), recipientId: null }
    talk.setState({ postcard: { entryId, work }, asksForPlace: false })
  }

  const askPlace = () => {
    // A waiting act would claim the next typed line in `sendTyped`, so it is dropped before the
    // place is asked for.
    talk.setState({ pendingAct: null, asksForPlace: true })
    talk.answer({ text: '엽서에 넣을 장소를 아래 입력창에 적어 주세요.\n예) 제주 협재해변' })
  }
  const takePlace = (text: string) => {
    const place = typedPlace(text)
    talk.setState({ asksForPlace: false })
    talk.hear(text)
    change({ place }, { text: `장소를 ${quotedWithRo(place)} 바꿨어요.` })
  }

  const rewrite = ({ body, recipientId }: PostcardWork, label: string, instruction: string) => {
    // Checked before `hear`, so that a tap during other work leaves no line in the talk without an
    // answer.
    if (talk.getState().isBusy) return
    talk.setState({ asksForPlace: false })
    talk.hear(label)
    // An empty reply keeps the old body. A failure only adds an answer: the work isn't changed and
    // stays under its present entry.
    talk.whileBusy(() =>
      aiService
        .refine({ text: body, instruction, allowLengthChange: true, recipientId: recipientId ?? undefined })
        .then(
          ({ text }) =>
            change(
              { body: squashPostcardBody(text || body) },
              { text: '글을 고쳐 봤어요. 마음에 드시면 바로 보내세요.' },
            ),
          () => talk.answer({ text: '지금은 글을 고치지 못했어요. 잠시 뒤에 다시 눌러 주세요.' }),
        ),
    )
  }

  // `pcPlace` is passed only when the place is empty; otherwise `false` is spread, which adds
  // nothing.
  const outgoingOf = (work: PostcardWork): Outgoing => ({
    key: work.key,
    beginning: { draft: postcardDraftOf(work, personOf(work)), isByAi: true, photoMatch: photoMatchOf(work.sug) },
    screen: { pathname: '/message/compose', params: { from: 'home', ...(!work.place && { pcPlace: '1' }) } },
  })
  // There is no work yet, so the key is simply 'album' or 'camera'. The `postcard` object with its
  // empty place is still needed, since `useSending` tells a postcard from a letter by its
  // presence.
  const startManually = (pcStart: 'album' | 'camera') =>
    sending.openInCompose({
      key: pcStart,
      beginning: { draft: { postcard: { place: '' } } },
      screen: { pathname: '/message/compose', params: { pcStart } },
    })

  // Three gates come before the sending: a known recipient, then `unlessSent`, which finds out
  // whether an earlier try went through, then the user's yes.
  const send = (work: PostcardWork) => {
    const person = personOf(work)
    if (!person) return showToast('먼저 받는 사람을 골라 주세요', 'error')
    // Runs only on that yes, so cancelling leaves a question for the place open.
    const sendNow = () => {
      talk.setState({ asksForPlace: false })
      sending.send(outgoingOf(work), { stationery: 'plain' })
    }
    const what = `${work.place && `${work.place} 사진 `}엽서를 지금 바로 보내요.`
    sending.unlessSent(outgoingOf(work), () => askToSend(person, true, what, sendNow))
  }

  // The user and unreachable people are taken out before the cut to five, while `personOf` still
  // searches the whole list.
  return {
    people: people.filter(person => !isSelfRecipientId(person.id) && !isUnreachable([person])).slice(0, PEOPLE_OFFERED),
    choose: (recipientId: string | null) => change({ recipientId }),
    openInCompose: (work: PostcardWork) => sending.openInCompose(outgoingOf(work)),
    showChoices,
    pick,
    askPlace,
    takePlace,
    rewrite,
    startManually,
    send,
  }
}
