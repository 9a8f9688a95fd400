import { router } from 'expo-router'
import { StyleSheet } from 'react-native'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { LetterRow } from '@/components/letters/LetterRow'
import type { MailboxRow } from '@/domain/letters/mailboxRows'
import type { Recipient } from '@/domain/records/recipient'
import { PersonMailEmptyHero, PersonMailFilterChips, PersonMailLoading } from './PersonMail'
import { type PageScroll, useScrolled } from './pageScroll'
import type { PersonLettersShown } from './usePersonLetters'

function Cards({ cards, scroll }: { cards: MailboxRow[]; scroll: PageScroll }) {
  const { visibleCount, loadingMore, onScroll } = useRevealOnScroll(cards.length)
  useScrolled(scroll, onScroll)
  return (
    <>
      <RiseStack>
        {cards.slice(0, visibleCount).map(({ id, path, ...card }) => (
          <LetterRow key={id} {...card} onPress={() => router.push(path)} />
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
  const chooseKind = (kind: typeof chosen) => {
    scroll.startBody()
    choose(kind)
  }
  return isKnown && <PersonMailFilterChips categories={categories} selected={chosen} onSelect={chooseKind} />
}

type Props = { person?: Recipient; letters: PersonLettersShown; scroll: PageScroll }

/** The letters of the chosen kind with someone, on their page. */
export function PersonLetters({ person, letters, scroll }: Props) {
  const { isLoading, isError, retry, chosen, cards } = letters
  if (isLoading) return <PersonMailLoading />
  if (isError) return <ErrorState message={'편지를\n펼치지\n못했어요'} onAction={retry} />
  if (cards.length > 0) return <Cards key={chosen} cards={cards} scroll={scroll} />
  return person && <PersonMailEmptyHero category={chosen} recipient={person} />
}

const styles = StyleSheet.create({ more: { alignSelf: 'center' } })
