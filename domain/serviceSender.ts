import type { Memorial } from '@/domain/records/letters/memorial'

export const BRAND_NAME = '벨루'
const LEGACY_BRAND_NAMES = ['다로미']

/** Who letters from the service itself come from. */
export const SERVICE_SENDER_NAME = BRAND_NAME
export const SERVICE_SENDER_NAMES: readonly string[] = [BRAND_NAME, ...LEGACY_BRAND_NAMES]
export const SERVICE_SIGN = `${BRAND_NAME}가 보냅니다`

export const isServiceSender = (name: string | null | undefined) => SERVICE_SENDER_NAMES.includes((name ?? '').trim())

const SERVICE_CONTEXTS = ['부고 안내', '함께한 사진', '떠난 후 안내']

/** Whether the service wrote a received letter in someone's stead. */
export const isServiceLetter = ({ context }: Pick<Memorial, 'context'>) => SERVICE_CONTEXTS.includes(context ?? '')
