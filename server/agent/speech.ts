import type { MyActionTarget } from '@/domain/records/home/myAction'
import type { AgentCard, AgentReply } from '@/domain/records/letters/agent'
import type { DeliveryPreset } from '@/domain/records/letters/draft'

/** Plain words, highlighted words, or a link. */
export type Phrase = string | { marked: string; action: MyActionTarget } | AgentCard

export const marked = (words: string, action: MyActionTarget): Phrase => ({ marked: words, action })
export const link = (label: string, action: MyActionTarget): AgentCard => ({ kind: 'route', label, action })

export const screen = (path: string, params?: Record<string, string>): MyActionTarget => ({
  type: 'route',
  path,
  params,
})
export const mailbox = (name: string) => screen('/(tabs)/calendar', { mailbox: name })

/** An answer made of phrases. Highlights and links know their places in its text; `cards` stand below it. */
export function say(phrases: Phrase[], { cards = [], ...more }: Partial<AgentReply> = {}): AgentReply {
  const flags = { crisis: false, fallback: false, ephemeral: false }
  const answer: AgentReply = { reply: '', cards: [...cards], marks: [], followups: [], ...flags, ...more }
  for (const phrase of phrases) {
    const at = answer.reply.length
    if (typeof phrase === 'string') answer.reply += phrase
    else if ('marked' in phrase) {
      answer.reply += phrase.marked
      answer.marks.push({ s: at, e: answer.reply.length, action: phrase.action })
    } else answer.cards.push({ ...phrase, solo: true, at })
  }
  return answer
}

export const paragraphs = (all: Phrase[][]) => all.flatMap((phrases, place) => (place ? ['\n\n', ...phrases] : phrases))

/** Someone whom the agent talks about: one of the user's people, or the user. */
export type Someone = { id: string; name: string }

export const letterTo = ({ id }: Someone, preset?: DeliveryPreset): MyActionTarget => ({
  type: 'composeTo',
  recipientId: id,
  preset,
})

/** An act that takes the user's next line. */
export const actAbout = (act: string, label: string, someone: Someone): AgentCard => ({
  kind: 'act',
  act,
  label,
  name: someone.name,
  recipientId: someone.id,
  action: letterTo(someone),
})
