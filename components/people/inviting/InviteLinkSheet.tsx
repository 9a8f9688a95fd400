/*
 * Fills the invitation sheet with the text of the user's own link and offers sharing as its one
 * way out.
 */
import { shareText } from '@/device/sharing/shareSheet'
import type { InviteLink } from '@/domain/records/people/invite'
import { recipientInviteService } from '@/services/people/recipientInvite'
import { handOver, InvitationSheet } from './InvitationSheet'

/**
 * The code is recorded only when handOver gives true; a share that gives false or fails leaves no
 * record.
 */
async function share({ code, text }: InviteLink) {
  if (await handOver(shareText(text), '공유 창을 열 수 없어요')) recipientInviteService.recordOpenShare(code)
}

type Props = { visible: boolean; onClose: () => void; link: InviteLink | null }

/** Invites anybody, by the user's own link. */
export const InviteLinkSheet = ({ visible, onClose, link }: Props) => (
  <InvitationSheet
    visible={visible}
    onClose={onClose}
    title="이렇게 초대할까요?"
    sub="상대가 가입해 첫 편지를 쓰면 나는 벨루 100ml, 상대는 50ml"
    message={link?.text}
    ways={[{ label: '초대하기', send: () => link && share(link) }]}
  />
)
