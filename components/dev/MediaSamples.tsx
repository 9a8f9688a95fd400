/*
 * Tries out everything that picks, shows or crops photos and videos, and the music pill. Each
 * sample keeps its own state, so opening a viewer in one does not touch the others. The album
 * sample edits a local list of addresses, and the rest work on fixed lists or on one picked photo.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'
import { AddTile, AlbumTile } from '@/components/media/AlbumTiles'
import { useSquareCropPicker } from '@/components/media/crop/useSquareCropPicker'
import { pickForAlbum } from '@/components/media/pickForAlbum'
import { ThumbGrid } from '@/components/media/thumbs/ThumbGrid'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { AlbumViewer } from '@/components/media/viewer/AlbumViewer'
import { PhotoViewer } from '@/components/media/viewer/PhotoViewer'
import { BgmPill, pickBgmId } from '@/components/music/BgmPill'
import { isVideoUri, toAbsolute } from '@/services/media/mediaPaths'
import { nameAvatar } from '@/services/people/avatars'
import { Sample } from './Sample'

const VIDEO = toAbsolute('/uploads/practice-narration.mp4')
/**
 * The .invalid domain does not resolve, so the album has one picture that fails to load.
 */
const NOWHERE = 'https://nowhere.invalid/photo.jpg'
/**
 * Puts a photo, a video and a broken address side by side. The tiles tell a video by its address
 * alone, through isVideoUri.
 */
const ALBUM = [nameAvatar('민준'), VIDEO, NOWHERE, nameAvatar('지수', 'female')]
/**
 * Each address comes from a different name, 1번째 to 500번째, so the long viewer and the grid have
 * many separate pictures to deal with.
 */
const MANY = Array.from({ length: 500 }, (_, i) => nameAvatar(`${i + 1}번째`))

function AlbumSample() {
  const [photos, setPhotos] = useState(ALBUM)
  // Null means closed. Zero cannot take that role, since it is the index of the first photo.
  const [openAt, setOpenAt] = useState<number | null>(null)
  // New photos go in front, so the others move back: after picking two, the photo that was at 0 is
  // at 2. An empty pick leaves the same photos in the same order.
  const add = async () => {
    const picked = await pickForAlbum()
    setPhotos([...picked.map(({ uri }) => uri), ...photos])
  }
  return (
    <Sample name="AddTile, AlbumTile, AlbumViewer">
      <View style={styles.row}>
        <View style={styles.third}>
          <AddTile onPress={add} />
        </View>
        {photos.map((uri, index) => (
          <View key={uri} style={styles.third}>
            <AlbumTile uri={uri} index={index} isVideo={isVideoUri(uri)} onPress={() => setOpenAt(index)} />
          </View>
        ))}
      </View>
      <AlbumViewer
        photos={photos}
        openAt={openAt}
        onClose={() => setOpenAt(null)}
        onRemove={uri => setPhotos(photos.filter(each => each !== uri))}
      />
    </Sample>
  )
}

/**
 * Three viewers are mounted side by side, and each is visible only while its own name is the
 * opened one. As the names differ, two cannot be open together.
 */
function ActionsSample() {
  const [opened, setOpened] = useState('')
  const [isPending, setPending] = useState(false)
  // What the three viewers share. It is spread first, so a prop written after it would win.
  const viewer = { initialIndex: 0, onClose: () => setOpened('') }
  // Pretends to be slow work: setTimeout hands its third argument to setPending, so the flag turns
  // false after 2000 ms. All three actions call this, but only the primary one shows the pending
  // state and its label.
  const wait = () => {
    setPending(true)
    setTimeout(setPending, 2000, false)
  }
  return (
    <Sample name="PhotoViewer: 저장과 버튼, 손으로 그린 쪽, 긴 앨범">
      {['살짝 보여 주기', '그린 쪽', '500장'].map(name => (
        <PrimaryButton key={name} variant="light" onPress={() => setOpened(name)}>
          {name}
        </PrimaryButton>
      ))}
      <PhotoViewer
        {...viewer}
        photos={MANY.slice(0, 3)}
        visible={opened === '살짝 보여 주기'}
        introPeek
        aiPhotos
        primaryAction={{ label: '기본으로 설정', onPress: wait, pending: isPending, pendingLabel: '바꾸는 중' }}
        extraAction={{ label: '빼기', onPress: wait, compact: true }}
        secondaryAction={{ label: '삭제', onPress: wait }}
      />
      <PhotoViewer
        {...viewer}
        photos={['1', '2']}
        visible={opened === '그린 쪽'}
        showDownload={false}
        renderPage={page => <Text style={styles.page}>{`${page + 1}쪽`}</Text>}
      />
      <PhotoViewer {...viewer} photos={MANY} visible={opened === '500장'} />
    </Sample>
  )
}

/**
 * The hook gives both a function that starts the picking and the modal in which the crop is made.
 * The modal has to be rendered here, or the crop would have nowhere to appear.
 */
function CropSample() {
  const { pick, modal } = useSquareCropPicker()
  // Takes whatever pick resolves to, and while it is null no picture is drawn.
  const [photo, setPhoto] = useState<string | null>(null)
  return (
    <Sample name="useSquareCropPicker, PhotoCropModal">
      {photo && <RetryImage uri={photo} aria-label="자른 사진" style={styles.cropped} />}
      <PrimaryButton variant="light" onPress={() => pick().then(setPhoto)}>
        사진 골라 자르기
      </PrimaryButton>
      {modal}
    </Sample>
  )
}

function BgmSample() {
  // Switching this off unmounts the pill, and switching it on mounts a new one that gets its track
  // from pickBgmId.
  const [isOn, setOn] = useState(false)
  return (
    <Sample name="BgmPill">
      <PrimaryButton variant="light" onPress={() => setOn(!isOn)}>
        읽을 때 듣는 음악
      </PrimaryButton>
      {isOn && <BgmPill initialTrack={pickBgmId()} top={-vs(12)} />}
    </Sample>
  )
}

/**
 * The grid gets all 500 items with the address as the key, which shows how it copes with a long
 * list. The last sample pairs a video that has an upload path with an address that cannot resolve.
 */
export const MediaSamples = () => (
  <>
    <AlbumSample />
    <ActionsSample />
    <CropSample />
    <BgmSample />
    <Sample name="ThumbGrid">
      <ThumbGrid items={MANY.map(uri => ({ key: uri, node: <RetryImage uri={uri} style={styles.tile} /> }))} />
    </Sample>
    <Sample name="VideoThumb: 넓게, 만들 수 없는 영상">
      <VideoThumb uri={VIDEO} />
      <VideoThumb uri="https://nowhere.invalid/video.mp4" tile size={vs(120)} badgeSize={44} />
    </Sample>
  </>
)

/**
 * Three tiles of 30% leave 10% of the row for the two gaps between them. The cropped photo has a
 * radius of half its 200, so the square crop is seen as a circle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(8) },
  third: { width: '30%' },
  tile: { width: vs(52), height: vs(52), borderRadius: radius.md },
  cropped: { width: 200, height: 200, borderRadius: 100 },
  page: { fontSize: 60, color: '#FFFFFF', textAlign: 'center', marginTop: 200 },
})
