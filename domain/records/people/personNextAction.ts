import type { DeliveryPreset } from '@/domain/records/letters/draft'

/** What suits a person next, such as a letter for a birthday. */
export type PersonNextAction = {
  /** Names the proposal when it is reported as seen, tapped or dismissed. */
  kind: string
  title: string
  sub?: string
  action: {
    type: 'compose' | 'receivedLetter' | 'openMessage' | 'album' | 'welcome' | 'memories' | 'field' | 'invite'
    label: string
    /** The letter to open. */
    id?: string
    /** What of the person's record is missing. */
    field?: string
    /** Start the new letter with music, or as a postcard. */
    music?: boolean
    postcard?: boolean
    /** When that letter is to arrive. */
    preset?: DeliveryPreset
  }
}
