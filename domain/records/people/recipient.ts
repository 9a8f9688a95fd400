import type { Gender } from '@/domain/records/account/user'
import type { Versioned } from '@/domain/records/versioned'

/** A yearly day of a person. */
export type Anniversary = { id: string; label: string; date: string }

/** The speech level in which letters to a person are written. */
export type Tone = 'casual' | 'soft' | 'formal'

/** What a user writes about a person: the person page sends these fields, and the service keeps no others. */
export type PersonFields = {
  name: string
  relation: string
  tone?: Tone
  /** Picked by the user, and not what every new entry begins with. */
  isToneChosen?: boolean
  /** "unknown" is written for pets only. */
  gender?: Gender | 'unknown' | null
  isPet?: boolean
  phone?: string | null
  email?: string | null
  birthdate?: string | null
  avatarUrl: string | null
  gallery: string[]
  anniversaries: Anniversary[]
  notes?: string[]
  /** Names and days of theirs that could be read as their death, of which the user has said that they aren't. */
  notTheirDeath?: string[]
}

/** A person or pet the user writes to. Letters carry snapshots of these records. */
export type Recipient = Versioned &
  PersonFields & {
    id: string
    /** The person's own account, once linked. */
    userId?: string | null
    linked?: boolean
    /** "connected" when the person has an account. */
    status?: string
    isPrivate?: boolean
    pinnedAt?: string | null
    /** How old somebody is who is one of the user's own selves. */
    selfAge?: number | null
    deleted?: boolean
    /**
     * Why no letter to them is proposed: the service has told of their death, or the user has blocked them. "unclear" is who
     * has written since: the family from the account of the dead, or they live after all.
     */
    unproposed?: 'dead' | 'apart' | 'unclear'
    createdAt?: string
  }

/** What a write of a person may carry; an absent field keeps its value. */
export type RecipientDraft = Partial<PersonFields> & {
  /** The invitation that was accepted, when the person is added from it. */
  inviteJoinId?: string
  /** The received letter whose sender they are, when they are added from it. */
  letterId?: string
}

/** How many notes are kept about a person, or by users about themselves, and how long a typed one may be. */
export const NOTES_MAX = 20
export const NOTE_MAX_LENGTH = 80
