/*
 * Draws a weather as a small SVG picture in a 64 by 64 box, scaled to the wanted size. The icon
 * defines its gradients under ids of its own, then calls the picture for the name with a function
 * that turns a gradient's name into a fill. Pictures are built from shared clouds and drops, and
 * what comes later in one lies on top.
 */
import { type ReactNode, useId } from 'react'
import { Circle, Defs, G, LinearGradient, Path, Polygon, RadialGradient, Rect, Stop, Svg } from 'react-native-svg'
import type { Weather } from '@/domain/records/account/diary'

/** The fill by the name of one of the icon's gradients. */
type Paint = (gradient: 'sun' | 'light' | 'dark' | 'drop' | 'bolt') => string

const HALO = '#FFB02E'
/**
 * Drawn around the origin so that translate alone can place it. It reaches from -5.2 at the tip to
 * 3.4 + 4.4 = 7.8 at the bottom.
 */
const DROP = 'M0 -5.2 C3 -1 4.4 1.2 4.4 3.4 A4.4 4.4 0 0 1 -4.4 3.4 C-4.4 1.2 -3 -1 0 -5.2 Z'
/**
 * Centres for translate: at '19 47' a drop spans 41.8 to 54.8, just under the rain cloud, whose
 * rim ends near 40.3.
 */
const DROP_PLACES = ['19 47', '32 47', '45 47', '25.5 55', '38.5 55']

/**
 * Three circles on a rounded bar. growth pushes every edge outward by the same amount: at 1.3 the
 * bar goes from 47 by 11 to 49.6 by 13.6, and its corner radius from 5.5 to 6.8, still half the
 * height.
 */
const CloudShape = ({ growth, fill }: { growth: number; fill: string }) => (
  <G fill={fill}>
    <Circle cx={19} cy={37} r={10 + growth} />
    <Circle cx={31} cy={29} r={14 + growth} />
    <Circle cx={45} cy={35} r={11 + growth} />
    <Rect x={9 - growth} y={36 - growth} width={47 + 2 * growth} height={11 + 2 * growth} rx={5.5 + growth} />
  </G>
)

type CloudProps = { paint: Paint; x: number; y: number; scale?: number; dark?: boolean }

/**
 * The grown shape lies behind the plain one and leaves a rim of 1.3 units. A stroke on each part
 * would also draw lines where the circles overlap. Scaling comes before the shift, so x and y are
 * in units of the icon's box.
 */
const Cloud = ({ paint, x, y, scale = 1.02, dark }: CloudProps) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>
    <CloudShape growth={1.3} fill={dark ? '#454C59' : '#B7CDE8'} />
    <CloudShape growth={0} fill={paint(dark ? 'dark' : 'light')} />
  </G>
)

/**
 * Typed as a Record, so a new Weather does not compile until it has a picture. These are functions
 * because the gradient ids differ from icon to icon.
 */
