/*
 * Shows the signed-in user's point balance as a one-row card that leads to the points settings.
 */
import { router } from 'expo-router'
import { AnimatedVeluBottle } from '@/components/kit/liquid/bottle/AnimatedVeluBottle'
import { MenuCard, type MenuRow, PendingSuffix } from '@/components/me/MenuCard'
import { useAuthStore } from '@/stores/account/auth'

export function WalletMenu() {
  // A balance of 0 becomes the text "0", which is truthy, so it still gets its unit.
  const balance = useAuthStore(({ user }) => user?.narrationPoints.toLocaleString())
  const row: MenuRow = {
    title: '벨루',
    value: balance && `벨루 ${balance}`,
    valueSplit: { gap: 0, style: { fontWeight: 600 } },
    icon: <AnimatedVeluBottle width={21.4} bold />,
    valueSuffix: balance ? '밀리리터' : <PendingSuffix />,
    onPress: () => router.navigate('/settings/points'),
  }
  return <MenuCard items={[row]} />
}
