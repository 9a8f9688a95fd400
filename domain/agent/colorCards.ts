import type { AgentCard } from '@/domain/records/letters/agent'
import { DEFAULT_VELU_COLOR } from '@/domain/wallet/veluColor'

const OFFERED = 4

/** The colours of the liquid that the agent offers. */
export const VELU_COLOR_PRESETS = [
  { key: 'mint', label: '연두', hex: DEFAULT_VELU_COLOR },
  { key: 'sky', label: '하늘', hex: '#4FC3F7' },
  { key: 'violet', label: '보라', hex: '#9B6BFF' },
  { key: 'pink', label: '분홍', hex: '#FF6FB5' },
  { key: 'orange', label: '주황', hex: '#FF9F1C' },
  { key: 'navy', label: '남색', hex: '#1F3A93' },
  { key: 'wine', label: '와인', hex: '#8E1B3A' },
  { key: 'charcoal', label: '차콜', hex: '#2B2F36' },
]

/** 하늘색, and 남색 as it is. */
export const colorName = (label: string) => (label.endsWith('색') ? label : `${label}색`)

/** Offers the first few colours besides the one that the liquid has. */
export const colorCards = (currentHex = DEFAULT_VELU_COLOR): AgentCard[] =>
  VELU_COLOR_PRESETS.filter(({ hex }) => hex !== currentHex.toUpperCase())
    .slice(0, OFFERED)
    .map(({ key, label }) => ({
      kind: 'act',
      act: 'velu_color',
      color: key,
      label: `${colorName(label)}으로 바꾸기`,
      action: { type: 'route', path: '/(tabs)/settings', label: '나 탭' },
    }))
