import { useState } from 'react'
import { PROFILE_TABS } from '@/domain/account/profileTabs'

type ProfileTab = (typeof PROFILE_TABS)[number][number]['key']

export type ProfileParams = {
  tab?: string
  /** What the page is to do by itself: "write", "unwritten", or lead to one of the `INFO_ENTRIES`. */
  go?: string
  /** Another value asks for "write" again. */
  t?: string
}

const INFO_ENTRIES = ['email', 'birthdate', 'gender']

const tabAskedFor = ({ tab, go = '' }: ProfileParams): ProfileTab =>
  PROFILE_TABS.flat().find(({ key }) => key === tab)?.key ?? (INFO_ENTRIES.includes(go) ? 'info' : 'habits')

/** The tab that is shown, and what the route asks of it. A request is over once the user has gone to another tab. */
export function useProfileTab(params: ProfileParams) {
  const [tab, setTab] = useState(() => tabAskedFor(params))
  const request = `${params.go} ${params.t}`
  const [dropped, drop] = useState<string | null>(null)
  return {
    tab,
    go: request !== dropped && tab === tabAskedFor(params) ? params.go : undefined,
    showTab: (next: ProfileTab) => {
      setTab(next)
      drop(request)
    },
  }
}
