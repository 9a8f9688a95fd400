/*
 * Shows the consent sentence with links to the terms and the privacy policy. The links are texts
 * nested in the sentence's own text, so they wrap with it and inherit its colour and size, adding
 * just the underline.
 */
import { StyleSheet } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { openLegal } from '@/services/account/legal'

/** What the user agrees to by signing up. */
export function TermsLine({ color }: { color: string }) {
  const link = (name: string, page: 'terms' | 'privacy') => (
    <Text role="link" onPress={() => openLegal(page)} style={styles.link}>
      {name}
    </Text>
  )
  return (
    <Text style={[styles.terms, { color }]}>
      가입 시 {link('이용약관', 'terms')} 및 {link('개인정보처리방침', 'privacy')}에 동의합니다
    </Text>
  )
}

const styles = StyleSheet.create({
  terms: { fontSize: 12, lineHeight: 18, textAlign: 'center', marginTop: pv(18) },
  link: { textDecorationLine: 'underline' },
})
