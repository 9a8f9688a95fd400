/*
 * Checks that the deletion question grows by one line for each consequence: reading rights that
 * end, and a guardian's role that stays. Entrusting somebody else adds nothing.
 */
import type { Guardian } from '@/domain/records/account/user'
import type { Recipient } from '@/domain/records/people/recipient'
import { deletionQuestion, type Entrusted } from './deletionQuestion'

const jisu = { id: 'jisu', name: '지수', relation: '친구' } as Recipient
const guardian = (recipientId: string) => [{ recipientId } as Guardian]
const STAYS = '내가 떠난 걸 확인해 줄 사람으로는 남아요. 바꾸려면 믿는 사람에서 빼 주세요.'

// Someone in both reader lists gets a single sentence, with the will joined to the assets by 과,
// and the guardian line comes last.
test.each<[string, Entrusted, string[]]>([
  ['others are trusted', { guardians: guardian('doyun'), readers: { willReaders: ['doyun'], vaultReaders: [] } }, []],
  [
    'a reader of the will',
    { readers: { willReaders: ['jisu'], vaultReaders: [] } },
    ['내가 떠난 뒤 유언장을 볼 사람에서도 빠져요.'],
  ],
  [
    'trusted with everything',
    { guardians: guardian('jisu'), readers: { willReaders: ['jisu'], vaultReaders: ['jisu'] } },
    ['내가 떠난 뒤 유언장과 정리해 둔 자산을 볼 사람에서도 빠져요.', STAYS],
  ],
])('the question before a deletion says what it means after a death: %s', (_, entrusted, lines) =>
  expect(deletionQuestion(jisu, entrusted).split('\n')).toEqual(['지수님을 목록에서 지울까요?', ...lines]),
)
