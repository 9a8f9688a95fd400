// Case matters: the code is sent as it came.
export const isInviteCode = (text: string | null): text is string => /^[A-Za-z0-9]{10}$/.test(text ?? '')

/** The code in a link that opens the app. */
export const linkedInviteCode = (link: string): string | null =>
  /(?:^|\/)invite\/([A-Za-z0-9]{10})(?:[/?#]|$)/.exec(link)?.[1] ?? null
