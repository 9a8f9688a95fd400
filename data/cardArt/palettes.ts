/** Replacements for stored colours, which are written as upper-case #RRGGBB. */
export type Palette = Readonly<Record<string, string>>

/**
 * What lets a family's drawings stand out on its card: light cards deepen pale colours, dark cards lighten dark ones.
 * Families without a palette are shown as stored.
 */
export const ART_RECOLOR: Readonly<Record<string, Palette>> = {
  birthday: {
    '#FFC845': '#F2A413',
    '#FFC83D': '#F2A413',
    '#FFB3CB': '#F27DA1',
    '#F5C97A': '#E0A03A',
    '#BFE0FA': '#8FC3F0',
    '#FFB87A': '#F29A4A',
  },
  newyear: {
    '#A8282D': '#FF6A5C',
    '#1C3F7A': '#BBD0FF',
    '#1F4E9C': '#8DB4FF',
    '#0C447C': '#9CC2FF',
    '#5E3A22': '#E0B48A',
  },
  parents: {
    '#FFF9EC': '#EEDBC9',
    '#FFFFFF': '#F6E7DC',
    '#FFF1DC': '#EBD3BA',
    '#C4E1E4': '#8CC3CB',
    '#FFD966': '#F2B632',
    '#F7DFC0': '#E3BE90',
  },
  graduation: {
    '#FFFDF2': '#E9F3FF',
    '#FFC3D1': '#F2789C',
    '#FFF6E6': '#E9F3FF',
    '#FFFFFF': '#E9F3FF',
    '#B7DED8': '#5FB5AA',
    '#FFC93C': '#E58A00',
    '#FFD25A': '#E58A00',
  },
  cheer: {
    '#FFC83D': '#F29A00',
    '#BFE59C': '#7FBF52',
    '#F6E6C4': '#E2C98F',
    '#E9CFA0': '#C79A4F',
    '#CFE8FF': '#8FC3F0',
  },
  valentine: {
    '#E8AE3A': '#C98200',
    '#F2B01E': '#C98200',
    '#F58AA5': '#D4456F',
    '#FFC3D1': '#FFE6EC',
    '#8FB8F0': '#5E8FDB',
    '#A8E6CF': '#5BBF98',
    '#C9B3F0': '#8B6FD0',
    '#6BBF8A': '#3E9A62',
  },
  kids: {
    '#FFFFFF': '#D3EDEF',
    '#FFF6DC': '#F2DFB4',
    '#CFE8FF': '#9CCBF0',
    '#FFE9A0': '#F2C94C',
    '#FFF6E6': '#EFD9B8',
  },
  teacher: {
    '#FFFFFF': '#E6C98A',
    '#FFF6DC': '#E3C07C',
    '#FFF6E6': '#E6C98A',
    '#FFE9A0': '#E8A21C',
    '#FFC83D': '#E8A21C',
    '#FFC531': '#E8A21C',
    '#F3C98B': '#D98A1F',
    '#FFC3D1': '#F2789C',
    '#CFE8FF': '#9CCBF0',
  },
  chuseok: {
    '#7A3E00': '#D9964A',
    '#1F3A5F': '#8FB5E8',
    '#5A2E0E': '#C98A55',
    '#5A3219': '#C98A55',
    '#2B3A67': '#8FB5E8',
    '#9A2018': '#FF6A55',
  },
  sorry: { '#1B4A7A': '#9CC6F0', '#6B3E1E': '#D9A46E', '#8A5230': '#E0B078' },
  missyou: { '#27406B': '#9CC0F0', '#2B3A67': '#9CC0F0', '#5E3A22': '#DDB080' },
  congrats: { '#2B2D6E': '#9FA6FF', '#2B3A67': '#A8BCFF', '#4E2C7C': '#B79CFF' },
  comfort: { '#2D3561': '#A5B4F0', '#4A2F7A': '#C3A8FF', '#22565E': '#7FD0C8', '#6B4228': '#E0B080' },
  anniversary: {
    '#D6456E': '#FFB3C7',
    '#9C2850': '#4A1030',
    '#B52848': '#FF8FA8',
    '#8A4F36': '#E0B090',
    '#5C54C4': '#C7C2FF',
  },
  thanks: { '#085041': '#7FE0B5', '#0F6E56': '#6FE0B0', '#8A5226': '#E0A868', '#5B3A22': '#DDB080' },
}
