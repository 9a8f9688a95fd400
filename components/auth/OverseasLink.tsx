/*
 * Offers the way in without a Korean number, and weighs it by where the device seems to be. Abroad
 * the link is larger and acts at once; in Korea it is smaller, grey and leads to a question first.
 */
import { StyleSheet } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { timeZoneName } from '@/device/system/timeZone'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** Lets people abroad sign up without a Korean number; someone who seems to be in Korea is asked first. */
export function OverseasLink({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const colors = useColors()
  // Judged by the device's time zone alone, so it is a hint and not a proof. That is why both
  // cases can still go on.
  const isInKorea = timeZoneName() === KOREA_ZONE
  // `onPress` hangs on the second answer; the first one just closes the alert.
  const ask = () =>
    sheetAlert(
      '한국 번호가 없으세요?',
      '한국에 계시다면 번호로 인증하는 게 좋아요. 번호 없이 쓰면 번호로 보낸 편지를 받지 못할 수 있어요.',
      [
        { text: '번호로 인증할게요', style: 'cancel' },
        { text: '해외에 살아요', onPress },
      ],
    )
  return (
    <UnderlineButton
      onPress={isInKorea ? ask : onPress}
      disabled={disabled}
      fontSize={fv(isInKorea ? 13 : 15)}
      color={isInKorea ? colors.stone[500] : undefined}
      style={styles.link}
    >
      <Text style={{ fontWeight: isInKorea ? 500 : 600 }}>한국 번호가 없어요 (해외 거주)</Text>
    </UnderlineButton>
  )
}

const styles = StyleSheet.create({ link: { marginTop: vs(28) } })
