/*
 * Registers the routes that list, choose and delete one kind of keepsake, with the store's
 * functions and the kind's name handed in. It returns its answer builder, so that a caller can
 * reply to further changes in the same shape.
 */
import { userAnswer } from '@/server/account/userAnswer'
import type { Service } from '@/server/service'
import type { signatures, voices } from '@/server/users/keepsakes'
import { userById } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'

/** Listing, choosing and deleting, which work alike for voices and signatures. Gives the answer of every change. */
export function vaultCalls(
  service: Service,
  name: 'voices' | 'signatures',
  { list, activeId, select, remove }: ReturnType<typeof voices> | ReturnType<typeof signatures>,
) {
  const { http } = service
  const paths = ENDPOINTS.me[name]
  // The list stands under the name of its kind: for 'voices' the body is { voices, activeId }.
  const kept = (userId: string) => ({ [name]: list(userId), activeId: activeId(userId) })
  // The user is looked up anew by id, as the row a handler was given dates from before the change.
  const answer = (userId: string) => ({ user: userAnswer(service, userById(service, userId)), ...kept(userId) })

  http.get(paths.get, {}, ({ user }) => kept(user.id))

  http.post(paths.select(':id'), {}, ({ user, params }) => {
    select(user.id, params.id)
    return answer(user.id)
  })

  http.delete(paths.delete(':id'), {}, ({ user, params }) => {
    remove(user.id, params.id)
    return answer(user.id)
  })

  return answer
}
