import sharp from 'sharp'
import type { TestService } from '@/server/testing'
import type { Member } from '@/server/testMembers'

export const HOUR_S = 3600
export const DAY_S = 24 * HOUR_S

export const nameGuardians = (user: Member, people: { id: string }[], keepGuardianIds: string[] = []) =>
  user.call('PUT', '/guardians/by-recipients', { recipientIds: people.map(({ id }) => id), keepGuardianIds })

/** The texts that went to a phone or an e-mail address, the newest first. */
export const textsTo = ({ service }: TestService, address: string) =>
  service.outbox.latest(1000).flatMap(sent => (sent.address === address ? sent.data.text : []))

/** The newest link of a kind that an address was sent; empty without one. */
export const linkTo = (service: TestService, address: string, kind: 'g' | 'n' | 'l' | 'lg') =>
  textsTo(service, address).join('\n').match(`http\\S+/${kind}/\\S+`)?.[0] ?? ''

export const documentPicture = () =>
  sharp({ create: { width: 8, height: 8, channels: 3, background: 'white' } })
    .png()
    .toBuffer()

/** Sends one of the forms of a guardian's page. A death is affirmed, unless `sure` says otherwise. */
export async function answerAsGuardian(
  link: string,
  answer: 'alive' | 'died' | 'notice',
  { picture, sure = 'yes' }: { picture?: Uint8Array; sure?: string } = {},
) {
  const body = new FormData()
  body.set('sure', sure)
  if (picture) body.set('evidence', new Blob([new Uint8Array(picture)]), 'paper.png')
  const page = await fetch(`${link}/${answer}`, { method: 'POST', body })
  return { status: page.status, text: await page.text() }
}

/** Lets the usual period and grace pass without an answer, so that the guardians are asked. */
export async function staySilent(service: TestService) {
  await service.wait(60 * DAY_S)
  await service.wait(72 * HOUR_S)
}

/** The whole way to the release, with the guardian who has this address. */
export async function passAway(service: TestService, guardianAddress: string) {
  await staySilent(service)
  await answerAsGuardian(linkTo(service, guardianAddress, 'g'), 'died')
  await service.wait(72 * HOUR_S)
}
