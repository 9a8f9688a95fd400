/** Whether a version such as 1.9.5 comes before another. A part that is missing or begins with no digit counts as 0. */
export function isOlderVersion(version: string, other: string): boolean {
  const parts = (text: string) => text.split('.').map(part => Number.parseInt(part, 10) || 0)
  const [mine, others] = [parts(version), parts(other)]
  for (let i = 0; i < Math.max(mine.length, others.length); i++) {
    const difference = (mine[i] ?? 0) - (others[i] ?? 0)
    if (difference !== 0) return difference < 0
  }
  return false
}

/** What the service says about its newest installable package. */
export type PublishedBuild = { build?: number; builtAt?: string }
/** A package takes a moment from its making to its installation. */
const NEWER_FILE_MARGIN_MS = 60_000

/** Whether a newer package can be installed, and whether it is only a fresh file of the same build number. */
export function newerBuild(installed: { build: string | null; at: Date | undefined }, published: PublishedBuild) {
  const isNewer =
    Number.isInteger(published.build) && Number.parseInt(installed.build ?? '', 10) < Number(published.build)
  const newFileOnly = !isNewer && Number(installed.at) + NEWER_FILE_MARGIN_MS < Date.parse(published.builtAt ?? '')
  return { available: isNewer || newFileOnly, newFileOnly }
}
