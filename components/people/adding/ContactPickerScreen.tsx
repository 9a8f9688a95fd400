/*
 * Shows the phone's contacts as a list that can be filtered by membership and searched by name or
 * number. The screen reads the book through usePhoneContacts and shows a spinner, an error with a
 * retry, or the list, while the title and footer stay in each state. The list narrows the contacts
 * first by the chosen filter and then by the typed text, and marks those whose number belongs to
 * one of the user's people. Presses are handed to the caller, who also holds the selection when
 * several may be chosen. Reading again replaces the list with the spinner, so the filter and the
 * search start afresh afterwards.
 */
import { type ReactNode, useRef, useState } from 'react'
import { FlatList, ScrollView, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { MailFilterChip, useMailChipStyles } from '@/components/kit/chips/MailFilterChip'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { hs, pv, STABLE_BOTTOM_INSET, useContentWidth, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { fonts, radius, spacing, useColors } from '@/components/kit/theme'
import { NameTag } from '@/components/people/list/NameTag'
import { chooseMoreContacts } from '@/device/sharing/contacts'
import { ownersOfNumbers, phoneDigits } from '@/domain/people/contacts'
import type { Recipient } from '@/domain/records/people/recipient'
import { nameAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import {
  type ContactBook,
  type PhoneContact,
  type PhoneContactOptions,
  TO_SETTINGS,
  usePhoneContacts,
} from './usePhoneContacts'

/**
 * These names are the chips' labels in their order and also the keys of shownUnder, so a new one
 * needs its own entry there.
 */
const FILTERS = ['전체', '쓰는 사람', '안 쓰는 사람'] as const

/**
 * Up to 24 rows are drawn at first; further ones follow in batches of at most 40, with 60 ms
 * between batches. Larger batches leave fewer blanks on a fast scroll but hold up touches longer.
 */
const FIRST_ROWS = 24
const MORE_ROWS = 40
const MORE_ROWS_MS = 60

/** By the name in any letter case, or by digits of the number. */
function contactsNamed(contacts: PhoneContact[], typed: string) {
  // An empty search gives an empty name, which each contact's name includes, so the whole list
  // stays. “EMM” becomes “emm” and finds “Emma”.
  const name = typed.trim().toLowerCase()
  // “1반 선생님” is no number.
  const digits = /\p{L}/u.test(typed) ? '' : phoneDigits(typed)
  // Digits match anywhere in the number, so “3333” finds 01033334444. An empty string is part of
  // any number, so without the check for it a search with letters would let everybody through.
  return contacts.filter(
    contact =>
      contact.name.toLowerCase().includes(name) || (digits !== '' && phoneDigits(contact.mobile).includes(digits)),
  )
}

type RowProps = {
  contact: PhoneContact
  /** Who of the user's people this is. */
  person?: Recipient
  /**
   * Undefined makes the row a plain button with an arrow; true or false makes it a checkbox. An
   * unselected row of a choice must therefore get false, not undefined.
   */
  isSelected?: boolean
  onPress: () => void
}

function ContactRow({ contact: { name, thumbnailUri }, person, isSelected, onPress }: RowProps) {
  const { soil, stone } = useColors()
  // The drawn avatar serves twice: in place of a missing thumbnail, and as the fallback for one
  // that can't be loaded.
  const drawn = nameAvatar(name, person?.gender)
  const isChoice = isSelected !== undefined
  const checkmark = isSelected ? 'checkmark-circle' : 'ellipse-outline'
  return (
    <PressCard
      role={isChoice ? 'checkbox' : 'button'}
      aria-checked={isSelected}
      aria-label={person ? `${name}, 인연` : name}
      onPress={onPress}
      style={styles.row}
    >
      <RetryImage uri={thumbnailUri ?? drawn} fallbackUri={drawn} style={styles.avatar} />
      <View style={styles.names}>
        <Text numberOfLines={1} style={[styles.name, { color: soil[900] }]}>
          {name}
        </Text>
        {person && <NameTag text="인연" />}
      </View>
      <FontIcon
        name={isChoice ? checkmark : 'chevron-forward'}
        size={vs(isChoice ? 26 : 20)}
        color={isSelected ? soil[900] : stone[300]}
      />
    </PressCard>
  )
}

type BookProps = { book: ContactBook; onReadAgain: () => void }
/**
 * Pressing a row changes nothing here. A caller that allows several must put the contact's id into
 * a new set and pass that down, or the checkmark stays as it was.
 */
type ChoiceProps = {
  onPressContact: (contact: PhoneContact) => void
  /** Makes the rows a choice of several. */
  selectedIds?: ReadonlySet<string>
}

function Contacts({ book, onReadAgain, onPressContact, selectedIds }: ChoiceProps & BookProps) {
  const { contacts, members, isLimited } = book
  const { card, soil, stone } = useColors()
  const s = useMailChipStyles()
  const list = useRef<FlatList>(null)
  const { data: people = [] } = useRecipients()
  // Looks people up by mobile number. Until the recipients have loaded the list of people is
  // empty, so rows may gain their tag a moment after they appear.
  const ownerOf = ownersOfNumbers(people)
  const [filter, setFilter] = useState<(typeof FILTERS)[number]>('전체')
  const [typed, setTyped] = useState('')

  // All three lists are made on each render because the chips show their counts even when not
  // chosen. With members null the second would be empty and the third would hold everybody, which
  // is why the chips give way to a note then.
  const shownUnder = {
    전체: contacts,
    '쓰는 사람': contacts.filter(({ mobile }) => members?.has(mobile)),
    '안 쓰는 사람': contacts.filter(({ mobile }) => !members?.has(mobile)),
  }
  // The book is read again after the user has chosen more, since the contacts held here are from
  // before. The failure handler is the second argument of then, so it answers for the choosing
  // alone and not for an error thrown by onReadAgain.
  const chooseMore = () =>
    chooseMoreContacts().then(onReadAgain, () =>
      sheetAlert('연락처 더 선택하기', '설정에서 모든 연락처를 허용하면 다 보여요.', TO_SETTINGS),
    )
  return (
    <>
      {members ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={s.filterScroll}>
          <View role="radiogroup" aria-label="벨루를 쓰는지" collapsable={false} style={s.filterRowInner}>
            {FILTERS.map(name => (
              <MailFilterChip
                key={name}
                s={s}
                chipLabel={name}
                count={shownUnder[name].length}
                active={name === filter}
                onPress={() => {
                  setFilter(name)
                  // filter is still the value from before this press, so this is true when the
                  // active chip is pressed again, and the list then goes back to its top. Another
                  // chip changes the list without scrolling it.
                  if (name === filter) list.current?.scrollToOffset({ offset: 0 })
                }}
              />
            ))}
          </View>
        </ScrollView>
      ) : (
        <Text style={[styles.note, { color: stone[500] }]}>
          지금은 쓰는 사람·안 쓰는 사람으로 나눠 볼 수 없어요. 잠시 뒤에 다시 열어 주세요.
        </Text>
      )}
      <TextInput
        value={typed}
        onChangeText={setTyped}
        placeholder="이름 또는 번호 검색"
        aria-label="이름 또는 번호 검색"
        returnKeyType="search"
        style={[styles.search, { backgroundColor: card, color: soil[900] }]}
      />
      {isLimited && (
        <PressCard onPress={chooseMore} style={[styles.limited, { backgroundColor: card }]}>
          <Text style={[styles.note, { color: soil[700] }]}>선택한 연락처만 보여요 · 눌러서 더 선택하기</Text>
        </PressCard>
      )}
      <FlatList
        ref={list}
        data={contactsNamed(shownUnder[filter], typed)}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <ContactRow
            contact={item}
            person={ownerOf(item.mobile)}
            isSelected={selectedIds?.has(item.id)}
            onPress={() => onPressContact(item)}
          />
        )}
        ListEmptyComponent={
          <Text style={[styles.empty, { color: stone[500] }]}>
            {contacts.length ? '검색 결과가 없어요.' : '휴대폰 번호가 있는 연락처가 없어요.'}
          </Text>
        }
        initialNumToRender={FIRST_ROWS}
        maxToRenderPerBatch={MORE_ROWS}
        updateCellsBatchingPeriod={MORE_ROWS_MS}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        style={styles.list}
        contentContainerStyle={styles.rows}
      />
    </>
  )
}

