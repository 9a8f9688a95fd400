/*
 * Shows the user's signature with the archive below it and opens a full-screen editor for a new
 * one. The add button in the header and the card lead to the same editor.
 */
import { useState } from 'react'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { SignatureArchive } from '@/components/signature/SignatureArchive'
import { NewSignatureCard, SignaturePreview } from '@/components/signature/SignatureCards'
import { SignatureFullscreenEditor } from '@/components/signature/SignatureFullscreenEditor'
import { useAuthStore } from '@/stores/account/auth'

/** Where the user draws signatures and chooses the one that stands under their letters. */
export default function SignatureRegister() {
  // Without a user or a signature there is no preview, and the editor is told that the next
  // signature is the first.
  const signature = useAuthStore(({ user }) => user?.signature)
  const [isDrawing, setDrawing] = useState(false)
  const draw = () => setDrawing(true)
  return (
    <>
      <HeaderScreen title="내 서명" add={{ label: '서명 추가', onPress: draw }}>
        <NewSignatureCard onPress={draw} />
        {signature && <SignaturePreview signature={signature} />}
        <SignatureArchive />
      </HeaderScreen>
      <SignatureFullscreenEditor visible={isDrawing} isFirstSignature={!signature} onClose={() => setDrawing(false)} />
    </>
  )
}
