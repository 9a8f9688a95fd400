import type { Guardian } from '@/domain/records/account/user'
import type { Versioned } from '@/domain/records/versioned'

export const VAULT_CATEGORIES = ['계좌', '보험', '구독', '디지털 자산', '기타'] as const
export type VaultCategory = (typeof VAULT_CATEGORIES)[number]

/** A note that says what there is, and in its `detail`, which may be empty, where to find it. */
export type VaultItem = { id: string; category: VaultCategory; label: string; detail: string }
export type VaultDraft = Omit<VaultItem, 'id'>

/** Which of the user's people may read the wills, and which the vault, after the user's death. */
export type Readers = { willReaders: string[]; vaultReaders: string[] }

export type Legacy = Versioned &
  Readers & {
    /** Unused, like `willSealedAt`: wills are kept for each person. */
    willText: string
    willSealedAt: string | null
    vaultItems: VaultItem[]
  }

/** A person has one will at most, and their id is its key. */
export type LegacyWill = Versioned & {
  recipientId: string
  /** Also there when the user has deleted the person. */
  toName: string
  /** Whether the person is a hidden one, or was when they were deleted. */
  isPrivate?: boolean
  willText: string
  willSealedAt: string | null
}

export type LegacyLinkWill = Omit<LegacyWill, 'recipientId' | 'isPrivate' | 'version'> & { id: string }

/** What a reader finds behind their link. Any `kind` but "will" and "wills" is the vault. */
export type LegacyLinkData = {
  ownerName: string
  kind: string
  willText?: string
  willSealedAt?: string | null
  wills?: LegacyLinkWill[]
  vaultItems?: VaultItem[]
}

/** Someone to be told of the user's death, by phone or else by e-mail. */
export type NotifyContact = { id: string; name: string; phone?: string; email?: string }
export type NotifyContactDraft = Omit<NotifyContact, 'id'>

export type CareLink = { label: string; url: string }

/** Who is to look after a pet or a person in the user's place, and what they should know. */
export type CareInstruction = Versioned & {
  wardRecipientId: string
  caretakerRecipientIds: string[]
  notes: string[]
  links: CareLink[]
}
/** Each list that is given replaces the stored one. */
export type CarePatch = Partial<Omit<CareInstruction, 'wardRecipientId' | 'version'>>

/** Those who can confirm the user's death. */
export type Guardians = Versioned & { guardians: Guardian[] }

/** All who are to be guardians: these people, and these guardians whose person is deleted or hidden. */
export type GuardianChoice = { recipientIds: string[]; keepGuardianIds: string[] }

export type NoticeText = { subject: string; text: string }

/** What would go out if the user's death were confirmed now. */
export type NoticesPreview = Record<'funeralNotice' | 'recipientDeathSms' | 'recipientDeathEmail', NoticeText>
