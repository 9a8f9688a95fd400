import { Asset } from 'expo-asset'
import { useEffect, useState } from 'react'
import type * as phone from './fonts'

/** The font files by the family names that styles use; app.json names the same for a phone. The letter face stands in for 마루부리. */
const FONT_FILES = {
  'MaruBuri-Regular': require('@/assets/fonts/NanumMyeongjo-Regular.ttf'),
  'MaruBuri-Bold': require('@/assets/fonts/NanumMyeongjo-Bold.ttf'),
  'Pretendard-Light': require('@/assets/fonts/Pretendard-Light.otf'),
  'Pretendard-Regular': require('@/assets/fonts/Pretendard-Regular.otf'),
  'Pretendard-Medium': require('@/assets/fonts/Pretendard-Medium.otf'),
  'Pretendard-SemiBold': require('@/assets/fonts/Pretendard-SemiBold.otf'),
  'Pretendard-Bold': require('@/assets/fonts/Pretendard-Bold.otf'),
  'Pretendard-ExtraBold': require('@/assets/fonts/Pretendard-ExtraBold.otf'),
  'Pretendard-Black': require('@/assets/fonts/Pretendard-Black.otf'),
}

const sourceOf = (file: number) => `url("${Asset.fromModule(file).uri}")`

export const DEFAULT_LETTER_FACE_SOURCE = sourceOf(FONT_FILES['MaruBuri-Regular'])

// A browser loads a face when a text on the page uses it, and shows the text in another one until then.
const style = document.createElement('style')
style.textContent = Object.entries(FONT_FILES)
  .map(([family, file]) => `@font-face{font-family:"${family}";src:${sourceOf(file)};font-display:swap}`)
  .join('')
document.head.append(style)

export const useFontReady: typeof phone.useFontReady = (family: string) => {
  const [isReady, setReady] = useState(false)
  useEffect(() => {
    const finish = () => setReady(true) // a font that fails to load is replaced for good
    document.fonts.load(`1em "${family}"`).then(finish, finish)
  }, [family])
  return isReady
}
