import { anniversaryLabels } from './anniversary/labels'
import { birthdayLabels } from './birthday/labels'
import { cheerLabels } from './cheer/labels'
import { christmasLabels } from './christmas/labels'
import { chuseokLabels } from './chuseok/labels'
import { comfortLabels } from './comfort/labels'
import { congratsLabels } from './congrats/labels'
import { graduationLabels } from './graduation/labels'
import { kidsLabels, teacherLabels } from './kidsteacher/labels'
import { missyouLabels } from './missyou/labels'
import { newyearLabels } from './newyear/labels'
import { parentsLabels } from './parents/labels'
import { sorryLabels } from './sorry/labels'
import { thanksLabels } from './thanks/labels'
import { valentineLabels } from './valentine/labels'
import { veluLabels } from './velu/labels'
import { zodiacLabels } from './zodiac/labels'

export type CardArtEntry = { id: string; label: string }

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

const FAMILIES = new Map(Object.entries(CARD_ART).flatMap(([family, arts]) => arts.map(({ id }) => [id, family])))

export const familyOfArt = (id: string) => FAMILIES.get(id)

/** Known without loading a drawing, since every art of the registry has one. */
export const hasCardArt = (id?: string | null) => FAMILIES.has(id ?? '')
