/*
 * Shows the stored signatures as a row of thumbnails and opens the pressed one in a large viewer,
 * where it can be made the active one or deleted. The list and the active id come from one query,
 * and two mutations change them. The row and the viewer share a single ordered list, and `openAt`
 * is the link between them: a press sets it, while closing the viewer or a successful choice
 * clears it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { useColors } from '@/components/kit/theme'
import { SignatureView } from '@/components/media/SignatureView'
import { VaultFailure, VaultNote, VaultRow } from '@/components/media/vault/VaultRow'
import { VaultThumb } from '@/components/media/vault/VaultThumb'
import { VaultViewer } from '@/components/media/vault/VaultViewer'
import { useWindowSize } from '@/device/drawing/windowSize'
import { warningHaptic } from '@/device/system/haptics'
import { withActiveFirst } from '@/domain/account/vault'
import { useDeleteSignatureRecord, useSelectSignature, useSignatures } from '@/services/account/accountQueries'
import { showToast } from '@/stores/notices/toast'

const VIEWER_TEXTS = { name: '서명 보기', use: '이 서명으로 사용', inUse: '지금 사용 중인 서명이에요' }

/** The saved signatures in a row. Each opens large, to be used or deleted. */
export function SignatureArchive() {
  const { card, soil } = useColors()
  // Limits the large drawing in the viewer: in a window 390 wide it may take 390 - 48 = 342.
  const { width } = useWindowSize()
  const { data, isError, refetch } = useSignatures()
  const selection = useSelectSignature()
  const deletion = useDeleteSignatureRecord()
  // A place in the ordered list, not an id; null means that the viewer is closed. Place 0 is a
  // valid value, so test against null and not for truth.
  const [openAt, setOpenAt] = useState<number | null>(null)

  // An error counts only while there is nothing to show. If a later fetch fails, the signatures
  // already loaded stay on screen.
  if (!data && isError) return <VaultFailure onRetry={refetch} />
  if (!data) {
    return (
      <View style={styles.waiting}>
        <Spinner size={28} />
      </View>
    )
  }

  const { activeId } = data
  // The row and the viewer must both get this list. With `data.signatures` in one of them, the
  // same place could mean two different signatures.
  const signatures = withActiveFirst(data.signatures, activeId)
  const select = (id: string) =>
    selection.mutate(id, {
      // The viewer closes on success only, so after a failed change the signature is still open
      // and can be chosen again.
      onSuccess: () => {
        showToast('이 서명으로 바꿨어요')
        setOpenAt(null)
      },
    })
  const remove = (id: string) => {
    // The haptic comes at once with the press, the toast only when the deletion has succeeded.
    // `openAt` is left as it is, so deleting doesn't close the viewer from here.
    warningHaptic()
    deletion.mutate(id, { onSuccess: () => showToast('서명을 지웠어요') })
  }
  return (
    <View>
      {signatures.length === 0 && <VaultNote text="아직 보관함에 저장된 서명이 없어요" />}
      <VaultRow>
        {signatures.map(({ id, data: signature }, place) => (
          <VaultThumb
            key={id}
            label={`서명 ${place + 1}`}
            isActive={id === activeId}
            style={styles.thumb}
            onPress={() => setOpenAt(place)}
          >
            <SignatureView signature={signature} height={41} maxWidth={70} color={soil[900]} pullRight={0} />
          </VaultThumb>
        ))}
      </VaultRow>
      <VaultViewer
        texts={VIEWER_TEXTS}
        entries={signatures}
        activeId={activeId}
        openAt={openAt}
        select={{ isPending: selection.isPending, run: select }}
        remove={{ isPending: deletion.isPending, run: remove }}
        onClose={() => setOpenAt(null)}
      >
        {({ data: signature }) => (
          <View style={[styles.band, { backgroundColor: card }]}>
            <SignatureView
              signature={signature}
              height={140}
              maxWidth={width - 48}
              strokePx={3}
              color={soil[900]}
              pullRight={0}
            />
          </View>
        )}
      </VaultViewer>
    </View>
  )
}

/**
 * A thumbnail of 110 by 86 leaves air around a drawing of at most 70 by 41: 20 on either side and
 * 22.5 above and below.
 */
const styles = StyleSheet.create({
  waiting: { alignItems: 'center' },
  thumb: { width: 110, height: 86, alignItems: 'center', justifyContent: 'center' },
  band: { alignItems: 'center', paddingVertical: pv(48) },
})
