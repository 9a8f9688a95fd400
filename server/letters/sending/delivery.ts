import { withNimGa } from '@/domain/korean/koreanParticles'
import { isPetRecipient } from '@/domain/people/pets'
import { personaIdOf } from '@/domain/people/selfPersona'
import { publicUrl } from '@/server/core/pages/publicUrl'
import type { UserRow } from '@/server/core/requests/auth'
import { newId, newLinkToken } from '@/server/core/tokens/ids'
import { linkToken } from '@/server/core/tokens/links'
import { type StoredLetter, writerFacts } from '@/server/letters/letters'
import {
  keepHand,
  mayBeNarrated,
  putReceived,
  type ReceivedRow,
  type StoredMemorial,
} from '@/server/letters/reading/received'
import { type PersonRow, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { findUser, handwritingOf } from '@/server/users/user'
import { bring, senderOf } from './arrival'
import { scheduleReply } from './replies'

/** What receivers get: the letter as it is now. */
function copyOf(service: Service, writer: UserRow, letter: StoredLetter): Omit<StoredMemorial, 'id'> {
  const hand = writer.data.handwritingOn ? handwritingOf(service, writer.id) : null
  const voice = letter.attachments.find(({ type }) => type === 'audio')
  const now = service.clock.iso()
  const facts = writerFacts(service, writer)
  // Whoever asked for nothing need not hear that it failed.
  const narrationStatus = letter.narrationStatus === 'failed' ? null : letter.narrationStatus
  return {
    title: letter.title,
    body: letter.body,
    ...senderOf(writer),
    senderStationery: letter.stationery,
    senderSignature: letter.signature,
    handId: hand ? keepHand(service, hand) : undefined,
    writtenAt: letter.createdAt,
    arrivedAt: now,
    createdAt: now,
    context: '',
    readAt: null,
    likedAt: null,
    reaction: null,
    shareReason: letter.deliveryMode ?? undefined,
    gallery: letter.attachments.filter(({ type }) => type !== 'audio').map(({ url }) => url),
    voiceUrl: voice?.url ?? null,
    voiceDuration: voice?.duration ?? 0,
    card: letter.card,
    // The writer saw a district's name, and must not give away the very spot with it.
    postcard: letter.postcard && { ...letter.postcard, lat: undefined, lng: undefined, placeId: undefined },
    linkPreview: letter.linkPreview,
    giftPack: letter.giftPackId ? { id: letter.giftPackId, color: letter.giftVeluColor } : undefined,
    ...facts,
    narrationAvailable: facts.narrationAvailable && mayBeNarrated({ ...letter, narrationStatus }),
    narrationDeclined: letter.narrationDeclined,
    narrationStatus,
    narrationVideoUrl: letter.narrationVideoUrl,
    narrationPosterUrl: letter.narrationPosterUrl,
    narrationStartedAt: letter.narrationStartedAt,
    musicStatus: letter.musicStatus,
    musicUrl: letter.musicUrl,
    musicTitle: letter.musicTitle,
    musicLyrics: letter.musicLyrics,
    musicMood: letter.musicMood,
    musicWave: letter.musicWave,
    musicStartedAt: letter.musicStartedAt,
  }
}

/** The address of a letter's public page, always the same one. */
export const letterUrl = (service: Service, writerId: string, letterId: string) =>
  publicUrl(service, `/l/${linkToken(service.db, 'letter', writerId, letterId, newLinkToken)}`)

/**
 * Sends a copy to wherever its receiver can be reached now: to their account, else to a phone or an e-mail address,
 * where it waits for them to sign up. Without any of these it waits for a way to reach them.
 */
export function sendOn(service: Service, copy: ReceivedRow, person: PersonRow, writer: UserRow) {
  const { db, outbox } = service
  const account = findUser(service, person.accountId)
  if (account) return bring(service, copy, account, writer)

  const address = person.phone ?? person.email
  putReceived(db, { ...copy, address })
  if (!address || !copy.letterId) return
  const text = `${withNimGa(copy.data.fromName)} 편지를 보냈어요.\n${letterUrl(service, writer.id, copy.letterId)}`
  if (person.phone) outbox.sms(person.phone, text)
  else outbox.mail(address, '편지가 도착했어요', text)
}

/** Delivers a letter to each of its people. Belongs into the transaction that marks the letter as sent. */
export function deliver(service: Service, writer: UserRow, letter: StoredLetter, isSilent = false) {
  const { db, settings } = service
  const { selfReply, petReply } = settings.read().features
  const data = copyOf(service, writer, letter)
  for (const recipient of letter.recipients) {
    const id = newId()
    const copy: ReceivedRow = {
      id,
      userId: null,
      address: null,
      letterId: letter.id,
      fromUserId: writer.id,
      personId: recipient.id,
      state: 'waiting',
      isPrivate: 0,
      data: { id, ...data },
    }
    const personaId = personaIdOf(recipient.id)
    const person = personaId ? null : personById(db, writer.id, recipient.id)
    if (personaId === 'now') bring(service, copy, writer, writer, isSilent)
    if (personaId && letter.selfReply && selfReply) scheduleReply(service, writer, letter, recipient)
    if (person && isPetRecipient(recipient)) {
      if (petReply) scheduleReply(service, writer, letter, recipient)
    } else if (person) sendOn(service, copy, person, writer)
  }
}
