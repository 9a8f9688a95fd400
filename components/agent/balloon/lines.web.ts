import type * as phone from './lines'

// They stay out of a browser's first script.
export const balloonLines: typeof phone.balloonLines = async () =>
  (await import('@/data/agentBalloonLines')).AGENT_BALLOON_LINES
