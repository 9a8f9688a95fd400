/*
 * Runs the setup function of each part imported here once, one after another, on the same service
 * object. Nothing is returned or handed from one call to the next, so whatever the parts share
 * they share through that service, and an import alone sets up nothing until its function is
 * called in the list.
 */
import { careCalls } from '@/server/legacy/estate/careCalls'
import { vaultCalls } from '@/server/legacy/estate/vaultCalls'
import { willCalls } from '@/server/legacy/estate/willCalls'
import { guardianPage } from '@/server/legacy/pages/guardianPage'
import { legacyPage } from '@/server/legacy/pages/legacyPage'
import { noticeListPage } from '@/server/legacy/pages/noticeListPage'
import type { Service } from '@/server/service'
import { guardianCalls } from './guardianCalls'
import { lastRoomCalls } from './lastRoom'
import { noticeShareCalls } from './noticeShares'
import { notifyContactCalls } from './notifyContactCalls'
import { triggerCalls } from './triggerCalls'

/** What a user leaves behind, and how the service learns that it is time to hand it over. */
export function legacyCalls(service: Service) {
  lastRoomCalls(service)
  triggerCalls(service)
  guardianCalls(service)
  willCalls(service)
  vaultCalls(service)
  careCalls(service)
  notifyContactCalls(service)
  noticeShareCalls(service)
  guardianPage(service)
  noticeListPage(service)
  legacyPage(service)
}
