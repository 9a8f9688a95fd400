import { Asset } from 'expo-asset'
import { useEffect, useState } from 'react'
import { FONT_FILES } from './fontFiles'
import type * as phone from './fonts'

// A browser loads a face when a text on the page uses it, and shows the text in another one until then.
const style = document.createElement('style')
style.textContent = Object.entries(FONT_FILES)
  .map(
    ([family, file]) =>
      `@font-face{font-family:"${family}";src:url("${Asset.fromModule(file).uri}");font-display:swap}`,
  )
  .join('')
document.head.append(style)

export const useFontsReady: typeof phone.useFontsReady = () => true

export const useFontReady: typeof phone.useFontReady = (family: string) => {
  const [isReady, setReady] = useState(false)
  useEffect(() => {
    const finish = () => setReady(true) // a font that fails to load is replaced for good
    document.fonts.load(`1em "${family}"`).then(finish, finish)
  }, [family])
  return isReady
}
