/*
 * Builds the banner from two queries: how the person can be invited, and which next actions the
 * server proposes. The invitation status picks a button for writing, a card or nothing, and the
 * first proposal gets a card of its own below. Presses on the cards, proposals to invite and
 * signals from the parent all lead to one invitation sheet through useInvitationSignals.
 * GlidingHeight wraps the content, animates changes of its height and reports the height to the
 * parent.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { DismissActionSheet } from '@/components/kit/notices/DismissActionSheet'
import { hs, pv, vs } from '@/components/kit/scale'
import { useScreenFocused } from '@/components/kit/screens/active'
import { BouncingDots } from '@/components/kit/states/BouncingDots'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { menuPress } from '@/device/input/touch/menuPress'
import { useToday } from '@/device/system/clock'
import { withEge, withNimGa } from '@/domain/people/names'
import { isAround, mayBeInvited } from '@/domain/people/proposing'
import type { RecipientInviteInfo } from '@/domain/records/people/invite'
import type { PersonNextAction } from '@/domain/records/people/personNextAction'
import type { Recipient } from '@/domain/records/people/recipient'
import { personActionsService } from '@/services/people/personActions'
import { useDismissPersonAction, usePersonActions } from '@/services/people/personActionsQueries'
import { useRecipientInvite } from '@/services/people/recipientInviteQueries'
import { type InviteChannel, PersonInviteSheet } from './PersonInviteSheet'

/**
 * A card gets a menu only with onMenu; here the proposal has one and the invitation cards don't.
 */
type CardProps = { title: string; sub?: string; label: string; onPress: () => void; onMenu?: () => void }

function BannerCard({ title, sub, label, onPress, onMenu }: CardProps) {
  const { card, sage, soil, stone, white } = useColors()
  return (
    <PressCard onPress={onPress} {...(onMenu && menuPress(onMenu))} style={[styles.card, { backgroundColor: card }]}>
      <View style={styles.texts}>
        <Text style={[styles.title, { color: soil[900] }]}>{title}</Text>
        {sub && (
          <Text numberOfLines={2} style={[styles.sub, { color: stone[500] }]}>
            {sub}
          </Text>
        )}
      </View>
      <View style={[styles.pill, { backgroundColor: sage[500] }]}>
        <Text style={[styles.pillText, { color: white }]}>{label}</Text>
      </View>
    </PressCard>
  )
}

/** Holds the place of a card. */
const WaitingCard = () => {
  const { card, soil } = useColors()
  return (
    <View style={[styles.card, styles.waiting, { backgroundColor: card }]}>
      <BouncingDots color={soil[400]} />
    </View>
  )
}

