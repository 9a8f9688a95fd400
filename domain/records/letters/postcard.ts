/** The postcard on a letter; it is drawn as one once the place is known. */
export type PostcardSpec = {
  place: string
  lat?: number
  lng?: number
  placeId?: string
  filter?: string
  /** Saved before it was complete. */
  draft?: true
  ai?: boolean
  noMap?: boolean
}
