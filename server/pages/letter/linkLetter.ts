import { extname } from 'node:path'
import type { LinkLetterData } from '@/domain/records/letters/linkLetter'
import type { LetterExtras } from '@/domain/records/letters/media'
import { isServiceLetter } from '@/domain/serviceSender'
import { isChild } from '@/domain/time/age'
import type { Signature } from '@/formats/signature'
import { linkBehind } from '@/server/core/tokens/links'
import { letterById } from '@/server/letters/letters'
import { areApart } from '@/server/letters/reading/blocks'
import { type ReceivedRow, senderHandOf } from '@/server/letters/reading/received'
import { childrenMeant } from '@/server/letters/sending/children'
import { mediaOf, type StoredMedia, typeOf } from '@/server/media/store'
import { NAMELESS, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isLeftBehind } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'

/** A photo or video; what is known of its file goes with its owner's account. */
export type Picture = { url: string; isVideo: boolean } & Partial<Pick<StoredMedia, 'width' | 'height' | 'data'>>

/** What a letter shows beside its words. */
export type LetterLook = Pick<LetterExtras, 'card' | 'postcard'> & {
  /** As the app has it, so that the letter lies on the same sheet there. */
  seed: string
  paper: string | undefined
  signature: Signature | null | undefined
  pictures: Picture[]
}

export type LinkLetter = {
  letter: LinkLetterData
  look: LetterLook
  /** Its writer gave out the link, as to a chat: whoever opens it need not have been sent the letter. */
  isGivenOut: boolean
  isForChild?: boolean
  /** A child, also once grown up: an adult may have been sent the link, and mustn't take the letter for their own. */
  forName?: string
  /** What came with the letter, and only the app plays. */
  heardInApp?: string[]
}

/** The letter behind a link. A copy that someone received outlives the letter itself. */
export function linkLetter(service: Service, token: string | undefined): LinkLetter | null {
  const { db } = service
  const link = linkBehind(db, 'letter', token)
  if (!link) return null
  const isGivenOut = !link.data
  const writer = findUser(service, link.userId)
  const senderGender = writer?.data.gender ?? null
  const picturesAt = (urls: readonly string[]): Picture[] =>
    urls.map(url => ({
      ...mediaOf(service, link.userId, url),
      url,
      isVideo: typeOf(extname(url).slice(1)) === 'video',
    }))

  // A yearly letter has one for each year, and its message tells of the last.
  const copies = db.all<ReceivedRow>(
    'select * from received where letterId = ? order by arrivedAt desc',
    link.subjectId,
  )
  // A receiver's own link shows their copy, also when two people to whom it was sent have turned out to be one. That of
  // somebody else who is blocked names the writer as only they do.
  const sentTo = link.data && personById(db, link.userId, link.data.personId)
  const copy =
    copies.find(({ personId }) => personId === link.data?.personId) ??
    copies.find(({ userId }) => userId !== null && userId === sentTo?.accountId) ??
    copies.find(({ userId }) => !areApart(service, userId, link.userId))
  if (copy) {
    const { title, body, fromName, senderAvatarUrl = null, writtenAt, createdAt, arrivedAt } = copy.data
    const { senderStationery, senderSignature, gallery, card, postcard } = copy.data
    const { voiceUrl, narrationVideoUrl, musicUrl } = copy.data
    const toSamePerson =
      'select count(*) as count from received where fromUserId = ? and personId = ? and arrivedAt <= ?'
    const ordinal = copies.every(({ personId }) => personId === copy.personId)
      ? db.one<{ count: number }>(toSamePerson, copy.fromUserId, copy.personId, arrivedAt)?.count
      : null
    const letter = {
      title,
      body,
      ordinal: ordinal ?? null,
      senderName: fromName,
      isByService: isServiceLetter(copy.data),
      senderGender,
      senderAvatarUrl,
      writtenAt,
      arrivedAt: arrivedAt ?? createdAt,
      handwriting: senderHandOf(service, copy),
      isLeftBehind: isLeftBehind(service, copy.fromUserId, writtenAt),
    }
    const pictures = picturesAt(gallery ?? [])
    const reader = personById(db, link.userId, copy.personId)
    const isForChild = isChild(reader?.data.birthdate, service.clock.now())
    return {
      letter,
      look: { seed: copy.id, paper: senderStationery, signature: senderSignature, pictures, card, postcard },
      isGivenOut,
      isForChild,
      // Whoever else was handed the letter needs no child's name.
      forName:
        reader && isChild(reader.data.birthdate, new Date(writtenAt)) && link.data?.personId === copy.personId
          ? childrenMeant(db, copy.letterId, reader, new Date(writtenAt))
          : undefined,
      heardInApp: [voiceUrl && '목소리', narrationVideoUrl && '낭독 영상', musicUrl && '노래'].flatMap(
        what => what || [],
      ),
    }
  }

  const own = letterById(db, link.subjectId)?.data
  if (!own || !writer) return null
  const { name, avatarUrl } = writer.data
  const { title, body, createdAt, sentAt, stationery, signature, attachments, card, postcard } = own
  const letter = {
    title,
    body,
    ordinal: null,
    senderName: name || NAMELESS,
    senderGender,
    senderAvatarUrl: avatarUrl,
    writtenAt: createdAt,
    arrivedAt: sentAt ?? createdAt,
    handwriting: null,
    isLeftBehind: isLeftBehind(service, writer.id, createdAt),
  }
  const pictures = picturesAt(attachments.filter(({ type }) => type !== 'audio').map(({ url }) => url))
  return { letter, look: { seed: own.id, paper: stationery, signature, pictures, card, postcard }, isGivenOut }
}
