export { CardFeedCard } from '@/components/cards/cover/CardFeedCard'
