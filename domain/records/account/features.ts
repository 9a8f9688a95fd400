export const FEATURE_NAMES = [
  'veluGift',
  'agentChat',
  'emailFirst',
  'sealedLetters',
  'handwrittenLetters',
  'postcard',
  'card',
  'storageFees',
  'selfReply',
  'petReply',
  'bgm',
  'musicLetter',
  'lastRoom',
  'zodiacPreview',
] as const

export type FeatureName = (typeof FEATURE_NAMES)[number]

/** What the service has switched on; `loaded` is false until its first answer. */
export type AppFeatures = Record<FeatureName | 'loaded', boolean>
