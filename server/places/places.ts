import type { FoundPlace, Position } from '@/domain/postcard/place'
import LANDMARKS from './landmarks.json'
import PROVINCES from './provinces.json'

const MOST_FOUND = 12
const FARTHEST_KM = 60
const KM_PER_DEGREE = 111.2

/** The country's 시, 군 and 구, each where its office stands. The codes are this table's own. */
export const DISTRICTS = PROVINCES.flatMap(({ short, name, districts }) =>
  districts.map(district => ({ ...district, sido: short, province: name })),
)

/** With its province, since six cities have a 중구. */
const nameOf = ({ sido, name }: (typeof DISTRICTS)[number]) => (name === `${sido}시` ? name : `${sido} ${name}`)

const PLACES: Required<Omit<FoundPlace, 'placeId'>>[] = [
  ...DISTRICTS.map(district => {
    const { province, name, lat, lng } = district
    return { name: nameOf(district), address: `${province} ${name}`, lat, lng }
  }),
  ...LANDMARKS,
]

const unspaced = (text: string) => text.replace(/\s/g, '')

/** The places whose name or address holds every word; first those whose name does, best of all as the start of a word. */
export function placesNamed(text: string): FoundPlace[] {
  const words = text.normalize().split(/\s+/)
  const holdsAll = (known: string) => words.every(word => unspaced(known).includes(word))
  const byName = PLACES.filter(({ name }) => holdsAll(name))
  const byStart = byName.filter(({ name }) => name.split(' ').some(part => part.startsWith(words[0] ?? '')))
  const byAddress = PLACES.filter(({ name, address }) => holdsAll(address + name))
  return [...new Set([...byStart, ...byName, ...byAddress])].slice(0, MOST_FOUND)
}

/** Over such short ways the earth is flat enough. */
const kmBetween = (a: Position, b: Position) =>
  KM_PER_DEGREE * Math.hypot(a.lat - b.lat, (a.lng - b.lng) * Math.cos((a.lat * Math.PI) / 180))

/** Spots whose district is known: its office, and the well-known places in it, since the next office may be nearer. */
const SPOTS = DISTRICTS.flatMap(district => {
  const landmarks = LANDMARKS.filter(({ address }) => address === `${district.sido} ${district.name}`)
  return [district, ...landmarks].map(({ lat, lng }) => ({ lat, lng, place: nameOf(district) }))
})

/** The name of the district around the nearest spot; null abroad and far out at sea. */
export function placeAt(position: Position): string | null {
  const nearest = SPOTS.reduce((best, next) => (kmBetween(next, position) < kmBetween(best, position) ? next : best))
  return kmBetween(nearest, position) <= FARTHEST_KM ? nearest.place : null
}
