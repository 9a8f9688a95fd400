/*
 * Offers to link the photo library or the calendar as a source of letter suggestions, one card at
 * a time. The prompt gathers the sources that aren't linked, takes the first that is due, and
 * hands its texts and its link store to the card. The card's two buttons write back to that store,
 * which decides through mayPrompt whether the offer may show again.
 */
import { StyleSheet, View } from 'react-native'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { fv, lh, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, lightColors, SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { useCalendarLink, usePhotoLink } from '@/components/media/deviceLinks'
import { MovingView } from '@/device/drawing/movingView'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { useTimeNow } from '@/device/system/clock'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { type LinkStore, mayPrompt } from '@/stores/home/deviceLinks'
import { showToast } from '@/stores/notices/toast'
import { CardButtons, CardHead, useCardStyles } from './cardParts'

const SNOOZE_DAYS = 14
/**
 * Counted before either offer is considered. People and letters default to empty lists, so no
 * prompt shows while the people are still being fetched.
 */
const MIN_PEOPLE = 3

const PHOTOS = {
  minLetters: 1,
  label: '내 사진첩 연결하기',
  title: '사진첩에 담아 둔 순간,\n편지로 바로 이어 드릴게요 📷',
  primaryLabel: '사진첩으로 편지 제안받기',
  thanks: '이제 사진첩의 사진으로도 제안해 드려요',
}
const CALENDAR: typeof PHOTOS = {
  minLetters: 5,
  label: '내 캘린더 연결하기',
  title: '일정에 적어 둔 이름,\n편지로 바로 이어 드릴게요 📅',
  primaryLabel: '캘린더로 편지 제안받기',
  thanks: '이제 캘린더의 일정으로도 제안해 드려요',
}

type Props = { offer: typeof PHOTOS; link: LinkStore & { turnOn: () => Promise<boolean> } }

function LinkPromptCard({ offer, link }: Props) {
  const { soil } = useColors()
  const { card, label } = useCardStyles()
  const spin = useIconSpinLoop()
  // Without access there is no thanks, and the snooze is told 0 days and true, unlike the 14 days
  // of the decline button. The section's test shows that a calendar refused in this way isn't
  // offered again two weeks later.
  const turnOn = async () => {
    if (await link.turnOn()) showToast(offer.thanks)
    else link.snoozePrompt(0, true)
  }
  return (
    <View style={card}>
      <CardHead>
        <MovingView style={{ ...styles.coin, transform: [{ perspective: 800 }, spin] }}>
          <Text aria-hidden style={styles.mark}>
            !
          </Text>
        </MovingView>
        <Text style={label}>{offer.label}</Text>
      </CardHead>
      <Text style={[styles.title, { color: soil[900] }]}>{offer.title}</Text>
      <CardButtons
        label={offer.primaryLabel}
        onPress={turnOn}
        declineLabel="나중에"
        onDecline={() => link.snoozePrompt(SNOOZE_DAYS)}
      />
    </View>
  )
}

/** Offers one more source of suggestions, the photo library first, to those who have begun to use the app. */
export function LinkPrompt() {
  const now = useTimeNow()
  const photos = usePhotoLink()
  const calendar = useCalendarLink()
  const { data: people = [] } = useRecipients()
  const { data: letters = [] } = useMessages()
  // The letters needed differ by source: with 3 letters the photo library can be due, but the
  // calendar, which asks for 5, can't.
  const isDue = ({ link, offer }: Props) => mayPrompt(link, now) && letters.length >= offer.minLetters
  // The order is the priority, since the search below stops at the first offer that is due. Photos
  // are listed only while access is denied and the user hasn't turned them off; once their prompt
  // is snoozed, the calendar can come up at once.
  const unlinked = [
    ...(photos.access === 'denied' && !photos.userOff ? [{ offer: PHOTOS, link: photos }] : []),
    ...(calendar.enabled ? [] : [{ offer: CALENDAR, link: calendar }]),
  ]
  const prompt = people.length >= MIN_PEOPLE && unlinked.find(isDue)
  return prompt ? <LinkPromptCard {...prompt} /> : null
}

const COIN = vs(20)

/**
 * The mark takes its ink from the light theme in either theme, because the coin beneath it has one
 * fixed colour.
 */
const styles = StyleSheet.create({
  coin: {
    width: COIN,
    height: COIN,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: COIN / 2,
    backgroundColor: SPARKLE_COLOR,
  },
  mark: { fontFamily: fonts.display, fontSize: fv(13), color: lightColors.soil[900] },
  title: {
    marginTop: vs(12),
    fontFamily: fonts.semibold,
    fontSize: fv(20),
    lineHeight: lh(30, 1),
    letterSpacing: -0.3,
    ...BETWEEN_WORDS,
  },
})
