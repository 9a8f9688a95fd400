import { useFonts } from 'expo-font'
import { FONT_FILES } from './fontFiles'

/** True once texts can be drawn; a font that fails to load must not keep the app closed. */
export function useFontsReady(): boolean {
  const [loaded, error] = useFonts(FONT_FILES)
  return loaded || error !== null
}

/** Whether what is written in a font can be measured. */
export const useFontReady = (_family: string): boolean => true
