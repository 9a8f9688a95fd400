import { Image } from 'react-native'

const ASPECT = 84 / 130

type Props = {
  color: string
  /** That of a person's signature in the same place; the bottle stands a little taller. */
  height?: number
  /** How far it reaches past the right edge, to make up for the picture's margin. */
  pullRight?: number
}

/** What the service signs its letters with. */
export function TalvoSignature({ color, height = 46, pullRight = 6 }: Props) {
  const drawnHeight = height * 1.3
  return (
    <Image
      source={require('@/assets/images/marks/talvo-signature-bottle.png')}
      accessibilityLabel="벨루의 서명"
      resizeMode="contain"
      tintColor={color}
      style={{ width: drawnHeight * ASPECT, height: drawnHeight, marginRight: -pullRight }}
    />
  )
}
