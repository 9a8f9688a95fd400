/*
 * Takes the user's words and taps to the agent service and puts the replies into the talk. Typed
 * words enter through `sendTyped`, which passes them to `chat` or to the act waiting in
 * `pendingAct`; cards that need no words go through `serverAct`. Act results meet in
 * `tellOutcome`, which decides whether the act is finished and the cached people are out of date.
 */
import { useQueryClient } from '@tanstack/react-query'
import type { Talk } from '@/components/agent/talk'
import { useRecipientOf } from '@/components/nextAction/useRunMyAction'
import { turnsOf } from '@/domain/agent/entries'
import type { AgentActResult, AgentCard } from '@/domain/records/letters/agent'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate, PEOPLE_KEYS } from '@/services/invalidate'
import { isNotFound, isRefusedWith } from '@/services/refusal'
import { agentService } from '@/services/writing/agent'

/** The turns of the talk that the server answers. */
export function useTurns(talk: Talk) {
  const cache = useQueryClient()
  const recipientOf = useRecipientOf()

  const chat = (text: string) => {
    if (talk.getState().isBusy) return
    talk.setState({ pendingAct: null, asksForPlace: false })
    talk.hear(text)
    // Collected after `hear` and from the fresh state, so that the words just typed are part of
    // what the server gets.
    const turns = turnsOf(talk.getState().entries, id => recipientOf(id)?.name ?? '')
    talk.whileBusy(() =>
      agentService.chat(turns).then(
        ({ reply, cards, marks, followups, crisis, fallback, ephemeral }) =>
          talk.answer({ text: reply, cards, marks, followups, plain: crisis || fallback, eph: ephemeral }),
        error =>
          talk.say(
            isRefusedWith(error, 429)
              ? '오늘은 여기까지 이야기할 수 있어요. 내일 다시 불러 주세요.'
              : '지금은 대화가 어려워요. 잠시 뒤에 다시 말씀해 주세요.',
          ),
      ),
    )
  }

  // A typed line counts as taken unless the server asks for a retry, while a tapped card counts
  // only if something was added. So with `tookLine` and `retry` both true, the answer is a plain
  // bubble and `pendingAct` stays, and the next line goes to the same act.
  const tellOutcome = ({ reply, cards, followups, added, retry }: AgentActResult, tookLine = false) => {
    talk.answer({ text: reply, cards, followups, plain: tookLine && retry })
    if (tookLine ? retry : !added) return
    talk.setState({ pendingAct: null })
    invalidate(cache, ...PEOPLE_KEYS, ['self-personas'])
    refreshUser().catch(() => {})
  }

  /** An act that needs nothing but its card. */
  const serverAct = (card: AgentCard) =>
    talk.whileBusy(() =>
      agentService
        .act(card)
        .then(tellOutcome, error =>
          talk.say(
            isRefusedWith(error, 409)
              ? '그 단어는 지금 후보에 없어요. 다른 후보를 골라 주세요.'
              : '지금은 이 일을 하지 못했어요. 잠시 뒤에 다시 해 주세요.',
          ),
        ),
    )

  /** What the user typed goes to the act that waits for it, if there is one. */
  const sendTyped = (text: string) => {
    const { pendingAct } = talk.getState()
    if (!pendingAct) return chat(text)
    // This act is not run on the server: the line is wrapped into a request for a letter, and
    // `chat` clears `pendingAct`.
    if (pendingAct.act === 'write_line') return chat(`${pendingAct.name ?? ''}에게 이 이야기로 편지 써 줘: ${text}`)
    talk.hear(text)
    talk.whileBusy(() =>
      agentService.act(pendingAct, text).then(
        outcome => tellOutcome(outcome, true),
        error => {
          // Here the act keeps waiting, so typing the line again reaches it. Only a person who is
          // gone ends it, as no retry could help.
          if (!isNotFound(error)) return talk.say('지금은 저장하지 못했어요. 잠시 뒤에 다시 적어 주세요.')
          talk.setState({ pendingAct: null })
          talk.say('이제 인연 목록에 없는 분이라 저장하지 못했어요.')
          invalidate(cache, ...PEOPLE_KEYS, ['self-personas'])
        },
      ),
    )
  }

  return { chat, serverAct, sendTyped }
}
