export { VeluGiftSheet } from './VeluGiftSheet'
