/** Thrown by a call that must not go on: becomes the answer `{error, message, …}` with its status. */
export class Refusal extends Error {
  constructor(
    readonly status: 400 | 401 | 403 | 404 | 409 | 413 | 422 | 429 | 501,
    readonly code: string,
    /** Shown to the user as it comes. */
    readonly text?: string,
    readonly fields: Record<string, unknown> = {},
  ) {
    super(code)
  }
}

/** Also the answer for a record of somebody else: nobody learns that it exists. */
export const notFound = () => new Refusal(404, 'not_found')
