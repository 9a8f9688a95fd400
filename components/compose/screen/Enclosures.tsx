/*
 * Shows what is attached to the draft: photos and videos as tiles that open a viewer, and a voice
 * memo as a player with a delete button. Adding and removing both go through `attached` and
 * `attach`, which read and replace the list in the message store, and the components redraw from
 * there. Audio is left out of the tiles, so positions in the viewer count photos and videos only.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FAB_SIZE } from '@/components/ai/AiFab'
import { pickAttachments } from '@/components/compose/pickAttachments'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'
import { VoiceNote } from '@/components/voice/VoiceNote'
import { type Attachment, voiceMemoOf } from '@/domain/records/letters/media'
import { useMessageStore } from '@/stores/letters/message'
import { modalAlert } from '@/stores/notices/sheetAlert'

/**
 * Used for the video thumbs and for the tile style, so that photos, videos and the add button line
 * up.
 */
const SIDE = vs(76)
const NAMES = { photo: '사진', video: '영상', audio: '음성 메모' }
const QUESTIONS = { photo: '이 사진을 삭제할까요?', video: '이 영상을 삭제할까요?', audio: '음성 메모를 삭제할까요?' }

/**
 * Reads the list at the moment of the call, so that an action that ends after a wait builds on the
 * present draft and not on an old render.
 */
const attached = () => useMessageStore.getState().draft.attachments ?? []
const attach = (attachments: Attachment[]) => useMessageStore.getState().setDraft({ attachments })

async function add() {
  // The list is read here for the picker and again below, so that a change made while the picker
  // was open isn't overwritten.
  const picked = await pickAttachments(attached())
  // An empty pick leaves the draft untouched, so cancelling doesn't count as a change.
  if (picked.length) attach([...attached(), ...picked])
}

/**
 * The filter runs when the delete button is pressed, not when the question opens. It compares by
 * identity, so `item` must be the very object in the store; a copy with the same id would remove
 * nothing.
 */
const askToRemove = (item: Attachment) =>
  modalAlert(QUESTIONS[item.type], undefined, [
    { text: '취소', style: 'cancel' },
    { text: '삭제', style: 'destructive', onPress: () => attach(attached().filter(other => other !== item)) },
  ])

type TileProps = {
  label: string
  icon: 'trash-outline' | 'image-outline' | 'add'
  isSmall?: boolean
  onPress: () => void
}

function IconTile({ label, icon, isSmall, onPress }: TileProps) {
  const { soil } = useColors()
  const look = [isSmall ? styles.small : styles.tile, styles.centre, { backgroundColor: soil[25] }]
  return (
    <PressCard tension aria-label={label} onPress={onPress} style={look}>
      <FontIcon name={icon} size={vs(22)} color={soil[700]} />
    </PressCard>
  )
}

/** The photos and videos in the letter, and the way to add more. */
export function Enclosures() {
  // The empty list is made outside the selector. Made inside, it would be a new array at each
  // reading, which the store takes for a change and renders again without end.
  const attachments = useMessageStore(store => store.draft.attachments) ?? []
  const showsHint = useMessageStore(store => store.draftShowAttachHint)
  // A position in `media`, not in `attachments`: with a memo, a photo and a video attached, the
  // photo is 0 and the video 1. As 0 is a valid place, closed is null and has to be tested as
  // such.
  const [openAt, setOpenAt] = useState<number | null>(null)
  const media = attachments.filter(({ type }) => type !== 'audio')
  const isEmpty = media.length === 0
  // The text button appears only while the letter is empty and the hint is wanted; otherwise a
  // small tile stands for an empty letter and a full one follows the pictures. The viewer knows
  // its photos by url alone, so the type is looked up again by url, and deleting first checks that
  // the place still holds an item.
  return (
    <View style={styles.tiles}>
      {media.map((item, place) => (
        <PressCard key={item.id} aria-label={`${NAMES[item.type]} ${place + 1}`} onPress={() => setOpenAt(place)}>
          {item.type === 'video' ? (
            <VideoThumb tile uri={item.url} size={SIDE} />
          ) : (
            <RetryImage uri={item.thumbUrl ?? item.url} fallbackUri={item.url} style={styles.tile} />
          )}
        </PressCard>
      ))}
      {showsHint && isEmpty ? (
        <UnderlineButton onPress={add} style={styles.hint}>
          사진/영상 첨부하기
        </UnderlineButton>
      ) : (
        <IconTile label="사진/영상 첨부하기" icon={isEmpty ? 'image-outline' : 'add'} isSmall={isEmpty} onPress={add} />
      )}
      <PhotoViewer
        visible={openAt !== null}
        initialIndex={openAt ?? 0}
        photos={media.map(({ url }) => url)}
        isVideo={uri => media.some(({ url, type }) => url === uri && type === 'video')}
        showDownload={false}
        secondaryAction={{ label: '삭제', onPress: place => media[place] && askToRemove(media[place]) }}
        onClose={() => setOpenAt(null)}
      />
    </View>
  )
}

/** The voice memo that a saved letter has brought along. */
export function EnclosedVoice() {
  // The hook runs before the early return, as hooks must be called in each render. A memo without
  // a known length is played with a duration of 0.
  const voice = useMessageStore(store => voiceMemoOf(store.draft.attachments))
  if (!voice) return null
  return (
    <View style={styles.voice}>
      <VoiceNote uri={voice.url} duration={voice.duration ?? 0} style={styles.note} />
      <IconTile label={`${NAMES.audio} 삭제`} icon="trash-outline" isSmall onPress={() => askToRemove(voice)} />
    </View>
  )
}

/**
 * The row with the voice memo leaves the same room on the right as the tiles do.
 */
const styles = StyleSheet.create({
  // The AI button floats over the last corner.
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: vs(8),
    marginTop: pv(20),
    marginRight: FAB_SIZE,
  },
  tile: { width: SIDE, height: SIDE, borderRadius: radius.md },
  small: { width: vs(44), height: vs(44), borderRadius: radius.md },
  centre: { alignItems: 'center', justifyContent: 'center' },
  voice: { flexDirection: 'row', alignItems: 'center', gap: vs(8), marginTop: pv(20), marginRight: FAB_SIZE },
  note: { flex: 1 },
  hint: { paddingVertical: vs(10) },
})
