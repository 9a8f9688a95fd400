import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import type { PersonForm } from '@/components/people/form/usePersonForm'
import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import { personActionsService } from '@/services/people/personActions'
import { useSendWelcome } from '@/services/people/personActionsQueries'
import type { PageScroll } from './pageScroll'
import type { PersonTab } from './personTabs'
import type { useLetterTo } from './useLetterTo'

const GO_MS = 700
/** By then a tab that was just opened has been laid out. */
const TAB_MS = 350
const SCROLL_MS = 450

/** The entries of the record that the page can lead to. */
const ENTRIES = ['gender', 'phone', 'email', 'birthdate'] as const
type Entry = (typeof ENTRIES)[number]

type Page = {
  form: PersonForm
  scroll: PageScroll
  tab: PersonTab
  showTab: (tab: PersonTab) => void
  letter: ReturnType<typeof useLetterTo>
  invite: () => void
  /** What the page was opened for. */
  go?: string
}

/**
 * Leads the user to a part of the page: to what the page was opened for, and to what the server proposes. `onItemLayout`
 * learns where the entries of the record stand.
 */
export function usePersonJumps({ form, scroll, tab, showTab, letter, invite, go }: Page) {
  const { person, openField, openSheet, openAddAnniversary, openAddNote, birthdateWheels } = form
  const { mutate: sendWelcome, isPending: isGreeting } = useSendWelcome(personActionsService.sendWelcome)
  const later = useLater()
  const places = useRef<Partial<Record<Entry, number>>>({})
  const awaited = useRef<Entry>(undefined)

  const inTab = (next: PersonTab, act: () => void, waitMs = TAB_MS) => {
    showTab(next)
    if (next === tab) act()
    else later(waitMs, act)
  }
  const toEntry = (entry: Entry) => {
    const place = places.current[entry]
    // A slow phone may still be laying out the tab.
    if (place === undefined) awaited.current = entry
    else scroll.toEntry(place)
  }
  const openBirthdate = () => birthdateWheels.current?.open()

  const greet = () => {
    if (person && !isGreeting) sendWelcome(person.id)
  }
  const fillIn = (field?: string) => {
    if (field === 'phone' || field === 'email') {
      // What is typed is seen there, above the button that saves it.
      inTab('basic', () => {
        toEntry(field)
        openField(field)
      })
    } else if (field === 'gender') inTab('basic', () => toEntry('gender'), 400)
    else if (field === 'birthdate') inTab('basic', openBirthdate)
    else inTab('memo', openAddNote)
  }
  const handleBannerAction = ({ type, id, field, music, postcard, preset }: PersonNextAction['action']) => {
    if (type === 'compose') letter.openComposeToThisPerson({ music, postcard, preset })
    if (type === 'receivedLetter') router.push(`/memorial/${id}`)
    if (type === 'openMessage') router.push(`/receive/preview?id=${id}&mailbox=draft`)
    if (type === 'welcome') greet()
    if (type === 'memories') inTab('memory', () => scroll.to(0))
    if (type === 'field') fillIn(field)
    if (type === 'album') {
      showTab('album')
      requestAnimationFrame(scroll.toTabs)
    }
  }

  const start = useEffectEvent(() => {
    if (!person) return
    if (go === 'phone') fillIn(go)
    if (go === 'photo') openSheet({ kind: 'avatar' })
    if (go === 'invite') invite()
    if (go === 'memo') inTab('memo', openAddNote)
    if (go === 'anniversary') {
      showTab('basic')
      later(250, openAddAnniversary)
    }
    if (go === 'birthdate') {
      inTab('basic', () => {
        toEntry('birthdate')
        later(SCROLL_MS, openBirthdate)
      })
    }
  })
  useEffect(() => {
    if (!go) return
    const timer = setTimeout(start, GO_MS)
    return () => clearTimeout(timer)
  }, [go])

  return {
    handleBannerAction,
    onItemLayout: (key: string, y: number) => {
      const entry = ENTRIES.find(entry => key.toLowerCase().endsWith(entry))
      if (!entry) return
      places.current[entry] = y
      if (awaited.current !== entry) return
      awaited.current = undefined
      scroll.toEntry(y)
    },
  }
}
