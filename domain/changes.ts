/** What the user did to a record, told so that it can be done again to a newer one. */
export type Change<Values> = (values: Values) => Partial<Values>

export function withChanges<Values extends object>(start: Values, changes: readonly Change<Values>[]): Values {
  const values = { ...start }
  for (const change of changes) Object.assign(values, change(values))
  return values
}

/** A list in which new texts have taken the place of an old one. Without that one they come first. */
export function withTexts(list: readonly string[], texts: readonly string[], old?: string): string[] {
  const added = texts.filter(text => text === old || !list.includes(text))
  const index = old === undefined ? -1 : list.indexOf(old)
  return index < 0 ? [...added, ...list] : list.toSpliced(index, 1, ...added)
}

/** The ids that were ticked, and those whose tick was taken away, in that order. */
export type Ticks = readonly { id: string; isOn: boolean }[]

/** A choice after these ticks. Whoever else is in it stays. */
export function withTicks(ids: readonly string[], ticks: Ticks): string[] {
  const untouched = ids.filter(id => ticks.every(tick => tick.id !== id || tick.isOn))
  return [...new Set([...untouched, ...ticks.flatMap(({ id, isOn }) => (isOn ? id : []))])]
}
