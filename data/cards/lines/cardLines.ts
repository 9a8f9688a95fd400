import { anniversary, birthday, congrats, graduation, valentine } from './celebrations'
import { kids, kidsteacher, parents, teacher } from './familyMonth'
import { cheer, comfort, missyou, sorry, thanks, velu } from './feelings'
import { christmas, chuseok, newyear, zodiac } from './holidays'
import { anniversaryOfOthers, valentineToOthers } from './notLovers'
import { fromTheDead, toTheDead } from './theDead'

/**
 * Any line may come to stand beside any other, so each is a whole sentence, and none is in two lists.
 * They are printed beside the writer's own words, for a child as for a mother-in-law or a boss. So all but those for
 * lovers are polite, and do without "나" and "저" where either of the two may be the elder.
 * A letter finds its lines by their place: moving, adding or removing one changes the cards already sent.
 */
type CardLinePools = {
  /** Openings: an image or a moment. */
  a: string[]
  /** The feeling at the heart of the message. */
  b: string[]
  /** Closings: a wish or a farewell. */
  c: string[]
}

/** By the id of the occasion, or of what counts more than that. */
export const CARD_LINES: Record<string, CardLinePools> = {
  birthday,
  anniversary,
  valentine,
  graduation,
  congrats,
  thanks,
  sorry,
  missyou,
  cheer,
  comfort,
  velu,
  christmas,
  newyear,
  chuseok,
  zodiac,
  parents,
  kids,
  teacher,
  kidsteacher,
  anniversaryOfOthers,
  valentineToOthers,
  fromTheDead,
  toTheDead,
}
