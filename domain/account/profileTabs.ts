/** The tabs of the user's profile, in groups, which a dot parts. */
export const PROFILE_TABS = [
  [
    { key: 'habits', label: '습관' },
    { key: 'style', label: '말투' },
  ],
  [
    { key: 'words', label: '단어' },
    { key: 'me', label: '메모' },
    { key: 'diary', label: '일기' },
  ],
  [{ key: 'info', label: '소개' }],
] as const
