import type { Path } from 'react-native-svg'

/** Gives a drawn path another course at once; through React it would show a frame later. */
export const redrawPath = (path: Path, d: string) => path.setNativeProps({ d })
