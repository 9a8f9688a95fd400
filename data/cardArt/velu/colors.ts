// Bright, flat colours for the family's dark card.
export const CREAM = '#FFF1DC'
export const YELLOW = '#F2D600'
export const PINK = '#F9A6D6'
export const ORANGE = '#F27324'
export const SKY = '#A8E0F7'
export const GREEN = '#BADDBF'
export const ROSE = '#EF2D6B'
