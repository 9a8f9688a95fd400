import { ownGa, senderTitle } from '@/domain/people/names'
import type { User } from '@/domain/records/account/user'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import { formatWrittenAt } from '@/domain/time/dateTexts'
import type { Signature } from '@/formats/signature'

export type SignOffFacts = {
  writtenAt: string
  /** The second line, with its particle: "엄마가". */
  signedBy: string
  signature?: Signature | 'service' | null
  /** Only a letter that went out is stamped. The seed is that of its paper. */
  postmark?: { date: string; seed: string } | null
}

export const signTextOf = ({ writtenAt, signedBy }: SignOffFacts) => `${formatWrittenAt(writtenAt)}에\n${signedBy}`

/** How the user signs. `relation` is what the reader is to them: a letter to a child is signed 엄마가, one to oneself 내가. */
export const ownSign = (user: User | null, relation: string | undefined) =>
  ownGa(relation === '나' ? relation : senderTitle(relation, user?.name || '나', user?.gender))

export const ownSignOff = (letter: Message, user: User | null, relation: string | undefined): SignOffFacts => ({
  writtenAt: letter.createdAt,
  signedBy: ownSign(user, relation),
  signature: letter.signatureLocked ? letter.signature : user?.signature,
  postmark: letter.status === 'sent' ? { date: letter.sentAt || letter.createdAt, seed: letter.id } : null,
})

export const receivedSignOff = (letter: Memorial, signedBy: string): SignOffFacts => ({
  writtenAt: letter.writtenAt || letter.createdAt,
  signedBy,
  signature: letter.senderSignature,
  postmark: { date: letter.arrivedAt || letter.createdAt, seed: letter.id },
})

/** What stands on the back of a postcard, or inside a greeting card. */
export type WrittenSide = {
  body: string | null | undefined
  signText: string
  signature?: Signature | null
  postmarkDate?: Date | null
  /** Fixes the place of the postmark. */
  seed: string
}

export const writtenSideOf = (body: string, seed: string, signOff: SignOffFacts) => ({
  body,
  seed,
  signText: signTextOf(signOff),
  signature: signOff.signature === 'service' ? null : signOff.signature,
  postmarkDate: signOff.postmark && new Date(signOff.postmark.date),
})
