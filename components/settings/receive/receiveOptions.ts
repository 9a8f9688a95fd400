/*
 * Holds the choices of whose letters to accept, and puts the one in force at the head.
 */
import type { ReceivePref } from '@/domain/records/account/user'

/** The `phrase` is what a toast calls the choice. */
export type ReceiveOption = { key: ReceivePref; title: string; description: string; phrase: string }

const RECEIVE_OPTIONS: readonly ReceiveOption[] = [
  {
    key: 'all',
    title: '모두\n받을게요',
    description: '모르는 분이 보낸 편지도 반갑게 받을게요.',
    phrase: '모두에게 받는 걸로',
  },
  {
    key: 'scheduled',
    title: '인연으로 등록한\n사람에게서만\n받을게요',
    description: '인연 맺은 분들의 편지만, 소중하게 받을게요.',
    phrase: '인연에게만 받는 걸로',
  },
  {
    key: 'contacts',
    title: '내 연락처에\n등록된 사람만\n받을게요',
    description: '휴대폰에 저장해 둔,\n아는 분들의 편지만 받을게요.',
    phrase: '연락처에 있는 사람에게만 받는 걸로',
  },
  {
    key: 'none',
    title: '받지\n않을게요',
    description: '지금은 누구의 편지도 쉬어갈게요.\n마음이 내키면 그때 다시 열어요.',
    phrase: '아무 편지도 받지 않는 걸로',
  },
]

/**
 * Sorts a copy, so the shared list keeps its order. Options that tie stay as they were: 'contacts'
 * gives contacts, all, scheduled, none.
 */
export const chosenFirst = (mode: ReceivePref) =>
  [...RECEIVE_OPTIONS].sort((a, b) => Number(b.key === mode) - Number(a.key === mode))
