/*
 * Combines the person, today's date and the server's invite info into whether an invitation is
 * offered, and keeps a counter per channel that tells the banner to open it.
 */
import { useState } from 'react'
import { useToday } from '@/device/system/clock'
import { mayBeInvited } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { useRecipientInvite } from '@/services/people/recipientInviteQueries'

/** Whether someone can be invited, and what has the banner of their page open the invitation. */
export function usePersonInvitation(person?: Recipient) {
  const today = useToday()
  const { data: info } = useRecipientInvite(person)
  const [signals, setSignals] = useState({ share: 0, sms: 0 })
  const isOffered = !!person && mayBeInvited(person, today) && info !== undefined && info.status !== 'active'
  return {
    signals,
    isOffered,
    isOfferedBySms: isOffered && info.channels.sms,
    // Counting up makes a second request for the same channel a change too, which a boolean
    // already set to true would not be.
    open: (channel: 'share' | 'sms') => setSignals(signals => ({ ...signals, [channel]: signals[channel] + 1 })),
  }
}
