/*
 * Shows the alerts of the store one by one, as a bottom sheet or, when other sheets stay open too
 * long, as the system's alert. The host draws the current request, and SheetAlert holds it back
 * until no sheet is open. A choice in the sheet is only kept in a ref while the sheet leaves;
 * onClosed then passes it to settle, which moves the queue on and runs the button's callback. The
 * system's alert has no such leaving to wait for, so its buttons settle directly.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { systemAlert } from '@/device/system/systemAlert'
import { useIsLocked } from '@/stores/account/lock'
import { type SheetAlertButton, type SheetAlertRequest, useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getSheetOpenCount, subscribeSheetOpen } from '@/stores/notices/toast'

/**
 * Counted from when the alert is mounted as the current one, not from when it was queued.
 */
const WAIT_FOR_SHEETS_MS = 2500

/** The next alert may come; what was chosen runs after this one has gone, since it may open a sheet of its own. */
function settle(chosen?: SheetAlertButton) {
  useSheetAlertStore.getState().shift()
  if (chosen?.onPress) setTimeout(chosen.onPress, 0)
}

function SheetAlert({ request: { title, message, buttons } }: { request: SheetAlertRequest }) {
  const colors = useColors()
  const [visible, setVisible] = useState(false)
  const chosen = useRef<SheetAlertButton>(undefined)
  const cancel = buttons.find(button => button.style === 'cancel')
  // Up to two buttons share a row, and three or more stand one below the other. Quiet ones don't
  // count: cancel, delete and a quiet third make 2, so they keep the row.
  const isStacked = buttons.filter(({ isQuiet }) => !isQuiet).length > 2

  const isLocked = useIsLocked()
  // An effect event, so that the timer asks about the lock as it is when it fires: the effect runs
  // once and would otherwise keep the value from the first render.
  const mayShowAbove = useEffectEvent(() => !isLocked)
  const showAboveSheets = useEffectEvent(() => {
    // The copies keep text and style but settle with the original button, so the queue moves on
    // whichever is tapped. Leaving the alert without a tap counts as cancel, or as no choice if
    // there is no such button.
    const settling = buttons.map(button => ({ ...button, onPress: () => settle(button) }))
    systemAlert(title, message, settling, () => settle(cancel))
  })
  useEffect(() => {
    const showSheet = () => {
      Keyboard.dismiss()
      setVisible(true)
    }
    if (getSheetOpenCount() === 0) return showSheet()
    // Fires once. If the app is locked by then, the subscription below stays alive, and the alert
    // waits for the sheets to close, however long that takes.
    const timer = setTimeout(() => {
      // The system's alert would lie above the lock as well.
      if (!mayShowAbove()) return
      // Must end the subscription first: otherwise the sheets closing later would show the same
      // alert a second time, as a sheet.
      stopWaiting()
      showAboveSheets()
    }, WAIT_FOR_SHEETS_MS)
    const unsubscribe = subscribeSheetOpen(() => {
      if (getSheetOpenCount() > 0) return
      stopWaiting()
      showSheet()
    })
    const stopWaiting = () => {
      clearTimeout(timer)
      unsubscribe()
    }
    return stopWaiting
  }, [])

  // The first choice counts: the sheet can still be touched while it leaves.
  const choose = (button?: SheetAlertButton) => {
    if (!visible) return
    chosen.current = button
    setVisible(false)
  }
  // Cancel is told apart by identity, not by style: a second button with the cancel style would be
  // drawn here as an ordinary choice.
  const choices = buttons
    .filter(button => button !== cancel && !button.isQuiet)
    .map(button => (
      <BottomSheetButton
        key={button.text}
        onPress={() => choose(button)}
        style={button.style === 'destructive' && { backgroundColor: colors.red[600] }}
      >
        {button.text}
      </BottomSheetButton>
    ))
  const cancelButton = cancel && (
    <BottomSheetSecondaryButton onPress={() => choose(cancel)}>{cancel.text}</BottomSheetSecondaryButton>
  )
  // Closing without a cancel button passes undefined on: nothing runs, but the queue still moves
  // to the next alert.
  return (
    <BottomSheet
      makesWay={false}
      visible={visible}
      dragWholeArea={false}
      onClose={() => choose(cancel)}
      onClosed={() => settle(chosen.current)}
    >
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        {title}
      </Text>
      {message && <Text style={[styles.message, { color: colors.soil[600] }]}>{message}</Text>}
      {/* The first has the focus, and that is never the quiet one: whoever presses Enter twice hasn't chosen it. */}
      <View style={styles.answers}>
        <View style={styles.buttons}>
          {isStacked ? (
            <>
              {choices}
              {cancelButton}
            </>
          ) : (
            <FinalAnswers>
              <BottomSheetButtonRow>
                {cancelButton}
                {choices}
              </BottomSheetButtonRow>
            </FinalAnswers>
          )}
        </View>
        {buttons.map(
          button =>
            button.isQuiet && (
              <UnderlineButton
                key={button.text}
                color={colors.stone[500]}
                onPress={() => choose(button)}
                style={styles.quiet}
              >
                {button.text}
              </UnderlineButton>
            ),
        )}
      </View>
    </BottomSheet>
  )
}

/** Shows the queued alerts one at a time, each once no other sheet is open. */
export function SheetAlertHost() {
  const request = useSheetAlertStore(store => store.current)
  // The key mounts a new SheetAlert for each request, so its visibility, its choice and its wait
  // start afresh. Without it the next alert would inherit those of the last.
  return request && <SheetAlert key={request.id} request={request} />
}

const styles = StyleSheet.create({
  answers: { flexDirection: 'column-reverse' },
  title: { fontSize: 20, lineHeight: 28, fontWeight: 700, textAlign: 'center', marginHorizontal: vs(10) },
  message: { fontSize: 15, lineHeight: 22, textAlign: 'center', marginTop: vs(8), marginHorizontal: vs(10) },
  quiet: { marginTop: vs(14) },
  buttons: { gap: vs(8), marginTop: vs(26) },
})
