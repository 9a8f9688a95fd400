/*
 * Draws the card of one person: picture, name, facts, a button to write and, if there are any, a
 * few pictures from their album. A press on the card opens the person's page at the letters, a
 * press on the pictures opens it at the album. The height the pictures add is also given by
 * galleryHeight, which the list uses to place rows before they are drawn. Tile size, gaps and the
 * limit of rows are therefore shared between that sum and the grid.
 */
import { useQueryClient } from '@tanstack/react-query'
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { LockIcon } from '@/components/kit/pictures/icons'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import { ThumbGrid } from '@/components/media/thumbs/ThumbGrid'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { useToday } from '@/device/system/clock'
import { isUnreachable } from '@/domain/people/contacts'
import { withEge } from '@/domain/people/names'
import { hasDied } from '@/domain/people/proposing'
import { relationLabel } from '@/domain/people/relations'
import type { Recipient } from '@/domain/records/people/recipient'
import { computeAge } from '@/domain/time/age'
import { isVideoUri, thumbCandidate } from '@/services/media/mediaPaths'
import { recipientAvatar } from '@/services/people/avatars'
import { recipientInviteQuery } from '@/services/people/recipientInviteQueries'
import { NameTag } from './NameTag'
import { CARD_PADDING, CardAvatar, CardFacts, CardName, holdForMenu, PeopleCard, WriteButton } from './PeopleCard'

const TILE = vs(52)
const CAMERA = vs(20)

const TILE_GAP = 5
const TILE_ROWS = 2
/**
 * Margin above the pictures, in the style as well as in galleryHeight.
 */
const GALLERY_GAP = pv(14)

/** How much higher a card is that shows so many pictures. */
export function galleryHeight(pictures: number, cardWidth: number) {
  if (pictures === 0) return 0
  // A line of n tiles has n - 1 gaps, so one gap is added to the width before dividing by tile
  // plus gap. With tiles of 52 and 330 of free width, 335 / 57 gives 5. At least 1 keeps the next
  // line from dividing by zero on a very narrow card.
  const inRow = Math.max(1, Math.floor((cardWidth - 2 * CARD_PADDING + TILE_GAP) / (TILE + TILE_GAP)))
  // With 5 in a line, 7 pictures take two lines, and 30 take no more than that.
  const rows = Math.min(TILE_ROWS, Math.ceil(pictures / inRow))
  // The last line has no gap below it: two lines of 52 measure 2 * 57 - 5 = 109, plus the margin.
  return GALLERY_GAP + rows * (TILE + TILE_GAP) - TILE_GAP
}

/**
 * The place is part of the key, so a picture that occurs twice in the gallery still gets two
 * different keys. Images try the thumbnail first, if there is one, with the full picture as the
 * fallback.
 */
const tileOf = (uri: string, place: number) => ({
  key: `${place} ${uri}`,
  node: isVideoUri(uri) ? (
    <VideoThumb uri={uri} tile size={TILE} />
  ) : (
    <RetryImage uri={thumbCandidate(uri) ?? uri} fallbackUri={uri} style={styles.tile} />
  ),
})

/**
 * onMenu goes to the card and to the pictures, which take presses of their own and would otherwise
 * leave a spot where holding doesn't open the menu.
 */
type Props = { person: Recipient; letters: number; onMenu: () => void }

export function PersonCard({ person, letters, onMenu }: Props) {
  const { soil, stone } = useColors()
  const cache = useQueryClient()
  const today = useToday()
  const { id, name, avatarUrl, gallery, isPrivate } = person
  // Nobody grows older after their death, or needs a number.
  const isDead = hasDied(person)
  const age = isDead ? null : computeAge(person.birthdate, today)
  // Compared with null, so that a baby of age 0 still shows an age. Without one, the relation
  // stands alone.
  const facts = age === null ? relationLabel(person) : `${relationLabel(person)} · 만 ${age}세`

  // Returns the handler for a tab, so it is called while rendering and not on the press.
  const open = (tab: 'letters' | 'album') => () => {
    // Loads the invitation ahead for the page that opens. It isn't awaited, so the navigation
    // doesn't wait for it; pets are skipped.
    if (!person.isPet) cache.prefetchQuery(recipientInviteQuery(id))
    router.push({ pathname: '/people/add', params: { id, tab } })
  }
  return (
    <PeopleCard
      label={`${name}, ${facts}, 편지 ${letters}통`}
      onPress={open('letters')}
      onMenu={onMenu}
      avatar={
        <CardAvatar uri={recipientAvatar(person)}>
          {!avatarUrl && (
            <View style={[styles.camera, { backgroundColor: soil[400] }]}>
              <FontIcon name="camera" size={vs(12)} color="#FFFFFF" />
            </View>
          )}
        </CardAvatar>
      }
      side={<WriteButton label={`${withEge(person)} 편지 쓰기`} recipient={person} />}
      below={
        gallery.length > 0 && (
          <PressCard
            aria-label={`${name} 앨범 보기`}
            onPress={open('album')}
            {...holdForMenu(onMenu)}
            style={styles.gallery}
          >
            <ThumbGrid items={gallery.map(tileOf)} size={TILE} gap={TILE_GAP} maxRows={TILE_ROWS} />
          </PressCard>
        )
      }
    >
      <CardName name={name}>
        {isPrivate && <LockIcon size={vs(15)} color={stone[400]} />}
        {!isDead && isUnreachable([person]) && <NameTag text="연락처 필요" />}
      </CardName>
      <CardFacts facts={facts} letters={letters} />
    </PeopleCard>
  )
}

const styles = StyleSheet.create({
  camera: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: CAMERA,
    height: CAMERA,
    borderRadius: CAMERA / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  gallery: { marginTop: GALLERY_GAP },
  tile: { width: TILE, height: TILE, borderRadius: radius.md },
})
