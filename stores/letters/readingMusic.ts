import { keptStore } from '@/stores/keptStore'

/** Whether music plays behind a letter that is read. */
export const useReadingMusicStore = keptStore(
  { isOn: true },
  { bgm_on: { read: saved => ({ isOn: saved !== '0' }), write: ({ isOn }) => (isOn ? '1' : '0') } },
  save => ({ turn: (isOn: boolean) => save({ isOn }) }),
)
