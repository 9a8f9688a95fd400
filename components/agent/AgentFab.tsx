/** The writing agent's round button. Nothing is drawn as long as there is no agent to talk to. */
export const AgentFab = () => null
