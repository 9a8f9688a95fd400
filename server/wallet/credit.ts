import type { Details } from '@/server/core/ledger'
import { settleArrears } from '@/server/letters/storageFee'
import type { Service } from '@/server/service'

/** Adds ml whose answer names the new balance, and gives that: what is owed has been taken from it by then. */
export const credit = (service: Service, userId: string, reason: string, ml: number, details: Details) =>
  service.db.tx(() => {
    service.ledger.book(userId, reason, ml, details)
    settleArrears(service)
    return service.ledger.balance(userId)
  })
