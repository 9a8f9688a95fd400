import type { PublishedBuild } from '@/domain/app/appVersion'
import type { FeatureName } from '@/domain/records/account/features'
import type { Items } from './db'

/** What the local page switches for everybody. */
export type Settings = {
  features: Record<FeatureName, boolean>
  /** Letters that may wait without a monthly fee. */
  freeStorageLetters: number
  purchasesOpen: boolean
  /** Frequent words are chosen among those counted in the user's letters, and can't be typed. */
  wordCandidates: boolean
  /** What the next recording counts as having said, since nothing here recognises speech. */
  nextWords: string
  /** An older app is told to update itself; empty when none is too old. */
  minVersion: string
  latestBuild: PublishedBuild
  /** What the app's last update has changed. */
  releaseNotes: string[]
  /** By how many days the games' questions are ahead of the calendar. */
  gameDaysSkipped: number
}

type SettingsChange = Partial<Omit<Settings, 'features'>> & { features?: Partial<Settings['features']> }

const DEFAULTS: Settings = {
  features: {
    veluGift: true,
    agentChat: true,
    emailFirst: true,
    sealedLetters: true,
    handwrittenLetters: true,
    postcard: true,
    card: true,
    storageFees: true,
    selfReply: true,
    petReply: true,
    bgm: true,
    musicLetter: true,
    lastRoom: true,
    zodiacPreview: false,
  },
  freeStorageLetters: 0,
  purchasesOpen: true,
  wordCandidates: false,
  nextWords: '',
  minVersion: '',
  latestBuild: {},
  releaseNotes: [],
  gameDaysSkipped: 0,
}

export type SettingsStore = ReturnType<typeof makeSettings>

/** Kept beside the users' own records, as those of nobody. */
export const makeSettings = (items: Items) => {
  const read = (): Settings => {
    const saved = items.get<Partial<Settings>>('', 'settings', 'all')
    return { ...DEFAULTS, ...saved, features: { ...DEFAULTS.features, ...saved?.features } }
  }
  return {
    read,
    change: ({ features, ...others }: SettingsChange) => {
      const settings = read()
      items.put('', 'settings', 'all', { ...settings, ...others, features: { ...settings.features, ...features } })
    },
  }
}
