/** The order in which a user's signatures or voices are shown: the one in use comes first. */
export const withActiveFirst = <Entry extends { id: string }>(entries: Entry[], activeId: string | null) => [
  ...entries.filter(({ id }) => id === activeId),
  ...entries.filter(({ id }) => id !== activeId),
]
