import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { fv, pv, vs } from '@/components/kit/scale'
import { BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, spacing, useColors } from '@/components/kit/theme'

type Props = { title: string; addLabel: string; onAdd: () => void; children: ReactNode }

/** The page on which the user keeps signatures or voices, under its title and the button that adds one. */
export function VaultScreen({ title, addLabel, onAdd, children }: Props) {
  const { soil, sage, white } = useColors()
  const [headerHeight, setHeaderHeight] = useBlurHeaderH(pv(124))
  return (
    <View style={styles.screen}>
      <BlurTitleHeader onHeight={setHeaderHeight}>
        <View style={styles.head}>
          <NavBack label="나" />
          <View style={styles.titleRow}>
            <Text role="heading" style={[styles.title, { color: soil[900] }]}>
              {title}
            </Text>
            <TapScale
              aria-label={addLabel}
              hitSlop={10}
              onPress={onAdd}
              style={[styles.add, { backgroundColor: sage[500] }]}
            >
              <PlusIcon size={vs(20)} color={white} />
            </TapScale>
          </View>
        </View>
      </BlurTitleHeader>
      <ScrollView contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}>
        <View style={styles.body}>{children}</View>
        <CopyrightFooter underNav />
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { gap: pv(16), paddingTop: pv(8), paddingBottom: pv(20), paddingHorizontal: spacing.xl },
  titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontFamily: fonts.display, fontSize: fv(28), letterSpacing: -0.4 },
  add: { width: vs(32), height: vs(32), borderRadius: radius.full, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, paddingBottom: pv(32), paddingHorizontal: spacing.xl },
  body: { flexGrow: 1, gap: pv(24) },
})
