/*
 * Puts the sending steps on show: the storage fee, the delivery options for three kinds of draft,
 * and the sealing of a letter. The fee and the people come from queries, while the sealed letter
 * is made on the spot by SealSample. There one code is created, used to seal the envelope and
 * shown in a sheet, so that it can be entered at the gate.
 */
import { useState } from 'react'
import { useSendOptions } from '@/components/delivery/options/useSendOptions'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { Text } from '@/components/kit/text/Text'
import { letterText, useColors } from '@/components/kit/theme'
import { SealCodeSheet } from '@/components/seal/SealCodeSheet'
import { SealedLetterGate } from '@/components/seal/SealedLetterGate'
import { newSealCode, sealForSend } from '@/components/seal/sealing'
import { useSealedLetter } from '@/components/seal/useSealedLetter'
import { StorageFeeCard } from '@/components/wallet/StorageFeeCard'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { useRecipients } from '@/services/people/recipientQueries'
import { useStorageFee } from '@/services/wallet/storageFeeQueries'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { Sample } from './Sample'

const BODY = '엄마, 벌써 봄이에요. 창문을 열어 두면 라일락 냄새가 들어와요. 그 냄새를 맡으면 늘 엄마 생각이 나요.'

/**
 * The keys double as button labels. The drafts vary in body and postcard, the two things that set
 * them apart for useSendOptions.
 */
const DRAFTS: Record<string, ComposeDraft> = {
  편지: { body: BODY },
  엽서: { body: BODY, postcard: { place: '속초' } },
  손글씨: { body: 'hw1:{}' },
}

/** Saves nothing: an alert tells what was chosen. */
function SendButton({ name, draft }: { name: string; draft: ComposeDraft }) {
  // Empty until the people have loaded, so the hook gets a list either way.
  const to = useRecipients().data ?? []
  // The hook returns both the press handler and the sheets it opens, so the sheets have to be
  // rendered beside the button. Each draft has its own SendButton, which gives each its own hook
  // state.
  const { press, sheets } = useSendOptions(draft, { mode: 'live_share', to }, options =>
    sheetAlert('고른 것', JSON.stringify(options, null, 1)),
  )
  return (
    <>
      <PrimaryButton variant="light" onPress={press}>
        {name}
      </PrimaryButton>
      {sheets}
    </>
  )
}

function SealSample() {
  const colors = useColors()
  // The function itself is passed, so it runs once on mount. The code has to stay the same between
  // renders, or the sheet would show one that the envelope was not sealed with.
  const [code] = useState(newSealCode)
  // Sealed once with the code above, so it must come after it. Sealing in the render body would
  // hand the hook a new envelope each time.
  const [envelope] = useState(() => sealForSend({ body: BODY, code, hint: '우리가 처음 같이 간 바다' }))
  // The gate receives open, and once locked turns false the body takes the gate's place.
  const { locked, hint, open, body } = useSealedLetter(null, null, envelope)
  const [showsCode, setShowsCode] = useState(false)
  return (
    <>
      <PrimaryButton variant="light" onPress={() => setShowsCode(true)}>
        봉인 코드 보기
      </PrimaryButton>
      <SealCodeSheet visible={showsCode} code={code} reader="민준" onClose={() => setShowsCode(false)} />
      {locked ? (
        <SealedLetterGate hint={hint} onOpen={open} who="하늘" />
      ) : (
        <Text style={letterText(colors).body}>{body}</Text>
      )}
    </>
  )
}

/** What a letter meets as it leaves, with the balance, the people and the photos of whoever is signed in. */
export function SendingSamples() {
  const { data: storageFee } = useStorageFee(true)
  return (
    <>
      <Sample name="StorageFeeCard">
        <StorageFeeCard data={storageFee} />
      </Sample>
      <Sample name="useSendOptions">
        {Object.entries(DRAFTS).map(([name, draft]) => (
          <SendButton key={name} name={name} draft={draft} />
        ))}
      </Sample>
      <Sample name="SealCodeSheet, SealedLetterGate">
        <SealSample />
      </Sample>
    </>
  )
}
