/*
 * Lists the user's saved voices as thumbs and opens the pressed one in a viewer, where it can be
 * played, chosen or deleted. The thumbs and the viewer share one ordered list, and the open voice
 * is known by its place in it. Choosing and deleting go through the server, and this component
 * never edits the list itself.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FRAME_MAX_W, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { VaultFailure, VaultRow } from '@/components/media/vault/VaultRow'
import { VaultViewer } from '@/components/media/vault/VaultViewer'
import { warningHaptic } from '@/device/system/haptics'
import { withActiveFirst } from '@/domain/account/vault'
import { historyDate, historyTime } from '@/domain/time/dateTexts'
import { useDeleteVoiceRecord, useVoices } from '@/services/account/accountQueries'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { useVoiceChoice } from './useVoiceChoice'
import { VoicePreviewPlayer } from './VoicePreviewPlayer'
import { VoiceThumb } from './VoiceThumb'

const VIEWER_TEXTS = { name: '목소리 듣기', use: '이 목소리로 사용', inUse: '지금 사용 중인 목소리예요' }

/** The saved voices in a row. Each opens large, to be heard, used or deleted. */
export function VoiceArchive({ newId }: { newId: string | undefined }) {
  const { card, stone } = useColors()
  const { data, isError, refetch } = useVoices()
  // A place in the ordered list, not an id. Null means closed, since 0 is the first voice.
  const [openAt, setOpenAt] = useState<number | null>(null)
  const close = () => setOpenAt(null)
  const choice = useVoiceChoice(close)
  const deletion = useDeleteVoiceRecord()
  // Draws nothing while loading and a retry row after a failure. Voices that were loaded once stay
  // on show even if a later fetch fails.
  if (!data) return isError && <VaultFailure onRetry={refetch} />

  const { activeId } = data
  // Thumbs and viewer must both use this order: with voices N, A and A active, place 1 is N here
  // but A in `data.voices`.
  const voices = withActiveFirst(data.voices, activeId)
  const remove = (id: string) => {
    warningHaptic()
    // The voice is not taken away ahead of the answer, so after a failure it is still there to try
    // again.
    deletion.mutate(id, {
      onSuccess: () => showToast('녹음을 지웠어요'),
      onError: () => showTryLater('지우지 못했어요'),
    })
  }
  // The viewer stands outside the length check, so it stays mounted when the last voice is
  // deleted.
  return (
    <>
      {voices.length > 0 && (
        <VaultRow>
          {voices.map((voice, place) => (
            <VoiceThumb
              key={voice.id}
              voice={voice}
              isActive={voice.id === activeId}
              isNew={voice.id === newId}
              onPress={() => setOpenAt(place)}
            />
          ))}
        </VaultRow>
      )}
      <VaultViewer
        texts={VIEWER_TEXTS}
        entries={voices}
        activeId={activeId}
        openAt={openAt}
        select={choice}
        remove={{ isPending: deletion.isPending, run: remove }}
        onClose={close}
      >
        {({ audioUrl, duration, createdAt }, isShown) => (
          <View style={styles.page}>
            <View style={[styles.card, { backgroundColor: card }]}>
              <Text style={[styles.when, { color: stone[500] }]}>
                {`${historyDate(createdAt)}\n${historyTime(createdAt)}분에 녹음`}
              </Text>
              <VoicePreviewPlayer uri={audioUrl} duration={duration} isShown={isShown} />
            </View>
          </View>
        )}
      </VaultViewer>
    </>
  )
}

const styles = StyleSheet.create({
  page: { alignSelf: 'center', width: '100%', maxWidth: FRAME_MAX_W, paddingHorizontal: vs(24) },
  card: { gap: pv(16), paddingVertical: pv(36), paddingHorizontal: vs(24), borderRadius: radius.xl },
  when: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
})
