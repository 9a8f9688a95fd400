import { phoneDigits } from '@/domain/people/contacts'

export const emailValid = (address: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address)

/** Where a code can be sent to, and what the field for it takes. */
export const CODE_TARGETS = {
  phone: {
    label: '휴대폰 번호',
    placeholder: '01012345678',
    clean: (text: string) => phoneDigits(text).slice(0, 11),
    /** The request button no longer looks dimmed. */
    looksReady: (phone: string) => phone.length > 3,
    isComplete: (phone: string) => phone.length >= 10,
    incomplete: '핸드폰번호 10~11자리를 입력해주세요',
  },
  email: {
    label: '이메일 주소',
    placeholder: 'velu@example.com',
    clean: (text: string) => text.trim(),
    looksReady: emailValid,
    isComplete: emailValid,
    incomplete: '이메일 주소를 정확히 입력해주세요',
  },
}
