/*
 * Sorts the presses of the talk by what the card carries. Some are answered on the spot, some go
 * to the server or the chat, and others open a draft, a postcard or another screen. Acts share one
 * path, which first checks that the talk is free and clears what the last act was waiting for.
 */
import { SOMETHING_ELSE, type Talk } from '@/components/agent/talk'
import { backOr } from '@/components/kit/screens/startAt'
import { useRunMyAction } from '@/components/nextAction/useRunMyAction'
import { selectionHaptic } from '@/device/system/haptics'
import { colorCards, colorName, VELU_COLOR_PRESETS } from '@/domain/agent/colorCards'
import { type DraftCard, isDraftCard, isLinkedAct } from '@/domain/agent/entries'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { AgentCard } from '@/domain/records/letters/agent'
import { type ComposeAction, useComposeSheetStore } from '@/stores/letters/composeSheet'
import { useVeluColorStore } from '@/stores/look/veluColor'
import type { Postcards } from './usePostcards'
import type { useTurns } from './useTurns'

/** How long the talk takes to slide away. */
const LEAVE_MS = 380

/**
 * The key may be undefined so that an action without `go` can be looked up too; it finds nothing.
 */
const WRITE_MENU_STEPS = new Map<string | undefined, ComposeAction>([
  ['aihelp', 'oneline'],
  ['photo', 'photo'],
  ['url', 'url'],
  ['voice', 'voice'],
])

/**
 * The way back starts first and the act follows 380 ms later, so that it doesn't fall into the
 * slide. The timer is tied to no component, and so still fires when the talk is gone.
 */
function leaveThen(act: () => void) {
  backOr('/(tabs)')
  setTimeout(act, LEAVE_MS)
}

/**
 * `doAct` has just set `pendingAct` to null for these acts, so the card is put back here, to be
 * there when the line is typed.
 */
function askForLine(talk: Talk, card: AgentCard) {
  const subject = isSelfRecipientId(card.recipientId ?? '') ? '나' : card.name || '그 분'
  talk.setState({ pendingAct: card })
  talk.answer({
    text:
      card.act === 'add_memo'
        ? `${subject}에 대해 기억해 둘 한 줄을 아래 입력창에 적어 주세요.\n예) 커피는 꼭 아이스로 마셔요`
        : `${subject}의 기념일 이름과 날짜를 아래 입력창에 적어 주세요.\n예) 결혼기념일 5월 3일`,
  })
}

/**
 * The new hex goes to `colorCards` as well as to the store, so the cards offered next start from
 * the colour just set.
 */
function changeColor(talk: Talk, { color }: AgentCard) {
  const preset = VELU_COLOR_PRESETS.find(({ key }) => key === color)
  if (!preset) return
  useVeluColorStore.getState().setColor(preset.hex)
  talk.answer({
    text: `벨루 색을 ${colorName(preset.label)}으로 바꿨어요. 이 화면의 형광펜과 점도 같은 색으로 보여요. 다른 색도 써 보시겠어요?`,
    cards: colorCards(preset.hex),
    followups: SOMETHING_ELSE,
  })
}

type Roads = Pick<ReturnType<typeof useTurns>, 'chat' | 'serverAct'> & {
  openDraft: (card: DraftCard) => void
  postcards: Postcards
}

/** What a press on a card, a link or a chip of the agent does. */
export function useCards(talk: Talk, { chat, serverAct, openDraft, postcards }: Roads) {
  const runAction = useRunMyAction()

  const doAct = (card: AgentCard) => {
    if (talk.getState().isBusy) return
    selectionHaptic()
    // write_line stops after this: its card stays pending, with nothing heard or answered yet.
    talk.setState({ pendingAct: card.act === 'write_line' ? card : null, asksForPlace: false })
    if (card.act === 'write_line') return
    talk.hear(card.label)
    switch (card.act) {
      case 'add_memo':
      case 'add_anniversary':
        return askForLine(talk, card)
      case 'postcard_photos':
        return postcards.showChoices()
      case 'postcard_album':
        return postcards.startManually('album')
      case 'postcard_camera':
        return postcards.startManually('camera')
      case 'enable_push':
        runAction({ type: 'enablePush', label: '알림 켜기' })
        return talk.answer({
          text: '알림 허용 창이 뜨면 "허용"을 눌러 주세요. 켜 두시면 답장이 오거나 편지가 읽혔을 때 바로 알려 드려요.',
          followups: SOMETHING_ELSE,
        })
      case 'velu_color':
        return changeColor(talk, card)
      default:
        return serverAct(card)
    }
  }

  // The order decides, as a card can fit several branches. A compose action, for one, is taken
  // before its `go` is looked at. Where no earlier branch fits, `go` 'aihelp' leaves the talk and
  // opens the sheet at 'oneline'.
  const runCard = (card: AgentCard) => {
    const { action } = card
    const step = 'params' in action && WRITE_MENU_STEPS.get(action.params?.go)
    if (isLinkedAct(card)) doAct(card)
    else if (card.solo && card.ask && !card.draft) chat(card.ask)
    else if (action.type === 'compose') leaveThen(() => runAction(action))
    else if (step) leaveThen(() => useComposeSheetStore.getState().openSheet(step))
    else if (isDraftCard(card)) openDraft(card)
    else runAction(action)
  }

  return {
    runCard,
    // A choice is spoken as its `ask`, or as its label when that is empty.
    runChip: (card: AgentCard) => (card.kind === 'choice' ? chat(card.ask || card.label) : doAct(card)),
  }
}
