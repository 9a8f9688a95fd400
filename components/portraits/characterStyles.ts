/*
 * Holds the pictures and the list of styles for making portraits, each picture in a female and a
 * male version. `usePictureGender` gives the key into these pairs: 'male' only for a user with
 * exactly that gender, and 'female' for all else, including when no user is signed in.
 */
import type { ImageSourcePropType } from 'react-native'
import { useAuthStore } from '@/stores/account/auth'

/**
 * Both versions are required, so indexing by the gender always finds a picture.
 */
type Pictures = Record<'female' | 'male', ImageSourcePropType>

type CharacterStyle = {
  /** The server's name for it. */
  key: string
  /**
   * Shown under the chip; the request carries `key` instead.
   */
  label: string
  sample: Pictures
  /** It is offered only in the season of this card event. */
  season?: string
}

/**
 * Sample for the realistic portrait, which has no entry among the character styles because it is
 * asked for without a style.
 */
export const REAL_SAMPLE: Pictures = {
  female: require('@/assets/images/portraits/manager-real-female.jpg'),
  male: require('@/assets/images/portraits/manager-real-male.jpg'),
}

export const CAMERA_GUIDE: Pictures = {
  female: require('@/assets/images/portraits/camera-guide-female.png'),
  male: require('@/assets/images/portraits/camera-guide-male.png'),
}

/**
 * The chips appear in this order, so the seasonal style leads while it is offered, and `pastel3d`
 * does otherwise. A `key` must be one the server knows, as it is sent as `characterStyle`. The
 * paths are written out in full because the bundler resolves `require` only for literal strings.
 */
export const PORTRAIT_CHARACTER_STYLES: CharacterStyle[] = [
  {
    key: 'xmas3d',
    label: '크리스마스',
    season: 'christmas',
    sample: {
      female: require('@/assets/images/portraits/character-sample-xmas3d-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-xmas3d-male.jpg'),
    },
  },
  {
    key: 'pastel3d',
    label: '귀염 3D',
    sample: {
      female: require('@/assets/images/portraits/character-sample-pastel3d-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-pastel3d-male.jpg'),
    },
  },
  {
    key: 'anime',
    label: '애니풍',
    sample: {
      female: require('@/assets/images/portraits/character-sample-anime-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-anime-male.jpg'),
    },
  },
  {
    key: 'semireal',
    label: '리얼 3D',
    sample: {
      female: require('@/assets/images/portraits/character-sample-semireal-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-semireal-male.jpg'),
    },
  },
  {
    key: 'clay',
    label: '클레이풍',
    sample: {
      female: require('@/assets/images/portraits/character-sample-clay-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-clay-male.jpg'),
    },
  },
  {
    key: 'cartoon',
    label: '만화영화풍',
    sample: {
      female: require('@/assets/images/portraits/character-sample-cartoon-female.jpg'),
      male: require('@/assets/images/portraits/character-sample-cartoon-male.jpg'),
    },
  },
]

/** Which of two pictures the user is shown. */
export const usePictureGender = () => useAuthStore(({ user }) => (user?.gender === 'male' ? 'male' : 'female'))
