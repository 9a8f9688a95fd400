/*
 * Puts a letter's song over the letter's page. `LetterMusic` draws the floating bar while a song
 * is pending or done, and once a done song has an address it also mounts the background sound and
 * the full player. Pressing the bar sets the `isOpen` state that makes the player visible. The
 * player gets the letter itself as its content, laid out by `LargeLetter`. `roomForSong` tests the
 * same two statuses as `LetterMusic`, so the page makes room exactly when there is a bar; the two
 * must change together.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { HandwritingLetterView } from '@/components/handwriting/page/HandwritingLetterView'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { Faces, type Picture, RoundPicture } from '@/components/letters/page/Faces'
import { TitleLine } from '@/components/letters/text/TitleLine'
import { WrapText } from '@/components/letters/text/WrapText'
import { MUSIC_BAR_HEIGHT, MusicFloatingBar } from '@/components/music/MusicFloatingBar'
import { MusicLetterModal } from '@/components/music/MusicLetterModal'
import { ReadingBgm } from '@/components/music/ReadingBgm'
import { SongRule, songText, usePageWidth } from '@/components/music/songPage'
import { shownTitle } from '@/domain/delivery/letterRecord'
import { keyedTexts } from '@/domain/keyedTexts'
import { layoutTitle } from '@/domain/letters/text/titleLayout'
import type { Who } from '@/domain/people/names'
import type { MusicLetter } from '@/domain/records/letters/media'
import { lyricsCaption } from '@/domain/studio/song'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { API_BASE_URL } from '@/services/baseUrl'
import { isRemoteUrl } from '@/services/media/mediaPaths'

/**
 * Added to the bottom inset and to any footer: an inset of 34 with a footer of 60 puts the bar at
 * 34 + 60 + 12 = 106.
 */
const ABOVE_EDGE = 12

type Song = Pick<MusicLetter, 'status' | 'url' | 'title' | 'lyrics' | 'mood'> & { startedAt?: string | null }

/** What the bar of a song covers of a letter's page. A song that failed leaves no trace. */
export const roomForSong = (music: Song | null | undefined) =>
  music?.status === 'pending' || music?.status === 'done' ? MUSIC_BAR_HEIGHT : 0

/**
 * The title is passed on as it is stored: `LargeLetter` runs it through `shownTitle`, while the
 * caption of the lyrics is given the raw one. The body may be plain text or a handwritten page.
 */
type SungLetter = {
  title: string | null | undefined
  body: string
  avatars: Picture[]
  /** Which letter of its series it is, and when it was written and sent: all as its page words them. */
  ordinal?: string
  written: string
  sent: string
}

/**
 * The value may shrink within the row, so a long one wraps beside its chip instead of pushing out
 * of the page.
 */
function When({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.when}>
      <View style={styles.chip}>
        <Text style={styles.label}>{label}</Text>
      </View>
      <Text style={styles.value}>{value}</Text>
    </View>
  )
}

function LargeLetter({ title, body, avatars, ordinal, written, sent }: SungLetter) {
  const { card } = useColors()
  // How much of a title fits on one line, for `layoutTitle`. The width is divided by the scaled
  // 34.8, and 5% is held back. If `fv` gave 34.8 back unchanged, a page 348 wide would have 348 /
  // 34.8 * 0.95 = 9.5. The floor of 5 keeps a very narrow page from cutting a title into tiny
  // lines.
  const budget = Math.max(5, (usePageWidth() / fv(34.8)) * 0.95)
  return (
    <>
      <Faces>
        {avatars.map((picture, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two people may have the same picture
          <View key={place} aria-hidden style={styles.ring}>
            <RoundPicture picture={picture} size={vs(52) - 5} />
          </View>
        ))}
      </Faces>
      {!!ordinal && <Text style={songText.title}>{ordinal}</Text>}
      <When label="작성" value={written} />
      <When label="발송" value={sent} />
      <SongRule />
      {keyedTexts(layoutTitle(shownTitle(title), budget)).map(({ key, text }) => (
        <TitleLine key={key} line={text} style={songText.title} />
      ))}
      <SongRule />
      {isHandwrittenBody(body) ? (
        <View style={[styles.paper, { backgroundColor: card }]}>
          <HandwritingLetterView body={body} zoomable={false} gap={10} />
        </View>
      ) : (
        <WrapText text={body} gap={7} style={songText.body} />
      )}
    </>
  )
}

/**
 * `from` is used only for the caption of the lyrics. `letter` goes whole to `LargeLetter`, and its
 * title to the caption as well.
 */
type Props = {
  music: Song
  letter: SungLetter
  from: Who
  /** The letter's narration video is open. */
  ducked: boolean
  /** How much of the bottom a footer takes, above the inset. */
  above?: number
}

/** A letter's song, for the overlay of its frame: the sound, the bar, and the full player that it opens. */
export function LetterMusic({ music, letter, from, ducked, above = 0 }: Props) {
  const { bottom } = useSafeAreaInsets()
  const [isOpen, setOpen] = useState(false)
  const { status, url, title, startedAt } = music
  // This has to stay below the hooks, since React needs the same hooks to run on every render,
  // also when the status changes. It also narrows the status to the two that the bar is given
  // below.
  if (status !== 'pending' && status !== 'done') return null
  // Falsy until the song is done and has an address, and then neither the sound nor the player is
  // mounted. A remote address is used as it stands; a stored path such as `/uploads/a.mp3` gets
  // the API's base in front.
  const songUrl = status === 'done' && url && (isRemoteUrl(url) ? url : `${API_BASE_URL}${url}`)
  return (
    <>
      <MusicFloatingBar
        status={status}
        startedAt={startedAt}
        songTitle={title}
        bottom={bottom + above + ABOVE_EDGE}
        onPress={() => setOpen(true)}
      />
      {!!songUrl && (
        <>
          <ReadingBgm songUrl={songUrl} ducked={ducked} />
          <MusicLetterModal
            visible={isOpen}
            onClose={() => setOpen(false)}
            music={music}
            songUrl={songUrl}
            caption={lyricsCaption(from, letter.title)}
          >
            <LargeLetter {...letter} />
          </MusicLetterModal>
        </>
      )}
    </>
  )
}

/**
 * The ring's padding of 2.5 on both sides makes up for the 5 taken off the picture's size, so a
 * ring measures `vs(52)` across. Change the two together.
 */
const styles = StyleSheet.create({
  ring: { padding: 2.5, borderRadius: radius.full, backgroundColor: 'rgba(255,255,255,0.3)' },
  when: { flexDirection: 'row', alignItems: 'center', gap: vs(8), marginTop: pv(8) },
  chip: {
    paddingHorizontal: vs(8),
    paddingVertical: 2,
    borderRadius: radius.full,
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  label: { fontSize: 12, lineHeight: 17, fontWeight: 600, color: '#FFFFFF' },
  value: { flexShrink: 1, fontSize: 13, lineHeight: 19, fontWeight: 600, color: 'rgba(255,255,255,0.8)' },
  paper: { borderRadius: 14, overflow: 'hidden' },
})
