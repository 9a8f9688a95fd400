import type { Gender } from '@/domain/records/account/user'

/** The manager who introduces narration videos: always of the other gender than the user. */
export function managerIntroFor(userGender: Gender | null | undefined): { key: Gender; video: string } {
  const key = userGender === 'female' ? 'male' : 'female'
  return { key, video: `/uploads/manager_intro_${key}.mp4` }
}
