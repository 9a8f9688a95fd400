/*
 * Lists the arts of each family as ids with labels, and answers which family an art belongs to.
 * Only label modules are imported, so no drawing is built by loading it. The lookup map is derived
 * once from the lists, so an art added to a label module turns up in both.
 */
import { anniversaryLabels } from '@/data/cardArt/anniversary/labels'
import { birthdayLabels } from '@/data/cardArt/birthday/labels'
import { cheerLabels } from '@/data/cardArt/cheer/labels'
import { christmasLabels } from '@/data/cardArt/christmas/labels'
import { chuseokLabels } from '@/data/cardArt/chuseok/labels'
import { comfortLabels } from '@/data/cardArt/comfort/labels'
import { congratsLabels } from '@/data/cardArt/congrats/labels'
import { graduationLabels } from '@/data/cardArt/graduation/labels'
import { kidsLabels, teacherLabels } from '@/data/cardArt/kidsteacher/labels'
import { missyouLabels } from '@/data/cardArt/missyou/labels'
import { newyearLabels } from '@/data/cardArt/newyear/labels'
import { parentsLabels } from '@/data/cardArt/parents/labels'
import { sorryLabels } from '@/data/cardArt/sorry/labels'
import { thanksLabels } from '@/data/cardArt/thanks/labels'
import { valentineLabels } from '@/data/cardArt/valentine/labels'
import { veluLabels } from '@/data/cardArt/velu/labels'
import { zodiacLabels } from '@/data/cardArt/zodiac/labels'

/**
 * The id is the art's key in its label module.
 */
export type CardArtEntry = { id: string; label: string }

/**
 * Keeps the order in which the labels are written, as long as no id is a whole number.
 */
const entriesOf = (labels: Record<string, string>) => Object.entries(labels).map(([id, label]) => ({ id, label }))

/** The arts of each family, without their drawings. A family has the id of its occasion. */
export const CARD_ART: Readonly<Record<string, readonly CardArtEntry[]>> = {
  velu: entriesOf(veluLabels),
  christmas: entriesOf(christmasLabels),
  birthday: entriesOf(birthdayLabels),
  newyear: entriesOf(newyearLabels),
  parents: entriesOf(parentsLabels),
  anniversary: entriesOf(anniversaryLabels),
  thanks: entriesOf(thanksLabels),
  sorry: entriesOf(sorryLabels),
  missyou: entriesOf(missyouLabels),
  graduation: entriesOf(graduationLabels),
  cheer: entriesOf(cheerLabels),
  congrats: entriesOf(congratsLabels),
  comfort: entriesOf(comfortLabels),
  valentine: entriesOf(valentineLabels),
  kids: entriesOf(kidsLabels),
  teacher: entriesOf(teacherLabels),
  chuseok: entriesOf(chuseokLabels),
  zodiac: entriesOf(zodiacLabels),
}

/**
 * The lists turned round, from art id to family. Ids must be unique across families: for a
 * repeated one the later family in `CARD_ART` would win.
 */
const FAMILIES = new Map(Object.entries(CARD_ART).flatMap(([family, arts]) => arts.map(({ id }) => [id, family])))

/**
 * Gives undefined for an id that no family lists.
 */
export const familyOfArt = (id: string) => FAMILIES.get(id)

/** Known without loading a drawing, since every art of the registry has one. */
export const hasCardArt = (id?: string | null) => FAMILIES.has(id ?? '')
