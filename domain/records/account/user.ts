import type { Versioned } from '@/domain/records/versioned'
import type { Signature } from '@/formats/signature'

export type Gender = 'male' | 'female'

/** Whose letters the user accepts: everyone's, those of people they added, of people in the phone's contacts, nobody's. */
export type ReceivePref = 'all' | 'scheduled' | 'contacts' | 'none'

/** Which portrait narration videos use; "split" takes the casual one while the writer lives and the formal one after. */
export type NarrationPortraitMode = 'split' | 'formal' | 'casual'

export type TriggerState = 'active' | 'verifying' | 'confirmed' | 'released'

/** Someone who can confirm the user's death. */
export type Guardian = {
  id: string
  recipientId?: string | null
  name: string
  /** Empty for one who is reached by e-mail, or hidden while private view is locked. */
  phone: string
  approved: boolean
  /** They have died, or nobody knows where to reach them any more. */
  isLost?: true
}

/** The portrait fields of the user, which every change of a portrait answers. */
export type PortraitFields = {
  portraitUrl?: string | null
  portraitCasualUrl?: string | null
  narrationPortraitMode?: NarrationPortraitMode
  portraitFormalUpdatedAt?: string | null
  portraitCasualUpdatedAt?: string | null
}

/** The signed-in user, as `/me` answers. */
export type User = PortraitFields &
  Versioned & {
    id: string
    name: string
    phone: string | null
    email: string | null
    emailVerified: boolean
    birthdate: string | null
    gender: Gender | null
    avatarUrl: string | null
    createdAt: string
    isOwner?: boolean
    isTestAccount?: boolean
    /** The ml balance. */
    narrationPoints: number
    voiceRegisteredAt?: string | null
    hasHandwriting?: boolean
    handwritingOn?: boolean
    signature?: Signature | null
    /** Id of the chosen letter paper; "plain" when absent. */
    stationery?: string
    frequentWords?: string[]
    selfNotes?: string[]
    /** 60 when absent. */
    aliveCheckDays?: number
    /** 72 when absent. */
    graceHours?: number
    /** "active" when absent. */
    triggerStatus?: TriggerState
    /** Without those who are lost. */
    guardians?: Guardian[]
    /** "all" when absent. */
    receivePref?: ReceivePref
    /** True unless the field is false. */
    phoneDiscoverable?: boolean
    shareEmailWithContacts?: boolean
    shareBirthdateWithContacts?: boolean
    contactsSyncedAt?: string | null
    heldLetterCount?: number
    phoneOptional?: boolean
    phoneDeferred?: boolean
    onboarded?: boolean
    /** Those of the user's other accounts that have become part of this one. */
    formerIds?: string[]
  }

/** What users write about themselves in their profile and settings: the service keeps no other fields of such a write. */
export type ProfileFields = Pick<
  User,
  | 'name'
  | 'birthdate'
  | 'gender'
  | 'avatarUrl'
  | 'frequentWords'
  | 'selfNotes'
  | 'aliveCheckDays'
  | 'graceHours'
  | 'receivePref'
>

export type VoiceRecord = { id: string; audioUrl: string; duration: number; createdAt: string }
export type VoiceList = { voices: VoiceRecord[]; activeId: string | null }

export type SignatureRecord = { id: string; data: Signature }
export type SignatureList = { signatures: SignatureRecord[]; activeId: string | null }
