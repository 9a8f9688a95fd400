/*
 * Shows the mailbox names as a row of tabs that scrolls sideways and keeps the open one in view.
 * useAutoScrollChip holds the scroll ref and learns the layout of the row and its tabs, and an
 * effect asks it to scroll when the mailbox changes. The parent owns the choice: a press is only
 * reported, and the new mailbox comes back as a prop.
 */
import { Fragment, type Ref, useEffect, useImperativeHandle } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { hs } from '@/components/kit/scale'
import { TITLE_LEFT } from '@/components/kit/screens/tabHeader'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { MAILBOX_LABELS, MAILBOXES, type Mailbox } from '@/domain/mailbox/mailboxes'
import { TAB } from './headerSizes'

/** Sent and to-send belong together; the others stand apart. */
const BEFORE_DOT: readonly Mailbox[] = ['received', 'scheduled', 'draft']
const SPARE = 28

/** A row that scrolls sideways. */
export type Rewindable = { toStart: () => void }

type Props = { ref: Ref<Rewindable>; mailbox: Mailbox; onPress: (mailbox: Mailbox) => void }

/** The names of the five mailboxes. */
export function MailboxTabs({ ref, mailbox, onPress }: Props) {
  const { soil } = useColors()
  const { scrollRef, scrollToChip, onChipLayout, onScroll, onScrollViewLayout, onContentSizeChange } =
    useAutoScrollChip()
  // Follows the prop and not the press, so a mailbox opened from elsewhere is brought into view
  // too. The name given here must be the one that onChipLayout got for that tab.
  useEffect(() => scrollToChip(mailbox, SPARE), [mailbox, scrollToChip])
  // Moves the row alone; the open mailbox stays as it is, even if its tab leaves the view.
  useImperativeHandle(ref, () => ({ toStart: () => scrollRef.current?.scrollTo({ x: 0 }) }))
  return (
    <ScrollView
      ref={scrollRef}
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      onLayout={onScrollViewLayout}
      onContentSizeChange={onContentSizeChange}
    >
      <View role="tablist" aria-label="편지함" collapsable={false} style={styles.row}>
        {MAILBOXES.map(each => (
          <Fragment key={each}>
            <View onLayout={onChipLayout(each)}>
              <TapScale role="tab" aria-selected={each === mailbox} hitSlop={8} onPress={() => onPress(each)}>
                <Text
                  style={[
                    styles.label,
                    each === mailbox ? [styles.active, { color: soil[900] }] : { color: soil[500] },
                  ]}
                >
                  {MAILBOX_LABELS[each]}
                </Text>
              </TapScale>
            </View>
            {BEFORE_DOT.includes(each) && <View style={[styles.dot, { backgroundColor: soil[200] }]} />}
          </Fragment>
        ))}
      </View>
    </ScrollView>
  )
}

/**
 * A horizontal ScrollView lays its content out as a row, so alignSelf here keeps the tabs at their
 * own height instead of stretching them.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: hs(14),
    paddingHorizontal: TITLE_LEFT,
  },
  label: { fontFamily: fonts.semibold, fontSize: TAB.fontSize, lineHeight: TAB.line, letterSpacing: -0.4 },
  active: { fontFamily: fonts.display },
  dot: { width: 4, height: 4, borderRadius: 2 },
})
