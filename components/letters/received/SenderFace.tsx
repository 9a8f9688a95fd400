/*
 * Shows who sent a letter and makes the picture lead somewhere. A known sender opens a page, and
 * one who isn't among the user's people opens a sheet that offers to add them. The adding is
 * wrapped by the sheet's choose, so it navigates once the sheet has closed. The service has just a
 * face, without a press.
 */
import { type Href, router } from 'expo-router'
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton, BottomSheetButtonText } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Face, RoundPicture } from '@/components/letters/page/Faces'
import type { Memorial } from '@/domain/records/letters/memorial'
import { SERVICE_SENDER_NAME } from '@/domain/serviceSender'
import { offerToAdd } from './offerToAdd'
import type { ShownSender } from './useSender'

/**
 * Null means that there is no page to open, and the press then makes the offer instead.
 */
function pageOf({ kind, person }: ShownSender, { selfPersona }: Memorial): Href | null {
  if (kind === 'reader') return '/settings/profile'
  // A persona such as "gone" is named in the params. For "now", or for none, the plain path is
  // enough.
  if (kind === 'persona') {
    return selfPersona && selfPersona !== 'now'
      ? { pathname: '/people/self', params: { id: selfPersona } }
      : '/people/self'
  }
  // A null person passes straight through as the null result.
  return person && { pathname: '/people/add', params: { id: person.id, tab: 'letters' } }
}

/** The sender's picture. It leads to their page, or offers to make one. */
export function SenderFace({ letter, sender }: { letter: Memorial; sender: ShownSender }) {
  const [isOffering, setOffering] = useState(false)
  const close = () => setOffering(false)
  const { choose, onClosed } = useSheetChoice(close)
  // Stands below the hooks, so that they run in the same order whoever the sender is.
  if (sender.kind === 'service') return <Face picture="service" label={SERVICE_SENDER_NAME} />

  const page = pageOf(sender, letter)
  // Prepared on each render but used only inside the sheet. Nothing is added until its button is
  // pressed.
  const { picture, label, addToRelations } = offerToAdd(letter)
  return (
    <>
      <Face
        picture={sender.picture}
        label={`보낸 사람 ${sender.name}`}
        onPress={() => (page ? router.push(page) : setOffering(true))}
      />
      <BottomSheet visible={isOffering} onClose={close} onClosed={onClosed}>
        <BottomSheetPrompt>인연에 등록되지 않은 사용자입니다</BottomSheetPrompt>
        <BottomSheetButton onPress={choose(addToRelations)}>
          <RoundPicture picture={picture} size={20} />
          <BottomSheetButtonText>{label}</BottomSheetButtonText>
        </BottomSheetButton>
      </BottomSheet>
    </>
  )
}
