import type { ReactNode } from 'react'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'

type Props = { title: string; addLabel: string; onAdd: () => void; children: ReactNode }

/** The page on which the user keeps signatures or voices, under its title and the button that adds one. */
export const VaultScreen = ({ title, addLabel, onAdd, children }: Props) => (
  <HeaderScreen title={title} add={{ label: addLabel, onPress: onAdd }}>
    {children}
  </HeaderScreen>
)
