/** The background tracks that the service holds, in the order in which they take turns. */
export const BGM_TRACKS = [
  { id: 'warm', label: '따뜻한' },
  { id: 'calm', label: '잔잔한' },
  { id: 'playful', label: '발랄한' },
  { id: 'hopeful', label: '희망찬' },
] as const

export type BgmId = (typeof BGM_TRACKS)[number]['id']
