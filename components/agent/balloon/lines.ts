/** Read only when the balloon is due. */
export const balloonLines = async (): Promise<string[]> => require('@/data/agentBalloonLines').AGENT_BALLOON_LINES
