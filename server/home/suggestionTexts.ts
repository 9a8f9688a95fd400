/*
 * Holds the ready-made Korean words for suggested letters and turns one of them into a draft for a
 * given person. The caller picks a list by the reason for writing and an entry by its index, and
 * handles a null entry itself. For a real entry, draftTo picks the casual or polite half, fits the
 * words to the reader and passes them to practiceLetter, whose result is spread into the
 * suggestion.
 */
import { toneTo } from '@/domain/people/names'
import type { Recipient } from '@/domain/records/people/recipient'
import { practiceLetter } from '@/server/writing/practiceLetter'
import { withRespect, withYou } from '@/server/writing/reader'

/** One way to put a letter, among friends and in polite speech. `day` names the occasion. */
type Wording = Record<'casual' | 'polite', { title: string; lines: string[] }>

/**
 * An entry's position is its variant number. A dismissal stores it, such as v:1 for the second
 * entry, so reordering or inserting entries would make stored dismissals hide other words. The
 * keys also serve as sources of suggestions, and satisfies checks the entries while keeping those
 * keys as literal types.
 */
export const WORDINGS = {
  birthday: [
    {
      casual: {
        title: '생일 축하해',
        lines: [
          '생일 축하해.',
          '네가 태어난 날을 이렇게 축하할 수 있어서 참 좋다.',
          '올해도 웃는 날이 더 많기를 바랄게.',
        ],
      },
      polite: {
        title: '생일 축하드려요',
        lines: [
          '생일 축하드려요.',
          '이렇게 축하드릴 수 있어서 저도 기쁜 날이에요.',
          '올해도 건강하시고 웃으실 날이 더 많기를 바랄게요.',
        ],
      },
    },
    {
      casual: {
        title: '태어나 줘서 고마워',
        lines: ['오늘만큼은 하고 싶은 걸 다 하는 하루였으면 좋겠어.', '태어나 줘서, 내 곁에 있어 줘서 고마워.'],
      },
      polite: {
        title: '곁에 계셔서 고마워요',
        lines: ['오늘은 좋아하시는 것들로 가득한 하루 보내셨으면 좋겠어요.', '늘 곁에 있어 주셔서 고마워요.'],
      },
    },
    {
      casual: {
        title: '기다리던 날이야',
        lines: [
          '달력에 표시해 두고 기다리던 날이야.',
          '생일 축하해. 올해도 네가 좋아하는 것들 실컷 하면서 지냈으면 좋겠어.',
        ],
      },
      polite: {
        title: '기다리던 날이에요',
        lines: ['달력에 표시해 둔 날이 돌아왔어요.', '생일 축하드려요. 올해도 편안하고 즐거운 날이 많으시면 좋겠어요.'],
      },
    },
  ],
  // null is the letter for the very day. Some days are hard ones, such as a surgery, so that the other words fit all.
  anniversary: [
    null,
    {
      casual: {
        title: '이날을 함께 기억하며',
        lines: ['달력을 보다가 네 생각이 나서 몇 자 적어.', '이날이 너에게 어떤 날인지 나도 기억하고 있어.'],
      },
      polite: {
        title: '이날을 함께 기억하며',
        lines: ['달력을 보다가 생각이 나서 몇 자 적어요.', '이날이 어떤 날인지 저도 기억하고 있어요.'],
      },
    },
    {
      casual: {
        title: '잊지 않고 있어',
        lines: ['달력에 적어 두고 이날을 기억하고 있었어.', '마음 편한 하루 보냈으면 좋겠어.'],
      },
      polite: {
        title: '잊지 않고 있어요',
        lines: ['달력에 적어 두고 이날을 기억하고 있었어요.', '마음 편한 하루 보내셨으면 좋겠어요.'],
      },
    },
  ],
  // They may live in the same house.
  quiet: [
    {
      casual: {
        title: '문득 생각나서',
        lines: ['특별한 일은 없는데 문득 네 생각이 나서 적어.', '요즘 네 하루는 어떤지 천천히 듣고 싶어.'],
      },
      polite: {
        title: '문득 생각이 나서요',
        lines: ['특별한 일은 없지만 문득 생각이 나서 적어요.', '요즘 하루하루 어떠신지 천천히 듣고 싶어요.'],
      },
    },
    {
      casual: {
        title: '늘 고마워',
        lines: ['자주 말하지는 못했지만 늘 고마운 마음이었어.', '곧 맛있는 거 같이 먹자.'],
      },
      polite: {
        title: '늘 고마워요',
        lines: ['자주 말씀드리지는 못했지만 늘 고마운 마음이에요.', '늘 건강하시면 좋겠어요.'],
      },
    },
    {
      casual: {
        title: '오늘은 편지로',
        lines: [
          '늘 하던 말도 편지로 쓰면 조금 다르게 들릴 것 같아서 적어.',
          '네가 있어서 하루하루가 든든해. 언제나 네 편이야.',
        ],
      },
      polite: {
        title: '오늘은 편지로 전해요',
        lines: [
          '늘 드리던 말씀도 편지로 쓰면 조금 다르게 들릴 것 같아서 적어요.',
          '늘 그 자리에 계셔 주셔서 든든해요. 편안한 하루하루 보내시면 좋겠어요.',
        ],
      },
    },
  ],
} satisfies Record<string, (Wording | null)[]>

/** A letter to someone in the way in which the user speaks to them. */
export function draftTo(person: Recipient, wording: Wording) {
  // A pet gets the casual words even if its record asks for another tone.
  const isCasual = person.isPet || toneTo(person) === 'casual'
  const { title, lines } = wording[isCasual ? 'casual' : 'polite']
  // The copy's tone is overwritten to match the chosen half, so that the steps below can't mix
  // casual words with a polite address, or the reverse.
  const reader = { ...person, tone: isCasual ? 'casual' : 'soft' } as const
  const said = (text: string) => withRespect(withYou(text, reader), reader)
  // The lines are joined before they are adapted, so the body goes through as one text, in the
  // same way as the title.
  return practiceLetter(reader, said(title), said(lines.join('\n')))
}
