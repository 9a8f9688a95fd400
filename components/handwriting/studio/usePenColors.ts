import { useEffect, useState } from 'react'
import { tokenStore } from '@/device/storage/tokenStore'
import { colorsBefore, HW_BLACK, penColorsIn, withoutOldColors } from '@/domain/handwriting/penColors'
import { HW_PEN_COLORS } from '@/formats/handwritten/document'
import { penColorsService } from '@/services/letters/handwritingStudio'

const RECENT_KEY = 'hw_pen_colors_mru'
/** Where earlier versions kept the user's own colours. */
const OWN_COLORS_KEY = 'hw_custom_pen_colors'
const PRESETS: string[] = [...HW_PEN_COLORS]

// The pen writes on whether or not its colours could be read or kept.
const store = (colors: string[]) => tokenStore.set(RECENT_KEY, JSON.stringify(colors)).catch(() => {})
const send = (colors: string[]) => penColorsService.put(colors).catch(() => {})
const stored = async (key: string) => penColorsIn(JSON.parse((await tokenStore.get(key)) ?? 'null'))

async function colorsOnDevice() {
  const recent = await stored(RECENT_KEY)
  return recent.length ? recent : colorsBefore(await stored(OWN_COLORS_KEY), PRESETS)
}

/** Shows the device's list, then the server's, and brings each up to the other. */
async function loadColors(show: (colors: string[]) => void) {
  const onDevice = await colorsOnDevice().catch(() => PRESETS)
  show(withoutOldColors(onDevice))
  const onServer = await penColorsService.get().catch(() => [])
  const found = onServer?.length ? onServer : onDevice
  const colors = withoutOldColors(found)
  const wasCut = colors.length < found.length
  if (found === onServer) show(colors)
  if (found === onServer || wasCut) store(colors)
  if (onServer === null || wasCut) send(colors)
}

/** The pen's colour and those used before, the latest first. They follow the user from device to device. */
export function usePenColors() {
  const [recent, setRecent] = useState(PRESETS)
  const [chosen, setChosen] = useState<string | null>(null)
  useEffect(() => void loadColors(setRecent), [])
  return {
    recent,
    color: chosen ?? recent[0] ?? HW_BLACK,
    choose: (color: string) => {
      const colors = withoutOldColors(colorsBefore([color], recent))
      setChosen(color)
      setRecent(colors)
      store(colors)
      send(colors)
    },
  }
}