/** What stands below glides when the content gets another height. */
function GlidingHeight({ onHeight, children }: { onHeight: (height: number) => void; children: ReactNode }) {
  // Null until the content has been measured once. Until then the outer view takes its natural
  // height, so the banner appears at full size without gliding.
  const [height, setHeight] = useState<Animated.Value | null>(null)
  const follow = (toValue: number) => {
    if (!height) return setHeight(new Animated.Value(toValue))
    // The native driver can't animate height, which is a layout property, so this runs in
    // JavaScript.
    Animated.timing(height, {
      toValue,
      duration: GLIDE_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start()
  }
  // The outer view has the animated height, while the inner one becomes absolute and keeps its
  // natural height. If the content grows from 90 to 180, the inner view measures 180 at once, and
  // the outer one glides there and reports the heights in between through onHeight. If the inner
  // view stayed in the flow, the animated height could affect what is measured.
  return (
    <Animated.View style={height && { height }} onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}>
      <View style={height && styles.free} onLayout={({ nativeEvent }) => follow(nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  )
}

/** Counts presses elsewhere that open the invitation; each new value counts once. */
function useInvitationSignals(share: number, sms: number) {
  const [wanted, setWanted] = useState<InviteChannel>('share')
  const [isOpen, setOpen] = useState(false)
  // Starts at 0, so a signal that is already above 0 on the first render opens the sheet as well.
  const [seen, setSeen] = useState({ share: 0, sms: 0 })
  const open = (channel: InviteChannel) => {
    setWanted(channel)
    setOpen(true)
  }
  // State is set while rendering, so React renders again before anything is shown. Recording the
  // new values first makes this condition false the next time, which prevents a loop. A return to
  // 0 is recorded but opens nothing, so going from 1 to 0 and back to 1 opens the sheet twice. If
  // both signals change together, the text message wins because it is set last.
  if (seen.share !== share || seen.sms !== sms) {
    setSeen({ share, sms })
    if (share && seen.share !== share) open('share')
    if (sms && seen.sms !== sms) open('sms')
  }
  return { wanted, isOpen, open, close: () => setOpen(false) }
}

type Props = {
  recipient: Recipient
  /** Gets the height, which is 0 while there is nothing to show. */
  onHeight: (height: number) => void
  /** Each new value above 0 opens the invitation, to be shared or sent as a text message. */
  openShareSignal: number
  openSmsSignal: number
  onCompose: () => void
  /** Gets what the user takes up of the server's proposals. */
  onAction: (action: PersonNextAction['action']) => void
}

/** Tells at the top of a person's page what would bring the two closer: an invitation, and what the server proposes. */
export function PersonInviteBanner({
  recipient,
  onHeight,
  openShareSignal,
  openSmsSignal,
  onCompose,
  onAction,
}: Props) {
  const { id, linked } = recipient
  const { data: info, isLoading: isInviteLoading } = useRecipientInvite(recipient)
  // Just the first proposal is used. While there is no data, the empty default leaves next
  // undefined.
  const { data: [next] = [], isLoading: areActionsLoading, refetch } = usePersonActions(id)
  const invitation = useInvitationSignals(openShareSignal, openSmsSignal)
  const [isDismissing, setDismissing] = useState(false)
  const dismissal = useDismissPersonAction(id)

  // On the screen that lay above, the user may have done what was proposed.
  const isInFront = useScreenFocused()
  // This also runs on mount if the screen is in front. With cancelRefetch off, a request already
  // under way goes on instead of being started over.
  useEffect(() => {
    if (isInFront) refetch({ cancelRefetch: false })
  }, [isInFront, refetch])

  // The effect depends on the kind and not on the proposal object, so a refetch that brings the
  // same kind again isn't reported as shown a second time.
  const shownKind = next?.kind
  useEffect(() => {
    if (shownKind) personActionsService.event(id, shownKind, 'shown')
  }, [id, shownKind])

  // Presses inside the banner start with sharing; the text message is preselected only by its
  // signal.
  const invite = () => invitation.open('share')
  // An active person has no card, because the button for writing a letter takes its place.
  const invitations: Record<RecipientInviteInfo['status'], CardProps | null> = {
    active: null,
    inactive: { title: `${withNimGa(recipient)} 벨루를 쉬고 있어요`, label: '다시 초대하기', onPress: invite },
    not_installed: { title: `${withEge(recipient)} 벨루를 알려 보세요`, label: '초대하기', onPress: invite },
    no_contact: {
      title: '연락처를 등록하면 편지가 전해져요',
      label: '등록하기',
      // Opens no sheet here: the parent gets the same kind of action as from a proposal and
      // handles the phone field.
      onPress: () => onAction({ type: 'field', field: 'phone', label: '등록하기' }),
    },
  }
  // Most of those who have an account use it, so their place is known before the answer.
  const status = isInviteLoading && linked ? 'active' : info?.status
  // Also decides about the waiting card below, so nobody sees a placeholder for an invitation that
  // won't come.
  const isInvitable = mayBeInvited(recipient, useToday())
  // A small child isn't asked to come here, but letters need a way to them all the same.
  const isCardFitting = status === 'no_contact' ? isAround(recipient) : isInvitable
  // Stays falsy without a status, for a person the card doesn't suit, and for “active”. With
  // “not_installed” and a person who may be invited, it is the card that opens the sheet for
  // sharing.
  const card = status && isCardFitting && invitations[status]
  // Reports the click first and then acts. A proposal to invite is handled here, since the sheet
  // belongs to this banner; other actions go to the parent.
  const take = ({ kind, action }: PersonNextAction) => {
    personActionsService.event(id, kind, 'clicked')
    if (action.type === 'invite') invite()
    else onAction(action)
  }
  return (
    <>
      <GlidingHeight onHeight={onHeight}>
        {status === 'active' && (
          <View style={styles.write}>
            <PrimaryButton variant="light" bounce onPress={onCompose}>
              {`${withEge(recipient)} 편지 쓰기`}
            </PrimaryButton>
          </View>
        )}
        {card && <BannerCard {...card} />}
        {isInviteLoading && !linked && isInvitable && <WaitingCard />}
        {next && (
          <BannerCard
            title={next.title}
            sub={next.sub}
            label={next.action.label}
            onPress={() => take(next)}
            onMenu={() => setDismissing(true)}
          />
        )}
        {areActionsLoading && <WaitingCard />}
      </GlidingHeight>
      {info && (
        <PersonInviteSheet
          visible={invitation.isOpen && info.status !== 'active'}
          onClose={invitation.close}
          recipientId={id}
          info={info}
          wanted={invitation.wanted}
        />
      )}
      <DismissActionSheet
        visible={isDismissing}
        onClose={() => setDismissing(false)}
        kind={next?.kind ?? ''}
        dismissal={dismissal}
      />
    </>
  )
}

/**
 * How long a change of height takes, in milliseconds.
 */
const GLIDE_MS = 280

const styles = StyleSheet.create({
  free: { position: 'absolute', top: 0, left: 0, right: 0 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(12),
    minHeight: pv(76),
    paddingVertical: pv(14),
    paddingHorizontal: hs(18),
    borderRadius: radius.lg,
    marginBottom: pv(10),
  },
  waiting: { justifyContent: 'center' },
  write: { marginBottom: pv(10) },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 16, lineHeight: 23, fontWeight: 600 },
  sub: { fontSize: 14, lineHeight: 20 },
  pill: { borderRadius: radius.full, paddingVertical: pv(9), paddingHorizontal: hs(14) },
  pillText: { fontSize: 14, fontWeight: 700 },
})
