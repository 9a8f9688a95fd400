export { CardFeedCard } from '@/components/cards/cover/CardFeedCard'
export { PostcardFeedCard } from '@/components/postcard/PostcardFeedCard'
export { VeluGiftInboxCard } from './VeluGiftInboxCard'
