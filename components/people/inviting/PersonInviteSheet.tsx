/*
 * Offers up to three ways of inviting one person and carries out the one pressed. The info passed
 * in decides which ways appear, what text is previewed and what is said of the last invitation.
 * Share and SMS hand the text to the device first and report the invitation afterwards, while
 * email goes out with the request itself and answers with a toast.
 */
import { shareText } from '@/device/sharing/shareSheet'
import { writeTextMessage } from '@/device/sharing/textMessage'
import { useTimeNow } from '@/device/system/clock'
import type { RecipientInviteInfo } from '@/domain/records/people/invite'
import { relativeTimeKo } from '@/domain/time/dateTexts'
import { useInvitePerson } from '@/services/people/recipientInviteQueries'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { handOver, InvitationSheet } from './InvitationSheet'

const FAILURES = new Map<string, string>([
  ['cooldown', '조금 전에 초대했어요. 나중에 다시 보내 주세요'],
  ['daily_limit', '오늘은 더 보낼 수 없어요'],
])
const NOT_INVITED = '초대하지 못했어요\n잠시 후 다시 시도해 주세요'

/** In the order in which they are offered. */
const CHANNELS = ['share', 'sms', 'email'] as const
export type InviteChannel = (typeof CHANNELS)[number]

const LABELS = { share: '공유하기', sms: '문자로 보내기', email: '이메일로 보내기' }

/**
 * Empty times are dropped. The plain sort compares as text, so the last item is the latest only if
 * the times share a format that sorts by date; with none left the result is undefined and the
 * subtitle stays out.
 */
const lastInvited = ({ lastInvite }: RecipientInviteInfo) =>
  Object.values(lastInvite)
    .filter(time => !!time)
    .sort()
    .at(-1)

type Props = {
  visible: boolean
  onClose: () => void
  recipientId: string
  info: RecipientInviteInfo
  /** The way that the user asked for; the others are offered beside it. */
  wanted: InviteChannel
}

/** Invites one person, by each way that reaches them. */
export function PersonInviteSheet({ visible, onClose, recipientId, info, wanted }: Props) {
  const { mutateAsync: invite } = useInvitePerson(recipientId)
  const { preview, to, channels } = info

  const send = {
    share: async () => {
      if (await handOver(shareText(preview.share.text), '공유 창을 열 수 없어요')) invite('share')
    },
    sms: async () => {
      const writing = writeTextMessage(to.sms ?? '', preview.sms.text)
      if (await handOver(writing, '문자 앱을 열 수 없어요')) invite('sms_app')
    },
    email: async () => {
      const result = await invite('email')
      if (result.ok) showToast('초대 메일을 보냈어요')
      else showToast(FAILURES.get(result.error) ?? NOT_INVITED, 'error', LONG_TOAST_MS)
    },
  }
  // The wanted way leads without appearing twice: for 'sms' the order is sms, share, email, and
  // with channels.sms false it is share, email. The first one left also supplies the previewed
  // message.
  const open = [wanted, ...CHANNELS.filter(each => each !== wanted)].filter(channel => channels[channel])
  const last = lastInvited(info)
  const now = useTimeNow()
  return (
    <InvitationSheet
      visible={visible}
      onClose={onClose}
      title="이렇게 초대할까요?"
      sub={last && `${relativeTimeKo(last, now)}에 초대했어요`}
      message={preview[open[0] ?? wanted].text}
      ways={open.map(channel => ({ label: LABELS[channel], send: send[channel] }))}
    />
  )
}
