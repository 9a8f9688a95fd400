import { readFileSync } from 'node:fs'
import { extname } from 'node:path'
import type { TestService } from './testing'

export type Member = Awaited<ReturnType<TestService['signIn']>>

/** Proves anew who holds the phone, and gives the token that says so. */
export async function stepUp(call: TestService['call'], way?: { byEmail: true }): Promise<string> {
  const { devCode } = (await call('POST', '/auth/stepup/request', way)).body
  return (await call('POST', '/auth/stepup/verify', { code: devCode, ...way })).body.stepupToken
}

/** Ends the account, in thirty days. */
export const withdraw = async ({ call }: Pick<Member, 'call'>, choices = {}) =>
  call(
    'POST',
    '/me/withdraw',
    { deleteDelivered: false, notifyGuardians: false, ...choices },
    { 'X-StepUp': await stepUp(call) },
  )

/** Moves an account to another number. */
export async function changePhone({ call }: Pick<Member, 'call'>, phone: string, way?: { byEmail: true }) {
  const proof = { 'X-StepUp': await stepUp(call, way) }
  const { devCode } = (await call('POST', '/me/phone/change/request', { phone }, proof)).body
  return call('POST', '/me/phone/change/verify', { phone, code: devCode }, proof)
}

/** Proves one more e-mail address of an account. */
export async function addEmail(call: TestService['call'], email: string) {
  const { devCode } = (await call('POST', '/me/email/request', { email })).body
  return call('POST', '/me/email/verify', { code: devCode })
}

/** A user with a name, who can write letters. */
export async function member(service: TestService, phone: string, name: string): Promise<Member> {
  const user = await service.signIn(phone)
  await user.call('PATCH', '/me', { name })
  return user
}

export const personOf = async (user: Member, fields: object) =>
  (await user.call('POST', '/recipients', { relation: '친구', ...fields })).body.recipient

/** Saves a letter; without other words it is one to be sent now. */
export const save = async (user: Pick<Member, 'call'>, recipients: { id: string }[], fields: object = {}) =>
  user.call('POST', '/messages', {
    title: '안녕',
    body: '잘 지내?',
    recipients,
    status: 'scheduled',
    deliveryMode: 'live_share',
    ...fields,
  })

/** Writes a letter and sends it now. */
export async function send(user: Pick<Member, 'call'>, recipients: { id: string }[], fields: object = {}) {
  const { message } = (await save(user, recipients, fields)).body
  return user.call('POST', `/messages/${message.id}/share-now`)
}

/** Uploads a photo or video file, and gives it as a letter carries it. */
export async function attachmentOf(service: TestService, user: Member, file: string) {
  const ext = extname(file).slice(1)
  const answer = await fetch(`${service.address}/api/uploads?ext=${ext}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/octet-stream', Authorization: `Bearer ${user.token}` },
    body: readFileSync(file),
  })
  const { url } = await answer.json()
  return { id: 'media-0', type: ext === 'mp4' ? 'video' : 'photo', url, sizeBytes: 0, duration: null }
}

export const mailbox = async (user: Member) => (await user.call('GET', '/memorials')).body.memorials
export const letters = async (user: Member) => (await user.call('GET', '/messages')).body.messages
export const balance = async (user: Member) => (await user.call('GET', '/me')).body.user.narrationPoints
