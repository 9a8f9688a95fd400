/** A record of the server that several devices can change. */
export type Versioned = {
  /** Marks the state in which it was shown. A write names it, and is refused once that is no longer the present one. */
  version?: string
}
