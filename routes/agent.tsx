/*
 * Lays out the chat with the agent around one useAgent value, which the top bar, the talk list and
 * the input bar share. Sheets for drafts are made by the hook and only placed here.
 */
import { View } from 'react-native'
import { InputBar } from '@/components/agent/chat/InputBar'
import { TalkList } from '@/components/agent/chat/TalkList'
import { TopBar } from '@/components/agent/chat/TopBar'
import { useAgent } from '@/components/agent/chat/useAgent'
import { useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { useColors } from '@/components/kit/theme'

export default function AgentScreen() {
  const agent = useAgent()
  const { soil } = useColors()
  // The top bar reports its height and the list receives it, so the two stay in step when the bar
  // grows.
  const [headerH, setHeaderH] = useBlurHeaderH()
  return (
    <View style={{ flex: 1, backgroundColor: soil[25] }}>
      <TopBar talk={agent.talk} height={headerH} onHeight={setHeaderH} />
      <TalkList agent={agent} headerH={headerH} />
      <InputBar talk={agent.talk} onSend={agent.send} />
      {agent.drafts.sheets}
    </View>
  )
}
