/*
 * Shows the letters exchanged with a person and the chips that choose their kind. Both parts read
 * the same letters object, which the page holds, so a choice made in the chips below the tabs
 * changes the cards in the body. The body passes through loading, failure, cards or an empty
 * state, and the cards appear in portions as the shared page scrolls.
 */
import { StyleSheet } from 'react-native'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { useLiftedKey } from '@/components/mailbox/cards/liftedCard'
import { MailCard } from '@/components/mailbox/cards/MailCard'
import type { LetterPlace, MailItem } from '@/domain/mailbox/mailItems'
import type { Recipient } from '@/domain/records/people/recipient'
import { PersonMailEmptyHero, PersonMailFilterChips, PersonMailLoading } from './PersonMail'
import { type PageScroll, useScrolled } from './pageScroll'
import type { PersonLettersShown } from './usePersonLetters'

type Props = { person?: Recipient; letters: PersonLettersShown; scroll: PageScroll }

/**
 * Apart from PersonLetters so that its hooks run just when there are cards, and so that a key can
 * start it afresh.
 */
function Cards({ person, letters: { cards, chosen, now }, scroll }: Props) {
  const { visibleCount, loadingMore, onScroll } = useRevealOnScroll(cards.length)
  useScrolled(scroll, onScroll)
  // findIndex gives -1 when the lifted card is not among these.
  const liftedIndex = useLiftedKey(lifted => cards.findIndex(({ key }) => key === lifted))
  // Says where a card was opened from. A message carries the chosen kind; anything else is filed
  // under '받은', whichever kind is chosen.
  const placeOf = ({ kind }: MailItem): LetterPlace => ({
    toName: person?.name,
    from: 'person',
    personId: person?.id,
    filter: kind === 'message' ? chosen : '받은',
  })
  return (
    <>
      <RiseStack raisedIndex={liftedIndex}>
        {cards.slice(0, visibleCount).map(item => (
          <MailCard key={item.key} item={item} now={now} isMixed={chosen === '별'} place={placeOf(item)} />
        ))}
      </RiseStack>
      {loadingMore && <Spinner size={26} style={styles.more} />}
    </>
  )
}

type KindsProps = { letters: PersonLettersShown; scroll: PageScroll }

/** The kinds of letters with someone; they stand below the tabs once the letters are known. */
export function PersonLetterKinds({ letters, scroll }: KindsProps) {
  const { isKnown, categories, chosen, choose } = letters
  // Moves the scroll to the start of the body before the cards are exchanged, as the frame does
  // for its tabs.
  const chooseKind = (kind: typeof chosen) => {
    scroll.startBody()
    choose(kind)
  }
  return isKnown && <PersonMailFilterChips categories={categories} selected={chosen} onSelect={chooseKind} />
}

/** The letters of the chosen kind with someone, on their page. */
export function PersonLetters({ person, letters, scroll }: Props) {
  // The order of the checks matters: an empty list means no letters only after loading and failure
  // have been ruled out.
  const { isLoading, isError, retry, chosen, cards } = letters
  if (isLoading) return <PersonMailLoading />
  if (isError) return <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={retry} />
  // Keyed by the kind, so another kind mounts new cards and begins again with the first portion.
  if (cards.length > 0) return <Cards key={chosen} person={person} letters={letters} scroll={scroll} />
  return person && <PersonMailEmptyHero category={chosen} recipient={person} />
}

const styles = StyleSheet.create({ more: { alignSelf: 'center' } })
