/*
 * Shows the favourites and the archive of the user's photos and opens the viewer, the sheets and
 * the maker over them. Everything is derived from a single portrait query, and until it has data
 * only the waiting view appears. The strips and chips merely report what was tapped; the state
 * here decides what is open.
 */
import { useState } from 'react'
import { vs } from '@/components/kit/scale'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { LibraryViewer } from '@/components/portraits/LibraryViewer'
import { ArchiveStrip, FavoriteStrip } from '@/components/portraits/PortraitStrips'
import { ReorderSheet } from '@/components/portraits/ReorderSheet'
import { StyleChips } from '@/components/portraits/StyleChips'
import { SuggestionReview } from '@/components/portraits/SuggestionReview'
import { UploadSheet } from '@/components/portraits/UploadSheet'
import { usePortraitMaker } from '@/components/portraits/usePortraitMaker'
import { favoritesOf, libraryOf } from '@/domain/studio/portraitLibrary'
import { usePortrait } from '@/services/media/portraitQueries'

const TITLE = '낭독 영상용 사진'

/** The photos of the user that narration videos show, and the ways to new ones. */
export default function PortraitScreen() {
  const query = usePortrait()
  const portrait = query.data
  const maker = usePortraitMaker()
  // Null means that the viewer is closed. Both strips set this number through the same setter and
  // the viewer isn't told which one did, so they have to count photos in the same way.
  const [openAt, setOpenAt] = useState<number | null>(null)
  // One value for both sheets, so they can't be open at the same time.
  const [sheet, setSheet] = useState<'reorder' | 'upload' | null>(null)
  // This return has to stay below the hooks, which must run in the same order on each render, with
  // or without a portrait.
  if (!portrait) {
    return (
      <HeaderScreen title={TITLE}>
        <Awaiting queries={[query]} failure={'사진을\n꺼내지\n못했어요'} size={vs(42)} />
      </HeaderScreen>
    )
  }

  const favorites = favoritesOf(portrait)
  const closeSheet = () => setSheet(null)
  // The viewer and the sheets stay mounted and are shown through their props, so closing one only
  // changes a value here.
  return (
    <>
      <HeaderScreen title={TITLE}>
        <StyleChips onGenerate={maker.begin} onUpload={() => setSheet('upload')} />
        <FavoriteStrip photos={favorites} onOpen={setOpenAt} onReorder={() => setSheet('reorder')} />
        <ArchiveStrip photos={libraryOf(portrait)} onOpen={setOpenAt} />
      </HeaderScreen>
      <LibraryViewer portrait={portrait} openAt={openAt} onClose={() => setOpenAt(null)} />
      <ReorderSheet visible={sheet === 'reorder'} favorites={favorites} onClose={closeSheet} />
      <UploadSheet visible={sheet === 'upload'} hasFavorites={favorites.length > 0} onClose={closeSheet} />
      {maker.views}
      <SuggestionReview portrait={portrait} />
    </>
  )
}
