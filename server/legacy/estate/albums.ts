import { nim } from '@/domain/people/names'
import { isPetRecipient } from '@/domain/people/pets'
import { hasDied } from '@/domain/people/proposing'
import type { UserRow } from '@/server/core/requests/auth'
import { newId } from '@/server/core/tokens/ids'
import { nameOf } from '@/server/legacy/texts'
import { putReceived, type ReceivedRow } from '@/server/letters/reading/received'
import { accountShown, plainLetter } from '@/server/letters/sending/arrival'
import { sendOn } from '@/server/letters/sending/delivery'
import { peopleOf, personAnswer } from '@/server/people/people'
import { whyUnproposed } from '@/server/people/proposed'
import type { Service } from '@/server/service'

/**
 * Gives each of the user's people the album that was filled for them, as a letter, which waits where there is no way to
 * them yet. Belongs into the transaction of the release, and is dated by it.
 */
export function handOverAlbums(service: Service, user: UserRow, releasedAt: string) {
  const name = nim(nameOf(user))
  for (const person of peopleOf(service.db, user.id)) {
    const { gallery } = person.data
    if (gallery.length === 0 || person.deleted || isPetRecipient(person.data)) continue
    // An album is filled over years. Whoever was blocked since, or mourned, was not meant to get it any more.
    if (hasDied(personAnswer(person)) || whyUnproposed(service, person) === 'apart') continue
    const album = plainLetter(service, null, user.id, {
      ...accountShown(user),
      title: `${name}께서 남기신 앨범`,
      body: `${name}께서 생전에 하나씩 모아 두신 앨범입니다.\n먼 훗날에도 곁에 남기를 바라며 벨루에 맡기셨습니다.`,
      context: '함께한 사진',
      gallery,
      shareReason: 'after_death',
      writtenAt: releasedAt,
    })
    // Its page needs an id, like that of a letter.
    const copy: ReceivedRow = { ...album, letterId: newId(), personId: person.id, state: 'waiting' }
    putReceived(service.db, copy)
    sendOn(service, [copy], person, user)
  }
}
