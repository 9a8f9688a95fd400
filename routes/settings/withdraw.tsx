import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { ButtonBar } from '@/components/settings/ButtonBar'
import { SettingGroup, SettingHeading, SettingNote, SettingSwitch } from '@/components/settings/SettingRow'
import { Confirmation } from '@/components/settings/withdraw/Confirmation'
import { useWithdrawal } from '@/components/settings/withdraw/useWithdrawal'
import { WithdrawLosses } from '@/components/settings/withdraw/WithdrawLosses'

const RELEASED =
  '사망이 확인되어 남긴 글이 전해진 계정이에요. 번호와 이메일이 바로 풀려서 새로 가입할 수 있어요.\n\n남긴 편지는 지워지지 않고, 정해 둔 날에 그대로 전해져요. 멈추고 싶은 편지가 있다면 먼저 삭제해 주세요.'

export default function WithdrawScreen() {
  const { red, soil } = useColors()
  const { summary, isError, isBlocked, isPending, withdraw } = useWithdrawal()
  const [deleteDelivered, setDeleteDelivered] = useState(false)
  const [notifyGuardians, setNotifyGuardians] = useState(false)
  const [knowsOfLetters, setKnowsOfLetters] = useState(false)
  const [knowsOfVelu, setKnowsOfVelu] = useState(false)
  const isReleased = !!summary?.isReleased
  const { delivered = 0, guardians = 0 } = summary ?? {}
  return (
    <>
      <Screen title="탈퇴하기" back="설정">
        {!summary && (
          <View style={styles.waiting}>
            {isError ? (
              <SettingNote text="정보를 불러오지 못했어요. 잠시 후 다시 시도해 주세요." />
            ) : (
              <Spinner size={42} />
            )}
          </View>
        )}
        {isBlocked && (
          <Text role="alert" style={[styles.blocked, { color: soil[900], backgroundColor: red[150] }]}>
            사망 확인 절차가 진행 중이라 지금은 탈퇴할 수 없어요.
          </Text>
        )}
        {isReleased && (
          <>
            <SettingHeading text="탈퇴하면 이렇게 돼요" />
            <SettingNote text={RELEASED} />
          </>
        )}
        {summary && !isReleased && <WithdrawLosses summary={summary} deleteDelivered={deleteDelivered} />}
        {!isReleased && delivered + guardians > 0 && (
          <>
            <SettingHeading text="선택 사항" />
            <SettingGroup>
              {delivered > 0 && (
                <SettingSwitch
                  title="전달된 편지도 함께 삭제"
                  sub={`이미 받은 분께 간 편지 ${delivered}통이 그분들의 편지함에서도 사라져요. 끄면 편지함에 그대로 남아요.`}
                  isOn={deleteDelivered}
                  onChange={setDeleteDelivered}
                />
              )}
              {guardians > 0 && (
                <SettingSwitch
                  title="확인인에게 탈퇴 알리기"
                  sub={`지정한 확인인 ${guardians}분께 문자로 알려요. 끄면 알리지 않아요.`}
                  isOn={notifyGuardians}
                  onChange={setNotifyGuardians}
                />
              )}
            </SettingGroup>
          </>
        )}
        {summary && !isReleased && (
          <>
            <Confirmation
              text="예약된 편지는 전달되지 않는다는 것을 확인했어요"
              isTicked={knowsOfLetters}
              onChange={setKnowsOfLetters}
            />
            <Confirmation
              text="보유한 벨루는 환불되지 않는다는 것을 확인했어요"
              isTicked={knowsOfVelu}
              onChange={setKnowsOfVelu}
            />
          </>
        )}
      </Screen>
      {summary && (
        <ButtonBar>
          <PrimaryButton
            disabled={isBlocked || isPending || !(isReleased || (knowsOfLetters && knowsOfVelu))}
            loading={isPending}
            onPress={() => withdraw({ deleteDelivered, notifyGuardians })}
          >
            탈퇴하기
          </PrimaryButton>
        </ButtonBar>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', marginTop: pv(80) },
  blocked: {
    marginTop: pv(20),
    padding: vs(16),
    borderRadius: radius.lg,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: 600,
  },
})