const PICTURES: Record<Weather, (paint: Paint) => ReactNode> = {
  sunny: paint => (
    <>
      <Circle cx={32} cy={32} r={29} fill={HALO} opacity={0.2} />
      <Circle cx={32} cy={32} r={24.5} fill={HALO} opacity={0.28} />
      <Circle cx={32} cy={32} r={22} fill={paint('sun')} />
    </>
  ),
  partly: paint => (
    <>
      <Circle cx={43} cy={21} r={20} fill={HALO} opacity={0.22} />
      <Circle cx={43} cy={21} r={16} fill={paint('sun')} />
      <Cloud paint={paint} x={-4} y={10} scale={1} />
    </>
  ),
  // The dark cloud comes first, so the light one covers part of it.
  cloudy: paint => (
    <>
      <Cloud paint={paint} x={14} y={-9} scale={0.82} dark />
      <Cloud paint={paint} x={-1} y={6} scale={1.04} />
    </>
  ),
  rain: paint => (
    <>
      <Cloud paint={paint} x={1} y={-9} />
      {DROP_PLACES.map(place => (
        <Path key={place} d={DROP} transform={`translate(${place})`} fill={paint('drop')} />
      ))}
    </>
  ),
  snow: paint => (
    <>
      <Cloud paint={paint} x={1} y={-9} />
      <G fill="#FFFFFF" stroke="#8EC1EE" strokeWidth={1.6}>
        <Circle cx={17} cy={47} r={2.9} />
        <Circle cx={30} cy={49} r={3.2} />
        <Circle cx={43} cy={47} r={2.9} />
        <Circle cx={24} cy={56} r={2.9} />
        <Circle cx={37} cy={56} r={2.9} />
        <Circle cx={50} cy={55} r={2.4} />
      </G>
    </>
  ),
  // Strokes in plain colours, so it needs no paint.
  wind: () => (
    <G fill="none" strokeWidth={5} strokeLinecap="round">
      <Path d="M8 22 H38 C47 22 49 11 41 10 C35.5 9.5 34 15.5 37.5 18" stroke="#6FA2DC" />
      <Path d="M8 34 H49 C59 34 60 46 51.5 47 C45.5 47.5 44 41 48 39" stroke="#8DB9E8" />
      <Path d="M14 46 H32 C39 46 40 55 33.5 56 C29.5 56.4 28.5 52 31 50.5" stroke="#B3D1F0" />
    </G>
  ),
  fog: paint => (
    <>
      <Cloud paint={paint} x={1} y={-11} />
      <G strokeWidth={4.6} strokeLinecap="round">
        <Path d="M11 45 H53" stroke="#A9C3E2" />
        <Path d="M16 53 H50" stroke="#C0D4EC" />
      </G>
    </>
  ),
  // The bolt follows the cloud because its top at 36 reaches over the cloud's lower edge, near 38.
  storm: paint => (
    <>
      <Cloud paint={paint} x={1} y={-10} dark />
      <Polygon
        points="36,36 25,49 32,49 27,59 43,43 35,43 40,36"
        fill={paint('bolt')}
        stroke="#E69A00"
        strokeWidth={1.3}
        strokeLinejoin="round"
      />
    </>
  ),
}

/**
 * Measured in the cloud's own coordinates, where it spans 15 to 47, so its circles and bar share
 * one sweep of colour. By default each part would run through the whole gradient by itself. The
 * const assertion keeps gradientUnits a literal type.
 */
const DOWN_THE_CLOUD = { gradientUnits: 'userSpaceOnUse', x1: 0, y1: 14, x2: 0, y2: 48 } as const
/**
 * Fractions of the shape's own box, so each drop runs through the full gradient wherever it
 * stands.
 */
const DOWN_THE_SHAPE = { x1: 0, y1: 0, x2: 0, y2: 1 }

export function WeatherIcon({ name, size = 28 }: { name: Weather; size?: number }) {
  // Prefixes the gradient ids, so that several icons on one page do not take each other's fills.
  const id = useId()
  return (
    <Svg width={size} height={size} viewBox="0 0 64 64" aria-hidden>
      <Defs>
        <RadialGradient id={`${id}sun`} cx="38%" cy="32%" r="75%">
          <Stop offset={0} stopColor="#FFE27A" />
          <Stop offset={0.6} stopColor="#FFB22E" />
          <Stop offset={1} stopColor="#FF8F14" />
        </RadialGradient>
        <LinearGradient id={`${id}light`} {...DOWN_THE_CLOUD}>
          <Stop offset={0} stopColor="#FFFFFF" />
          <Stop offset={0.55} stopColor="#F6FAFF" />
          <Stop offset={1} stopColor="#CBDDF2" />
        </LinearGradient>
        <LinearGradient id={`${id}dark`} {...DOWN_THE_CLOUD}>
          <Stop offset={0} stopColor="#9099A6" />
          <Stop offset={1} stopColor="#5C6471" />
        </LinearGradient>
        <LinearGradient id={`${id}drop`} {...DOWN_THE_SHAPE}>
          <Stop offset={0} stopColor="#8FD0FF" />
          <Stop offset={1} stopColor="#3F93E6" />
        </LinearGradient>
        <LinearGradient id={`${id}bolt`} {...DOWN_THE_SHAPE}>
          <Stop offset={0} stopColor="#FFF07A" />
          <Stop offset={1} stopColor="#FFB400" />
        </LinearGradient>
      </Defs>
      {PICTURES[name](gradient => `url(#${id}${gradient})`)}
    </Svg>
  )
}
