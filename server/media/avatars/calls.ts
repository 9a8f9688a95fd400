import sharp from 'sharp'
import { z } from 'zod'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { personPicture } from './people'
import { isPetKind, petPicture } from './pets'
import { picture } from './picture'

/** What is asked for decides, so that somebody may well be called "pet" or "color". */
function drawingFor(name: string, { pet, hex, gender }: Record<'pet' | 'hex' | 'gender', string | undefined>) {
  if (name === 'pet' && pet !== undefined) return isPetKind(pet) ? petPicture(pet) : null
  if (name === 'color' && hex !== undefined) return /^[0-9a-f]{6}$/i.test(hex) ? picture(`#${hex}`, '') : null
  return personPicture(name, gender === 'female' || gender === 'male' ? gender : null)
}

/** Pictures for people, pets and personas without a photo. A phone's image view draws no SVG, so they go out as PNG. */
export function avatarCalls({ http }: Service) {
  const drawn = new Map<string, Promise<Buffer>>()
  const toPng = (drawing: string) => sharp(Buffer.from(drawing)).png({ palette: true }).toBuffer()

  http.open.get(
    '/avatar/:name',
    { query: z.object({ pet: z.string(), hex: z.string(), gender: z.string() }).partial() },
    ({ params, query: { pet, hex, gender }, reply }) => {
      const drawing = drawingFor(params.name ?? '', { pet, hex, gender })
      if (!drawing) throw notFound()
      reply.type('image/png').header('Cache-Control', 'public, max-age=86400')
      // Colours are quickly drawn and too many to keep.
      if (hex) return toPng(drawing)
      const png = drawn.get(drawing) ?? toPng(drawing)
      drawn.set(drawing, png)
      return png
    },
  )
}
