/*
 * Hands one service to the set-up function of each public page, so the caller needs a single call;
 * a page left out here isn't added by it.
 */
import { bottlePicture } from '@/server/core/pages/page'
import type { Service } from '@/server/service'
import { downloadPage } from './downloadPage'
import { invitePage } from './invitePage'
import { legalPages } from './legalPages'
import { letterPages } from './letter/letterPage'
import { refusalPage } from './letter/refusalPage'

/** Pages for people who are not signed in. */
export function publicPages(service: Service) {
  letterPages(service)
  refusalPage(service)
  invitePage(service)
  legalPages(service)
  downloadPage(service)
  bottlePicture(service)
}
