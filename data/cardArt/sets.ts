import { anniversaryArt } from '@/data/cardArt/anniversary/anniversaryArt'
import { anniversaryMoreArt } from '@/data/cardArt/anniversary/anniversaryMoreArt'
import { birthdayArt } from '@/data/cardArt/birthday/birthdayArt'
import { birthdayMoreArt } from '@/data/cardArt/birthday/birthdayMoreArt'
import { cheerArt } from '@/data/cardArt/cheer/cheerArt'
import { cheerMoreArt } from '@/data/cardArt/cheer/cheerMoreArt'
import { christmasArt } from '@/data/cardArt/christmas/christmasArt'
import { christmasMoreArt } from '@/data/cardArt/christmas/christmasMoreArt'
import { christmasTileArt } from '@/data/cardArt/christmas/christmasTileArt'
import { chuseokArt } from '@/data/cardArt/chuseok/chuseokArt'
import { chuseokMoreArt } from '@/data/cardArt/chuseok/chuseokMoreArt'
import { comfortArt } from '@/data/cardArt/comfort/comfortArt'
import { comfortMoreArt } from '@/data/cardArt/comfort/comfortMoreArt'
import { congratsArt } from '@/data/cardArt/congrats/congratsArt'
import { congratsMoreArt } from '@/data/cardArt/congrats/congratsMoreArt'
import { graduationArt } from '@/data/cardArt/graduation/graduationArt'
import { graduationMoreArt } from '@/data/cardArt/graduation/graduationMoreArt'
import { kidsteacherArt } from '@/data/cardArt/kidsteacher/kidsteacherArt'
import { kidsteacherMoreArt } from '@/data/cardArt/kidsteacher/kidsteacherMoreArt'
import { missyouArt } from '@/data/cardArt/missyou/missyouArt'
import { missyouMoreArt } from '@/data/cardArt/missyou/missyouMoreArt'
import { newyearArt } from '@/data/cardArt/newyear/newyearArt'
import { newyearMoreArt } from '@/data/cardArt/newyear/newyearMoreArt'
import { newyearZodiacArt } from '@/data/cardArt/newyear/newyearZodiacArt'
import { parentsArt } from '@/data/cardArt/parents/parentsArt'
import { parentsMoreArt } from '@/data/cardArt/parents/parentsMoreArt'
import { sorryArt } from '@/data/cardArt/sorry/sorryArt'
import { sorryMoreArt } from '@/data/cardArt/sorry/sorryMoreArt'
import { thanksArt } from '@/data/cardArt/thanks/thanksArt'
import { thanksMoreArt } from '@/data/cardArt/thanks/thanksMoreArt'
import { valentineArt } from '@/data/cardArt/valentine/valentineArt'
import { valentineMoreArt } from '@/data/cardArt/valentine/valentineMoreArt'
import { veluArt } from '@/data/cardArt/velu/veluArt'
import { veluLiveArt } from '@/data/cardArt/velu/veluLiveArt'
import { veluTermArt } from '@/data/cardArt/velu/veluTermArt'
import { zodiacSheepArtNew } from '@/data/cardArt/zodiac/zodiacSheepArtNew'
import type { ArtSet } from './drawing'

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
