/*
 * Opens the picker that fits the delivery's mode and writes the confirmed value back into its own
 * field of the choice. The other fields are copied unchanged, so what was picked for one mode is
 * still there after switching to another and back.
 */
import type { DeliveryChoosing } from '@/components/delivery/useDeliveryChoice'
import { DateTimePickerSheet } from './DateTimePickerSheet'
import { AgeTimePickerSheet, MonthDayTimePickerSheet, OffsetTimePickerSheet } from './wheelSheets'

type Props = { choosing: DeliveryChoosing; visible: boolean; onClose: () => void }

/** The picker of the mode that is chosen. */
export function DeliveryPicker({ choosing: { choice, choose, delivery }, ...sheet }: Props) {
  switch (delivery.mode) {
    case 'scheduled_share':
      return (
        <DateTimePickerSheet {...sheet} value={choice.sendAt} onConfirm={sendAt => choose({ ...choice, sendAt })} />
      )
    case 'date':
      return <DateTimePickerSheet {...sheet} value={choice.date} onConfirm={date => choose({ ...choice, date })} />
    case 'after_death':
      return (
        <OffsetTimePickerSheet {...sheet} value={choice.offset} onConfirm={offset => choose({ ...choice, offset })} />
      )
    case 'after_death_yearly':
      return (
        <MonthDayTimePickerSheet {...sheet} value={choice.yearly} onConfirm={yearly => choose({ ...choice, yearly })} />
      )
    // The age comes from `delivery` and overrides the one in `choice.age`, whose other fields
    // stay.
    case 'age':
      return (
        <AgeTimePickerSheet
          {...sheet}
          minAge={delivery.minAge}
          value={{ ...choice.age, age: delivery.age }}
          onConfirm={age => choose({ ...choice, age })}
        />
      )
    // Modes such as 'live_share' and 'undated' have nothing to pick.
    default:
      return null
  }
}
