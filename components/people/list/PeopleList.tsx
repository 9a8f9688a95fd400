/*
 * Shows the rows of the people tab in a virtualized list and carries out what is chosen for a
 * person. Swipes reach act directly from a row; a long press first stores the person and the place
 * of the card in the menu state, which opens the one menu that all rows share. A choice there
 * closes the menu and reaches the same act a little later. Row positions are calculated in advance
 * by useRowLayouts, so the list padding and the row sizes must agree with that calculation.
 */
import { router } from 'expo-router'
import { type RefObject, useState } from 'react'
import { FlatList, type FlatListProps, LayoutAnimation, StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv } from '@/components/kit/scale'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import type { Recipient } from '@/domain/records/people/recipient'
import { Lead, PeopleListRow, Rising, useRowLayouts } from './PeopleListRow'
import { type Anchor, type PersonAction, PersonActionMenu } from './PersonActionMenu'
import { type PeopleRow, peopleRowKey } from './peopleRows'
import { usePersonQuickActions } from './usePersonQuickActions'

/** How many times the height of the screen is drawn, above and below together. */
const DRAWN_HEIGHTS = 7
/** Rows drawn at a time while the list scrolls: few, so that no frame waits for them. */
const ROWS_AT_ONCE = 5

/**
 * Wait between closing the menu and running the choice, so that the action doesn't start while the
 * modal is still fading out.
 */
const MENU_GONE_MS = 450

/** Lets the rows glide to the places that the next change of the list gives them. */
const glide = () =>
  LayoutAnimation.configureNext({
    duration: 420,
    update: { type: 'spring', springDamping: 0.82 },
    create: { type: 'easeInEaseOut', property: 'opacity' },
    delete: { type: 'easeInEaseOut', property: 'opacity' },
  })

/**
 * Takes the place of the rows when the list is empty; the lead above and the footer below stay.
 */
function NoOne() {
  const { stone } = useColors()
  return (
    <View style={styles.noOne}>
      <Text style={[styles.noOneText, { color: stone[500] }]}>아직 초대한 사람이 없어요.</Text>
      <PrimaryButton variant="outline" bounce onPress={() => router.push('/people/add')}>
        + 소중한 사람 초대하기
      </PrimaryButton>
    </View>
  )
}

type Props = Pick<FlatListProps<PeopleRow>, 'onScroll' | 'onScrollEndDrag' | 'refreshControl'> & {
  /**
   * Reaches the FlatList with the other rest props, so the owner of the ref can scroll the list.
   */
  ref: RefObject<FlatList<PeopleRow> | null>
  rows: PeopleRow[]
  /**
   * A new value plays the entrance again for the lead and the rows that are mounted at that time.
   */
  riseKey: number
  /** How much of the list's top lies under the header. */
  topEdge: number
  /**
   * Called with the id just before a person gets pinned, and not when a pin is taken off.
   */
  onPin: (id: string) => void
  onMissingSelf: (dir: 'past' | 'future') => void
}

/** Everyone the user writes to, and what can be done with each. */
export function PeopleList({ rows, riseKey, topEdge, onPin, onMissingSelf, ...list }: Props) {
  const { pvEnabled, blockedEntryOf, togglePin, togglePrivate, toggleBlock, askDelete } = usePersonQuickActions()
  // These offsets start at topEdge, which is also the paddingTop of the content. Changing one
  // without the other would make the list draw the wrong rows for a scroll position.
  const layouts = useRowLayouts(rows, topEdge)
  // Null means closed. The person is kept as they were when the menu opened.
  const [menu, setMenu] = useState<{ person: Recipient; anchor: Anchor } | null>(null)

  // Shared by swipes and menu. Three actions are named, so what reaches the last branch is 'pin'.
  const act = (action: PersonAction, person: Recipient) => {
    if (action === 'private') togglePrivate(person)
    else if (action === 'block') toggleBlock(person)
    else if (action === 'delete') askDelete(person)
    else {
      if (!person.pinnedAt) onPin(person.id)
      // The glide is handed over instead of being called here: configureNext animates just the
      // next layout change, so it has to run right before the rows move.
      togglePin(person, { beforeApply: glide })
    }
  }
  const runMenuAction = (action: PersonAction) => {
    setMenu(null)
    // Clearing the state doesn't change the menu variable of this render, so the person can still
    // be read here. Without an open menu nothing is scheduled.
    if (menu) setTimeout(act, MENU_GONE_MS, action, menu.person)
  }
  const openMenu = (person: Recipient, anchor: Anchor) => setMenu({ person, anchor })
  return (
    <>
      <FlatList
        data={rows}
        getItemLayout={(_, index) => layouts[index] ?? { index, length: 0, offset: 0 }}
        keyExtractor={peopleRowKey}
        renderItem={({ item, index }) => (
          <PeopleListRow
            row={item}
            index={index + 1}
            playKey={riseKey}
            topEdge={topEdge}
            canHide={pvEnabled}
            onAction={act}
            onMenu={openMenu}
            onMissingSelf={onMissingSelf}
          />
        )}
        ListHeaderComponent={
          <Rising index={0} playKey={riseKey} topEdge={topEdge}>
            <Lead />
          </Rising>
        }
        ListEmptyComponent={NoOne}
        ListFooterComponent={CopyrightFooter}
        windowSize={DRAWN_HEIGHTS}
        maxToRenderPerBatch={ROWS_AT_ONCE}
        contentContainerStyle={[styles.content, { paddingTop: topEdge }]}
        scrollEventThrottle={16}
        {...list}
      />
      <PersonActionMenu
        visible={menu !== null}
        anchor={menu?.anchor ?? null}
        name={menu?.person.name ?? ''}
        pinned={!!menu?.person.pinnedAt}
        isPrivate={!!menu?.person.isPrivate}
        privateEnabled={pvEnabled}
        canBlock={!!menu?.person.phone}
        blocked={!!menu && !!blockedEntryOf(menu.person)}
        onClose={() => setMenu(null)}
        onSelect={runMenuAction}
      />
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing.lg },
  noOne: { marginTop: pv(48), gap: pv(24) },
  noOneText: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
})
