import type { Service } from '@/server/service'
import { emailCalls } from './emails'
import { featureCalls } from './features'
import { handwritingCalls } from './handwriting'
import { notificationCalls } from './notifications'
import { phoneCalls } from './phones'
import { preferenceCalls } from './preferences'
import { privateViewCalls } from './privateView'
import { profileCalls } from './profile'
import { sessionCalls } from './session'
import { signatureCalls } from './signatures'
import { signInCalls } from './signIn'
import { voiceCalls } from './voices'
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
}
