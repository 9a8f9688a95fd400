import type { DeliveryPreset } from '@/domain/records/letters/draft'

export type ComposeToTarget = {
  type: 'composeTo'
  /** A person's id, "self", or "self:" and the id of a persona. */
  recipientId: string
  postcard?: boolean
  preset?: DeliveryPreset
  /** The received letter that the new one answers. */
  replyMemorialId?: string
}

export type RouteTarget = { type?: 'route'; path?: string; params?: Record<string, string> }

/** What happens when the user takes up something that the server proposes. `label` names it on a button. */
export type MyActionTarget = { label?: string } & (
  | { type: 'compose'; postcard?: boolean }
  | { type: 'enablePush' }
  | { type: 'receivedLetter'; id: string }
  | ComposeToTarget
  | RouteTarget
)

/** A next step that suits the user. Only those that are `tied` are shown. */
export type MyAction = { kind: string; title: string; sub?: string; tied: boolean; action: MyActionTarget }

/** Puts the proposal of this kind off, or away for good. */
export type Dismissal = { kind: string; mode: 'later' | 'stop' }
