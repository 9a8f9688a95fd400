/** A part of a summary, with its heading if it has one. */
export type SummarySection = { title?: string; body: string }

/** The parts of a digest, each of which begins at a line such as "## Title". Those without a text are left out. */
export const voiceSections = (digest: string): SummarySection[] =>
  digest
    .split(/^(?=##.)/m)
    .map(part => {
      const heading = /^##(.+)/.exec(part)
      return { title: heading?.[1]?.trim(), body: part.slice(heading?.[0].length).trim() }
    })
    .filter(({ body }) => body !== '')
