import type { SystemLetter } from '@/domain/records/letters/systemLetter'

/** What the service writes to everybody, the first letter at sign-up. */
export const SERVICE_LETTERS: readonly Pick<SystemLetter, 'id' | 'title' | 'body' | 'stationery'>[] = [
  {
    id: 'welcome',
    title: '벨루에 오신 걸 환영해요',
    stationery: 'plain',
    body: `안녕하세요, 벨루예요.

여기는 마음을 편지로 남겨 두는 곳이에요. 지금 바로 보내도 좋고, 누군가의 생일이나 몇 년 뒤 어느 날에 도착하게 해 두어도 좋아요. 언젠가 세상을 떠난 뒤에 전할 편지도 안전하게 맡아 둘게요.

첫 편지는 가장 자주 떠오르는 사람에게 써 보세요. 길지 않아도, 잘 쓰지 않아도 괜찮아요.

천천히, 오래 함께할게요.`,
  },
]
