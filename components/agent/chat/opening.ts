import { settleEarlier } from '@/components/agent/cards/whereabouts'
import { entryOf, type Said, type Talk } from '@/components/agent/talk'
import { timeNow } from '@/device/system/clock'
import { nim } from '@/domain/people/names'
import { agentService, HOW_CAN_I_HELP } from '@/services/writing/agent'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const RESUME_WITHIN_MS = 1_800_000
const isOver = (lastAt: number) => timeNow().getTime() - lastAt > RESUME_WITHIN_MS

function ownHello() {
  const name = useAuthStore.getState().user?.name
  return name ? `${nim(name)}, 안녕하세요.` : '안녕하세요.'
}

/** Greets the user, and lets the greeting grow into the day's briefing. */
async function greet(talk: Talk) {
  talk.setState({ openedAt: timeNow().getTime() })
  const greeting = (await agentService.greeting().catch(() => '')) || ownHello()
  const entry = entryOf({ text: greeting, animate: true, pending: true })
  talk.setState({ entries: [entry], isLoading: false })

  const briefing = await agentService.briefing(greeting).catch(() => null)
  const followups = ['오늘 쓸 만한 편지 골라 줘', '벨루 얼마 남았어?']
  const instead: Said = briefing ? { ...briefing, animate: true } : { text: HOW_CAN_I_HELP, followups }
  const greeted = { ...entry, pending: false }
  const told =
    briefing?.fallback === false ? [{ ...greeted, ...briefing }] : [greeted, entryOf({ ...instead, plain: true })]
  // When the talk has been cleared meanwhile, the greeting is gone, and its briefing goes nowhere.
  talk.setState(({ entries }) => ({ entries: entries.flatMap(each => (each === entry ? told : each)) }))
}

/**
 * Goes on with a recent talk, or begins a new one. Who comes back to a briefing that nobody has answered hears today's;
 * any other talk stays as it is.
 */
export async function openTalk(talk: Talk, isLeft: () => boolean) {
  const { openedAt, isBusy, pendingAct, postcard } = talk.getState()
  if (openedAt === null || !isOver(openedAt) || isBusy || pendingAct || postcard) return
  talk.setState(talk.getInitialState())
  await settleEarlier()
  const history = await agentService.history().catch(() => [])
  if (isLeft()) return
  const entries = history.map(({ role, text, cards, marks, followups }) =>
    entryOf({ role, text, cards, marks, followups }),
  )
  if (!isOver(history.at(-1)?.at ?? 0)) {
    return talk.setState({ entries, resumedCount: entries.length, isLoading: false, openedAt: timeNow().getTime() })
  }
  talk.setState({ older: entries })
  await greet(talk)
}

export const showOlder = (talk: Talk) =>
  talk.setState(({ older, entries }) => ({
    entries: [...older, entryOf({ text: '여기부터 새 대화', divider: true }), ...entries],
    older: [],
  }))

async function clear(talk: Talk) {
  try {
    await talk.whileBusy(agentService.clearHistory)
  } catch {
    return showTryLater('지우지 못했어요')
  }
  talk.setState(talk.getInitialState())
  await greet(talk)
}

export const askToClear = (talk: Talk) =>
  sheetAlert('새 대화를 시작할까요?', '지금까지의 대화가 모두 지워지고, 되돌릴 수 없어요.', [
    { text: '취소', style: 'cancel' },
    { text: '새로 시작', onPress: () => clear(talk) },
  ])
