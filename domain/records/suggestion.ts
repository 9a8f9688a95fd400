/*
 * Types for a letter proposed to the user and for the proposals they have dismissed.
 */
import type { DeliveryMode } from './delivery'
import type { Recipient } from './recipient'

/** A letter that home proposes to write. */
export type Suggestion = {
  id: string
  source: string
  sourceLabel: string
  recipient: Recipient
  headline: string
  title: string
  draft: string
  question?: string
  photo: boolean
  dismissSubKey?: string
  templateVariant?: string
  deliveryMode?: DeliveryMode
  deliveryAge?: number
  deliveryAgeRecipientId?: string
}

/**
 * One entry can cover several sub-keys of a source, and need not name a person.
 */
export type SuggestionDismissal = { recipientId?: string; source: string; subKeys: (string | null)[] }
