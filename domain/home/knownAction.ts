import type { MyActionTarget } from '@/domain/records/home/myAction'

/** What the app does by itself; all else that is proposed leads to a path. */
const DEEDS = { compose: true, composeTo: true, enablePush: true, receivedLetter: true } satisfies Record<
  Exclude<MyActionTarget['type'], 'route' | undefined>,
  true
>

/** A newer server can propose what only newer apps know how to do: in this one its button would do nothing. */
export const isKnownAction = (action: MyActionTarget) =>
  (action.type ?? '') in DEEDS || ('path' in action && !!action.path)