type Props = ChoiceProps &
  PhoneContactOptions & {
    /** What the back button names. */
    navLabel: string
    title: string
    /** Stays under the list. */
    footer?: ReactNode
  }

/** Lets the user choose from the phone's contacts. */
export function ContactPickerScreen({ navLabel, title, footer, extraFields, onContactsLoaded, ...choice }: Props) {
  const { soil } = useColors()
  const width = useContentWidth()
  // The same read serves the retry button and the list after more contacts were chosen. It sets
  // the book back to "reading", which takes the list off the screen until the new book is there.
  const { book, read } = usePhoneContacts({ extraFields, onContactsLoaded })
  return (
    <View style={[styles.page, { width }]}>
      <NavBack label={navLabel} />
      <Text role="heading" style={[styles.title, { color: soil[900] }]}>
        {title}
      </Text>
      {book === 'reading' && <Spinner size={42} style={styles.waiting} />}
      {book === 'unreadable' && <ErrorState message={'연락처를\n볼 수\n없어요'} onAction={read} />}
      {typeof book === 'object' && <Contacts book={book} onReadAgain={read} {...choice} />}
      {footer}
    </View>
  )
}

/**
 * Width, height and the corner radius all come from this size, and half of it as the radius makes
 * the picture round.
 */
const AVATAR = vs(48)

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'center', paddingTop: pv(8), paddingHorizontal: spacing.xl },
  title: { fontFamily: fonts.display, fontSize: 28, lineHeight: 36, letterSpacing: -0.4, marginVertical: pv(18) },
  waiting: { alignSelf: 'center', marginTop: pv(160) },
  note: { fontSize: 14, lineHeight: 21 },
  search: { height: pv(54), borderRadius: radius.lg, paddingHorizontal: hs(18), marginVertical: pv(14), fontSize: 17 },
  limited: { borderRadius: radius.md, paddingVertical: pv(12), paddingHorizontal: hs(16), marginBottom: pv(10) },
  // A long one would otherwise take room from what stands above it.
  list: { flex: 1 },
  rows: { paddingBottom: STABLE_BOTTOM_INSET + pv(24) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(14), minHeight: pv(70) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  names: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  name: { flexShrink: 1, fontSize: 17, fontWeight: 600 },
  empty: { marginTop: pv(72), fontSize: 15, textAlign: 'center' },
})
