import type { Versioned } from '@/domain/records/versioned'

/** The user at another age, or now: someone to write to, and who writes back. */
export type SelfPersona = Versioned & {
  id: string
  kind: 'now' | 'past' | 'future'
  label: string
  avatarUrl: string | null
  gallery: string[]
  age: number | null
  notes: string[] | null
  createdAt: string
}
