/*
 * Shows the notifications and decides where a press on one leads. An item about an occasion of a
 * known person starts a letter for that day through useDayLetter, whose overlay is rendered here;
 * the others go to their own route.
 */
import { type Href, router } from 'expo-router'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AgentFab } from '@/components/agent/AgentFab'
import { useDayLetter } from '@/components/ai/useDayLetter'
import { Notifications } from '@/components/notifications/Notifications'
import type { NotificationItem } from '@/domain/notifications/item'
import { itemRoute } from '@/domain/notifications/itemRoutes'
import { useAppFeatures } from '@/services/app/features'
import { useRecipients } from '@/services/people/recipientQueries'

export default function NotificationsScreen() {
  const { agentChat } = useAppFeatures()
  const { bottom } = useSafeAreaInsets()
  const { data: people } = useRecipients()
  const { start, overlay } = useDayLetter()

  const open = (item: NotificationItem) => {
    const { occasion, subjectId } = item
    // Stays falsy when the item has no occasion, when the people aren't loaded yet or when the
    // person is no longer listed. In these cases the press still leads somewhere, namely to the
    // item's route.
    const person = occasion && people?.find(({ id }) => id === subjectId)
    if (person) start(person, occasion.label, occasion.days)
    else router.navigate(itemRoute(item) as Href)
  }
  return (
    <>
      <Notifications onOpen={open} />
      {agentChat && <AgentFab extraBottom={bottom} />}
      {overlay}
    </>
  )
}
