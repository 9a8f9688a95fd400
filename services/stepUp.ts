/** Asks the user to prove who they are; gives the step-up token, or null when they gave up. */
type StepUpHandler = () => Promise<string | null>

let handler: StepUpHandler | null = null

export const setStepUpHandler = (next: StepUpHandler | null) => {
  handler = next
}

export async function runStepUp(): Promise<string | null> {
  try {
    return (await handler?.()) ?? null
  } catch {
    return null
  }
}
