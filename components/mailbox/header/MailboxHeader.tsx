/*
 * Lays the mailbox tabs and the row of people over the page and folds them as it scrolls. The fold
 * value drives everything: the names fade first, then the tabs and the people slide up together
 * until the pictures rest under the status bar. Presses on a tab or a person go to the shown
 * mailbox's own actions, most after bringing the page to its top. Through its ref the header also
 * offers a stepwise rewind of page, people and tabs.
 */
import { router } from 'expo-router'
import { type Ref, useImperativeHandle, useRef } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { InTurn } from '@/components/kit/motion/InTurn'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { useColors } from '@/components/kit/theme'
import type { ShownMailbox } from '@/components/mailbox/useMailboxChoice'
import type { MailboxScroll } from '@/components/mailbox/useMailboxScroll'
import type { Mailbox, PersonChip } from '@/domain/mailbox/mailboxes'
import { countOf } from '@/domain/mailbox/mailItems'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import { useAppFeatures } from '@/services/app/features'
import { CHIP, useHeaderSizes } from './headerSizes'
import { MailboxTabs, type Rewindable } from './MailboxTabs'
import { PersonChips } from './PersonChips'

const PRESSES_IN_A_ROW_MS = 1500

/** Each step brings one thing back to its start: the page, then the people, then the tabs. */
export type MailboxRewind = { step: () => void }

type Props = { ref: Ref<MailboxRewind>; shown: ShownMailbox; isKnown: boolean; scroll: MailboxScroll }

/** The mailboxes and the people in the open one. As the page scrolls, all but the people's pictures folds away. */
export function MailboxHeader({ ref, shown, isKnown, scroll: { fold, isFolded, toTop } }: Props) {
  const { card, soil } = useColors()
  const { selfReply } = useAppFeatures()
  const { inset, tabsTop, tabsHeight, namesHeight, peopleHeight, chipsLeft } = useHeaderSizes()
  const { mailbox, content, chip, isUnreadOnly } = shown

  const tabs = useRef<Rewindable>(null)
  const people = useRef<Rewindable>(null)
  // Kept in a ref because the handle below is made anew on each render, and a run of presses must
  // outlast that.
  const last = useRef({ step: 0, at: 0 })
  useImperativeHandle(ref, () => ({
    step: () => {
      const steps = [toTop, people.current?.toStart, tabs.current?.toStart]
      // The pause is measured from the previous press, not from the first. Presses at 0, 1000,
      // 2000 and 3000 ms run steps 0, 1, 2 and 0 again; a pause of 1500 ms or more starts over
      // with the page.
      const step = Date.now() - last.current.at < PRESSES_IN_A_ROW_MS ? (last.current.step + 1) % steps.length : 0
      last.current = { step, at: Date.now() }
      steps[step]?.()
    },
  }))

  // Pressing the open tab rewinds the page and the people, and leaves the tabs where they are.
  const pressTab = (pressed: Mailbox) => {
    if (pressed !== mailbox) return shown.openMailbox(pressed)
    toTop()
    people.current?.toStart()
  }
  const pressChip = (pressed?: PersonChip) => {
    toTop()
    // A second press on oneself in the received mailbox opens the page of the self, if that
    // feature is on. Any other press chooses, and no person at all means everyone.
    const isSelfAgain = pressed === chip && mailbox === 'received' && chip?.key === SELF_RECIPIENT_ID
    if (isSelfAgain && selfReply) router.push('/people/self')
    else shown.choosePerson(pressed)
  }

  // Nothing moves until the names have faded, then it keeps pace with the scroll up to its limit.
  // With names 24 high and a limit of 80, a fold of 24 gives 0, 64 gives -40, and 104 or more
  // gives -80.
  const slideUp = (by: number) => ({
    transform: [
      {
        translateY: fold.interpolate({
          inputRange: [namesHeight, namesHeight + by],
          outputRange: [0, -by],
          extrapolate: 'clamp',
        }),
      },
    ],
  })
  const nameOpacity = fold.interpolate({ inputRange: [0, namesHeight], outputRange: [1, 0], extrapolate: 'clamp' })
  const pictures = CHIP.above + CHIP.size
  // The bar's colour ends at the middle of the pictures. With 8 above and a size of 56 that is 64
  // - 28 = 36. The next strip fills up to half of peopleHeight, so that half must not be less than
  // this.
  const upperHalf = pictures - CHIP.size / 2
  return (
    <>
      <Animated.View
        style={[
          styles.bar,
          styles.tabs,
          { height: tabsHeight, paddingTop: tabsTop, backgroundColor: card },
          slideUp(tabsHeight),
        ]}
      >
        <MailboxTabs ref={tabs} mailbox={mailbox} onPress={pressTab} />
      </Animated.View>
      <View style={[styles.bar, styles.statusBar, { height: inset, backgroundColor: card }]} />
      <Animated.View
        style={[styles.bar, styles.people, { top: tabsHeight, height: peopleHeight }, slideUp(tabsHeight - inset)]}
      >
        <View style={[StyleSheet.absoluteFill, styles.ground]}>
          <View style={{ height: upperHalf, backgroundColor: card }} />
          <View style={{ height: peopleHeight / 2 - upperHalf, backgroundColor: soil[25] }} />
          <View>
            <EdgeFade edge="top" size={peopleHeight / 2} color={soil[25]} />
          </View>
        </View>
        {/* Names that have faded must not take the touches that are meant for the card beneath them. */}
        <InTurn style={{ height: isFolded ? pictures : pictures + namesHeight }}>
          <PersonChips
            ref={people}
            chips={isKnown ? content.chips : []}
            total={isKnown ? countOf(content.items) : undefined}
            selected={isUnreadOnly ? undefined : (chip ?? null)}
            left={chipsLeft}
            nameOpacity={nameOpacity}
            onPress={pressChip}
          />
        </InTurn>
      </Animated.View>
    </>
  )
}

/**
 * The stacking matters while folding: people slide beneath the strip of the status bar, which
 * keeps its place when the tabs above it have left. The people's layer lets touches through
 * wherever no child takes them.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  tabs: { zIndex: 3 },
  statusBar: { zIndex: 2 },
  people: { zIndex: 1, pointerEvents: 'box-none' },
  ground: { pointerEvents: 'none' },
})
