import { create } from 'zustand'
import type { LetterNotes, LetterProgress } from '@/domain/records/letters/draft'
import { currentUserId, isOfUser, onUserChange, onUserLeft } from '@/stores/account/auth'
import { jsonDocument } from '@/stores/jsonDocument'

type AgentLetters = {
  /** What is on its way just now. There is one at a time, whoever looks on. */
  sendingKey: string | null
  /** How far drafts and postcards of the agent have come, by their keys. */
  letters: Record<string, LetterProgress & { isSent?: boolean }>
}

const NOTHING: AgentLetters = { sendingKey: null, letters: {} }

/** Outlives each visit to the agent, and the app: the same draft is offered again by the talk's history. */
export const useAgentLetters = create<AgentLetters>()(() => NOTHING)

const file = jsonDocument<Partial<AgentLetters> & { userId?: string }>('agent-letters.json', {})

function load() {
  const { userId, letters = {} } = file.read()
  useAgentLetters.setState({ ...NOTHING, ...(isOfUser(userId) && { letters }) })
}
onUserLeft(file.remove)
onUserChange(load)
load()

function change(letters: AgentLetters['letters']) {
  useAgentLetters.setState({ letters })
  file.write({ userId: currentUserId(), letters })
}

/** Has a draft begin anew when it is next sent. */
export function forgetAgentLetter(key: string) {
  const { [key]: _, ...others } = useAgentLetters.getState().letters
  change(others)
}

export function agentNotes(key: string): LetterNotes {
  const userId = currentUserId()
  const read = () => useAgentLetters.getState().letters[key] ?? { saveKey: null, written: null }
  const note = (news: object) => {
    // Whoever sent it may have signed out meanwhile.
    if (!isOfUser(userId)) return
    change({ ...useAgentLetters.getState().letters, [key]: { ...read(), ...news } })
  }
  return { read, note, close: isSent => note({ isSent }) }
}

/** Hears what has become of a letter in compose, which may have taken it over from the agent. */
export function endInCompose({ saveKey, written }: LetterProgress, isSent: boolean) {
  const taken = Object.entries(useAgentLetters.getState().letters).find(([, letter]) => letter.saveKey === saveKey)
  if (!taken) return
  const [key] = taken
  if (isSent) agentNotes(key).note({ written })
  else forgetAgentLetter(key)
}
