/*
 * Plays a full-screen intro video, and closing it goes through `backOr` with the tabs as the
 * fallback.
 */
import { backOr } from '@/components/kit/screens/startAt'
import { FullScreenVideo } from '@/components/media/viewer/FullScreenVideo'
import { managerIntroFor } from '@/domain/notifications/managerIntro'
import { toAbsolute } from '@/services/media/mediaPaths'
import { useAuthStore } from '@/stores/account/auth'

export default function ManagerIntro() {
  // Without a stored user the gender is undefined, and `managerIntroFor` still has to give a
  // video.
  const { video } = managerIntroFor(useAuthStore(store => store.user?.gender))
  return <FullScreenVideo uri={toAbsolute(video)} onClose={() => backOr('/(tabs)')} />
}
