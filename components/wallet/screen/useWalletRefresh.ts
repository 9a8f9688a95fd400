import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { refreshUser, usePointTransactions } from '@/services/account/accountQueries'
import { useRecipients } from '@/services/people/recipientQueries'

/** Reads balance and ledger anew whenever the wallet comes to the front, and counts how often it has. */
export function useWalletRefresh() {
  const { refetch: refetchLedger } = usePointTransactions()
  const { refetch: refetchPeople } = useRecipients()
  const [focusCount, setFocusCount] = useState(0)
  useFocusEffect(
    useCallback(() => {
      refreshUser().catch(() => {}) // the known balance stays
      setFocusCount(count => count + 1)
      refetchLedger({ cancelRefetch: false })
    }, [refetchLedger]),
  )
  return { focusCount, refresh: () => Promise.allSettled([refreshUser(), refetchLedger(), refetchPeople()]) }
}
