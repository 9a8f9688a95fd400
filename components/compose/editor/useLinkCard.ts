import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { extractFirstUrl } from '@/domain/letters/text/bodyLinks'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { messageService } from '@/services/letters/message'
import { wait } from '@/services/wait'

const PAUSE_MS = 800
const PATIENCE_MS = 3000

type Answer = { link: string | null; card: LinkPreview | null }

/** The card of the first link in a text, fetched when the typing pauses. The text starts out with `firstCard`. */
export function useLinkCard(text: string, firstCard?: LinkPreview | null) {
  const link = extractFirstUrl(text)
  const [answer, setAnswer] = useState<Answer>(firstCard ? { link, card: firstCard } : { link: null, card: null })
  const [askedFor, setAskedFor] = useState<string | null>(null)
  const request = useRef<{ link: string; card: Promise<LinkPreview | null> }>(undefined)
  const isAnswered = link === null || link === answer.link
  if (link === null && answer.link !== null) setAnswer({ link: null, card: null })

  const cardOf = (link: string) => {
    if (request.current?.link !== link) {
      // A link is worth sending without its card, too.
      const card = messageService.linkPreview(link).catch(() => null)
      request.current = { link, card: card.then(card => card && { ...card, sourceUrl: link }) }
    }
    return request.current.card
  }
  const take = useEffectEvent((fetched: Answer) => {
    setAskedFor(asked => (asked === fetched.link ? null : asked))
    if (fetched.link === link) setAnswer(fetched)
  })
  const ask = useEffectEvent(async () => {
    if (!link) return
    setAskedFor(link)
    take({ link, card: await cardOf(link) })
  })
  useEffect(() => {
    if (isAnswered || !text) return
    const timer = setTimeout(ask, PAUSE_MS)
    return () => clearTimeout(timer)
  }, [text, isAnswered])

  return {
    /** While a link is being changed, the card of the one before stays in its place. */
    card: answer.card,
    /** The card of the link that is there now, as far as it is known. */
    knownCard: isAnswered ? answer.card : null,
    isLoading: !isAnswered && askedFor !== null,
    /** The card that goes with the text as it is now, unless that takes too long. */
    settledCard: async () =>
      isAnswered ? answer.card : Promise.race([cardOf(link), wait(PATIENCE_MS).then(() => null)]),
  }
}
