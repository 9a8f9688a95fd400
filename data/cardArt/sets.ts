import { anniversaryArt } from './anniversary/anniversaryArt'
import { anniversaryMoreArt } from './anniversary/anniversaryMoreArt'
import { birthdayArt } from './birthday/birthdayArt'
import { birthdayMoreArt } from './birthday/birthdayMoreArt'
import { cheerArt } from './cheer/cheerArt'
import { cheerMoreArt } from './cheer/cheerMoreArt'
import { christmasArt } from './christmas/christmasArt'
import { christmasMoreArt } from './christmas/christmasMoreArt'
import { christmasTileArt } from './christmas/christmasTileArt'
import { chuseokArt } from './chuseok/chuseokArt'
import { chuseokMoreArt } from './chuseok/chuseokMoreArt'
import { comfortArt } from './comfort/comfortArt'
import { comfortMoreArt } from './comfort/comfortMoreArt'
import { congratsArt } from './congrats/congratsArt'
import { congratsMoreArt } from './congrats/congratsMoreArt'
import type { ArtSet } from './drawing'
import { graduationArt } from './graduation/graduationArt'
import { graduationMoreArt } from './graduation/graduationMoreArt'
import { kidsteacherArt } from './kidsteacher/kidsteacherArt'
import { kidsteacherMoreArt } from './kidsteacher/kidsteacherMoreArt'
import { missyouArt } from './missyou/missyouArt'
import { missyouMoreArt } from './missyou/missyouMoreArt'
import { newyearArt } from './newyear/newyearArt'
import { newyearMoreArt } from './newyear/newyearMoreArt'
import { newyearZodiacArt } from './newyear/newyearZodiacArt'
import { parentsArt } from './parents/parentsArt'
import { parentsMoreArt } from './parents/parentsMoreArt'
import { sorryArt } from './sorry/sorryArt'
import { sorryMoreArt } from './sorry/sorryMoreArt'
import { thanksArt } from './thanks/thanksArt'
import { thanksMoreArt } from './thanks/thanksMoreArt'
import { valentineArt } from './valentine/valentineArt'
import { valentineMoreArt } from './valentine/valentineMoreArt'
import { veluArt } from './velu/veluArt'
import { veluLiveArt } from './velu/veluLiveArt'
import { veluTermArt } from './velu/veluTermArt'
import { zodiacSheepArtNew } from './zodiac/zodiacSheepArtNew'

/** Every drawing in its stored colours. This is large: the app loads it when it first shows a card. */
export const ART_SETS: ArtSet[] = [
  veluArt,
  veluTermArt,
  veluLiveArt,
  christmasArt,
  christmasMoreArt,
  christmasTileArt,
  birthdayArt,
  birthdayMoreArt,
  newyearArt,
  newyearMoreArt,
  newyearZodiacArt,
  parentsArt,
  parentsMoreArt,
  anniversaryArt,
  anniversaryMoreArt,
  thanksArt,
  thanksMoreArt,
  sorryArt,
  sorryMoreArt,
  missyouArt,
  missyouMoreArt,
  graduationArt,
  graduationMoreArt,
  cheerArt,
  cheerMoreArt,
  congratsArt,
  congratsMoreArt,
  comfortArt,
  comfortMoreArt,
  valentineArt,
  valentineMoreArt,
  kidsteacherArt,
  kidsteacherMoreArt,
  chuseokArt,
  chuseokMoreArt,
  zodiacSheepArtNew,
]
