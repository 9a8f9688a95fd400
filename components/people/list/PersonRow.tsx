/*
 * Joins a person's card to the two ways of acting on them. Swiping uncovers up to three actions
 * that go straight to onAction, while holding the card measures it in the window and passes the
 * rectangle to onMenu. Nothing is changed here: the parent receives the action with the person and
 * carries it out.
 */
import { useRef } from 'react'
import { View } from 'react-native'
import { LockIcon, TrashIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { colors } from '@/components/kit/theme'
import { mediumHaptic } from '@/device/system/haptics'
import type { Recipient } from '@/domain/records/people/recipient'
import { CARD_GAP } from './PeopleCard'
import type { Anchor, PersonAction } from './PersonActionMenu'
import { PersonCard } from './PersonCard'
import { PinPushIcon } from './PinPushIcon'
import { type SwipeAction, SwipeablePersonRow } from './SwipeablePersonRow'

/** The row closes first: what follows moves the list or covers it. */
const CLOSED_MS = 250

type Props = {
  person: Recipient
  letters: number
  /**
   * False removes the private action from the swipe, which leaves two and makes the uncovered
   * strip narrower.
   */
  canHide: boolean
  onAction: (action: PersonAction, person: Recipient) => void
  onMenu: (person: Recipient, anchor: Anchor) => void
}

/** A person's card with what can be done from it: by a swipe, or from the menu that a long press opens. */
export function PersonRow({ person, letters, canHide, onAction, onMenu }: Props) {
  const box = useRef<View>(null)
  // Measured at the time of the press, because scrolling moves the card. The answer comes in a
  // callback, and if the view is gone nothing happens.
  const openMenu = () =>
    box.current?.measureInWindow((x, y, w, height) => {
      mediumHaptic()
      // The measured box includes the gap under the card. Taking it off puts the menu close to the
      // visible edge: 104 with a gap of 12 becomes 92.
      onMenu(person, { x, y, w, h: Math.max(0, height - CARD_GAP) })
    })
  const { pinnedAt, isPrivate } = person
  const pin: SwipeAction = {
    key: 'pin',
    label: pinnedAt ? '고정 해제' : '상단 고정',
    icon: <PinPushIcon size={vs(26)} slash={!!pinnedAt} />,
    color: colors.white,
    light: true,
    // The extra arguments of setTimeout are passed on to onAction, with the person as of this
    // render.
    onPress: () => setTimeout(onAction, CLOSED_MS, 'pin', person),
  }
  const hide: SwipeAction = {
    key: 'private',
    label: isPrivate ? '보기 풀기' : '나만 보기',
    icon: <LockIcon size={vs(24)} color={colors.white} />,
    color: colors.soil[600],
    // Runs at once, unlike the other two, which wait until the row has closed.
    onPress: () => onAction('private', person),
  }
  const remove: SwipeAction = {
    key: 'delete',
    label: '삭제',
    icon: <TrashIcon size={vs(24)} color={colors.white} />,
    color: colors.red[600],
    onPress: () => setTimeout(onAction, CLOSED_MS, 'delete', person),
  }
  return (
    <View ref={box} collapsable={false}>
      <SwipeablePersonRow actions={canHide ? [pin, hide, remove] : [pin, remove]}>
        <PersonCard person={person} letters={letters} onMenu={openMenu} />
      </SwipeablePersonRow>
    </View>
  )
}
