/*
 * Draws a card with the user's avatar, their letter counts and a row of chips; the card and its
 * chips all lead to the profile page. LetterCounts reads three queries, works out each figure and
 * hands it to Count, which shows dots for as long as the figure is undefined. The chips come from
 * the tab list, each passing its key in the route. Text and spacing are shared with the menu rows
 * through the constants of MenuCard.
 */
import { router } from 'expo-router'
import { Pressable, StyleSheet, View } from 'react-native'
import { BounceCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { SkeletonDotsInline } from '@/components/kit/states/Skeleton'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useMailTime } from '@/components/mailbox/useMail'
import { PROFILE_TABS } from '@/domain/account/profileTabs'
import { arrivedMemorials, mailboxOf } from '@/domain/letters/arrival'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { meAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { MENU_CARD, MENU_ICON_GAP, MENU_ICON_SIZE, MENU_ROW_PAD_X, MENU_TEXT, valueSuffixTextStyle } from './MenuCard'

const AVATAR = vs(80)
const CAMERA = vs(26)
/** The name in the header leads to the last one. */
const TABS = PROFILE_TABS.flat().filter(({ key }) => key !== 'info')

/**
 * An undefined count means the figure is not known yet and draws dots, while 0 is a real figure
 * and is printed. A plain truthiness check would mix the two up.
 */
function Count({ label, count }: { label: string; count?: number }) {
  const colors = useColors()
  const figure = valueSuffixTextStyle(colors)
  return (
    <Text style={[MENU_TEXT, { color: colors.soil[900] }]}>
      {label} {count === undefined ? <SkeletonDotsInline style={figure} /> : <Text style={figure}>{count}</Text>}
    </Text>
  )
}

function LetterCounts() {
  const { soil } = useColors()
  // Which memorials have arrived depends on this time as well as on the data, so the received
  // figure can change without a new answer.
  const now = useMailTime()
  const { data: received } = useMemorials()
  // The empty default serves the case where the query has stopped pending without data, as after a
  // failure: the sum below then adds 0 for these letters.
  const { data: fromService = [], isPending } = useSystemLetters()
  const { data: written } = useMessages()
  // Gives undefined until the written letters are loaded, so both figures start as dots. The
  // mailbox is decided by mailboxOf and not by the status, and a letter it puts in neither of the
  // two mailboxes is not counted.
  const countIn = (mailbox: ReturnType<typeof mailboxOf>) =>
    written?.filter(letter => mailboxOf(letter) === mailbox).length
  // Stays undefined until both sources are settled, so a partial sum is not shown. One arrived
  // memorial and one service letter give 2.
  const arrived = isPending ? undefined : received && arrivedMemorials(received, now).length + fromService.length
  return (
    <View style={styles.counts}>
      <View style={styles.line}>
        <FontIcon name="mail-open-outline" size={MENU_ICON_SIZE} color={soil[600]} />
        <Count label="받은" count={arrived} />
      </View>
      <View style={styles.line}>
        <FontIcon name="paper-plane-outline" size={MENU_ICON_SIZE} color={soil[600]} />
        <View style={styles.pair}>
          <Count label="보낸" count={countIn('sent')} />
          <Count label="보낼" count={countIn('scheduled')} />
        </View>
      </View>
    </View>
  )
}

/** The user's face and the number of their letters, above the ways into the tabs of their profile. */
export function ProfileCard() {
  const { card, sage, soil, white } = useColors()
  const avatar = useAuthStore(({ user }) => meAvatar(user))
  const openProfile = () => router.navigate('/settings/profile')
  // The inner button handles its own taps, so openProfile does not run a second time from the
  // outer pressable, which catches taps on the padding and gaps. Its accessible and tabIndex
  // values keep it out of the screen reader's focus and the tab order.
  return (
    // The whole card takes a tap; its upper part is the button, since a button can hold no others.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={openProfile}
      style={[MENU_CARD, styles.card, { backgroundColor: card }]}
    >
      <Pressable role="button" accessibilityHint="프로필을 열어요" onPress={openProfile} style={styles.line}>
        <LetterCounts />
        <View>
          <RetryImage uri={avatar} style={styles.avatar} />
          <View style={[styles.camera, { backgroundColor: sage[500], borderColor: card }]}>
            <FontIcon name="camera" size={vs(13)} color={white} />
          </View>
        </View>
      </Pressable>
      <View style={styles.chips}>
        {TABS.map(({ key: tab, label }) => (
          <BounceCard
            key={tab}
            onPress={() => router.navigate(`/settings/profile?tab=${tab}`)}
            wrapStyle={styles.chipPlace}
            cardStyle={[styles.chip, { backgroundColor: soil[25] }]}
          >
            <Text numberOfLines={1} style={[styles.chipLabel, { color: soil[900] }]}>
              {label}
            </Text>
          </BounceCard>
        ))}
      </View>
    </Pressable>
  )
}

/**
 * Half of AVATAR as the radius makes the picture a circle. The camera badge hangs 2 over its
 * corner, and its border takes the card's colour, so it looks cut out of the picture. The line
 * style serves both the header button and the count rows.
 */
const styles = StyleSheet.create({
  card: { gap: pv(16), padding: MENU_ROW_PAD_X },
  counts: { flex: 1, gap: pv(14) },
  line: { flexDirection: 'row', alignItems: 'center', gap: MENU_ICON_GAP },
  pair: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: vs(16) },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  camera: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: CAMERA,
    height: CAMERA,
    borderRadius: radius.full,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chips: { flexDirection: 'row', gap: vs(6) },
  chipPlace: { flex: 1 },
  chip: { alignItems: 'center', paddingVertical: pv(13), borderRadius: radius.md },
  chipLabel: { fontSize: 15, fontWeight: 600 },
})
