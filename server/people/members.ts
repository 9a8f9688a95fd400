import { sha256 } from '@/server/core/tokens/sha256'
import type { Service } from '@/server/service'
import { contactHashesSchema } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'

/** Tells which of the caller's contacts are here, of those who let themselves be found. Nothing of it is kept. */
export function memberCalls({ http, db }: Service) {
  http.post(ENDPOINTS.contacts.members, { body: contactHashesSchema }, ({ body }) => {
    const asked = new Set(body.hashes)
    const phones = db.all<{ phone: string }>(
      `select phone from users where phone is not null and withdrawnAt is null
        and coalesce(json_extract(data, '$.phoneDiscoverable'), 1)`,
    )
    return { members: phones.map(({ phone }) => sha256(phone)).filter(hash => asked.has(hash)) }
  })
}
