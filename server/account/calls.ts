/*
 * Gathers the calls of the account area, so that whoever sets up the service needs one function
 * for them all. Each function called here gets the same service and adds its own handlers to it,
 * as the handwriting, signature and feature calls do; they share no other state here. A new group
 * of account calls has to be added to this list to be reachable.
 */
import { handwritingCalls } from '@/server/account/keepsakes/handwriting'
import { signatureCalls } from '@/server/account/keepsakes/signatures'
import { voiceCalls } from '@/server/account/keepsakes/voices'
import { emailCalls } from '@/server/account/signIn/emails'
import { phoneCalls } from '@/server/account/signIn/phones'
import { sessionCalls } from '@/server/account/signIn/session'
import { signInCalls } from '@/server/account/signIn/signIn'
import type { Service } from '@/server/service'
import { featureCalls } from './features'
import { notificationCalls } from './notifications'
import { preferenceCalls } from './preferences'
import { privateViewCalls } from './privateView'
import { profileCalls } from './profile'
import { supportCalls } from './support'
import { withdrawalCalls } from './withdrawal'
import { wordCalls } from './words'

export function accountCalls(service: Service) {
  signInCalls(service)
  sessionCalls(service)
  phoneCalls(service)
  emailCalls(service)
  profileCalls(service)
  preferenceCalls(service)
  wordCalls(service)
  withdrawalCalls(service)
  voiceCalls(service)
  signatureCalls(service)
  handwritingCalls(service)
  notificationCalls(service)
  privateViewCalls(service)
  featureCalls(service)
  supportCalls(service)
}
