/*
 * Maps each family to a function that loads its drawing modules and returns their sets. The
 * `require` calls stand inside the functions, so a module runs on the first call for its family,
 * and later calls get the same sets from the module cache in a new array. The keys are the same
 * families as in `CARD_ART`, and a new family needs an entry in both.
 */
import type { ArtSet } from './drawing'

/**
 * Kids and teacher have separate label lists but share these two modules, so either family gets
 * both sets.
 */
const kidsAndTeacher = () => [
  require('@/data/cardArt/kidsteacher/kidsteacherArt').kidsteacherArt,
  require('@/data/cardArt/kidsteacher/kidsteacherMoreArt').kidsteacherMoreArt,
]

/** The drawings of each family in their stored colours. Building them takes a while, so each waits until it is asked for. */
export const ART_SETS: Record<string, () => ArtSet[]> = {
  // Paths are written out in full because bundlers find modules by literal strings. The property
  // after each call must match the export's name, or the list would hold undefined.
  anniversary: () => [
    require('@/data/cardArt/anniversary/anniversaryArt').anniversaryArt,
    require('@/data/cardArt/anniversary/anniversaryMoreArt').anniversaryMoreArt,
  ],
  birthday: () => [
    require('@/data/cardArt/birthday/birthdayArt').birthdayArt,
    require('@/data/cardArt/birthday/birthdayMoreArt').birthdayMoreArt,
  ],
  cheer: () => [
    require('@/data/cardArt/cheer/cheerArt').cheerArt,
    require('@/data/cardArt/cheer/cheerMoreArt').cheerMoreArt,
  ],
  // Families needn't have two sets: this one has three.
  christmas: () => [
    require('@/data/cardArt/christmas/christmasArt').christmasArt,
    require('@/data/cardArt/christmas/christmasMoreArt').christmasMoreArt,
    require('@/data/cardArt/christmas/christmasTileArt').christmasTileArt,
  ],
  chuseok: () => [
    require('@/data/cardArt/chuseok/chuseokArt').chuseokArt,
    require('@/data/cardArt/chuseok/chuseokMoreArt').chuseokMoreArt,
  ],
  comfort: () => [
    require('@/data/cardArt/comfort/comfortArt').comfortArt,
    require('@/data/cardArt/comfort/comfortMoreArt').comfortMoreArt,
  ],
  congrats: () => [
    require('@/data/cardArt/congrats/congratsArt').congratsArt,
    require('@/data/cardArt/congrats/congratsMoreArt').congratsMoreArt,
  ],
  graduation: () => [
    require('@/data/cardArt/graduation/graduationArt').graduationArt,
    require('@/data/cardArt/graduation/graduationMoreArt').graduationMoreArt,
  ],
  kids: kidsAndTeacher,
  teacher: kidsAndTeacher,
  missyou: () => [
    require('@/data/cardArt/missyou/missyouArt').missyouArt,
    require('@/data/cardArt/missyou/missyouMoreArt').missyouMoreArt,
  ],
  newyear: () => [
    require('@/data/cardArt/newyear/newyearArt').newyearArt,
    require('@/data/cardArt/newyear/newyearMoreArt').newyearMoreArt,
    require('@/data/cardArt/newyear/newyearZodiacArt').newyearZodiacArt,
  ],
  parents: () => [
    require('@/data/cardArt/parents/parentsArt').parentsArt,
    require('@/data/cardArt/parents/parentsMoreArt').parentsMoreArt,
  ],
  sorry: () => [
    require('@/data/cardArt/sorry/sorryArt').sorryArt,
    require('@/data/cardArt/sorry/sorryMoreArt').sorryMoreArt,
  ],
  thanks: () => [
    require('@/data/cardArt/thanks/thanksArt').thanksArt,
    require('@/data/cardArt/thanks/thanksMoreArt').thanksMoreArt,
  ],
  valentine: () => [
    require('@/data/cardArt/valentine/valentineArt').valentineArt,
    require('@/data/cardArt/valentine/valentineMoreArt').valentineMoreArt,
  ],
  velu: () => [
    require('@/data/cardArt/velu/veluArt').veluArt,
    require('@/data/cardArt/velu/veluLiveArt').veluLiveArt,
    require('@/data/cardArt/velu/veluTermArt').veluTermArt,
  ],
  // A single set still comes in an array, so callers can treat families alike.
  zodiac: () => [require('@/data/cardArt/zodiac/zodiacSheepArtNew').zodiacSheepArtNew],
}
