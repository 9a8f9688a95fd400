import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { useAuthStore } from '@/stores/account/auth'

/** Whether what the user left has been handed over. They may live after all, and be the one who looks. */
export const useIsSealOpened = () => useAuthStore(({ user }) => user?.triggerStatus === 'released')

/** In the place of what was left, which is shown to nobody here any more. */
export const SealOpened = () => (
  <EmptyHero
    headline={'남긴 글이\n이미 전해졌어요'}
    sub={'이제는 바꾸거나 새로 남길 수 없어요\n잘못 전해졌다면 문의하기로 알려 주세요'}
  />
)
