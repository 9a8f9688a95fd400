/*
 * Draws the save button at the foot of the page from four members of the form, which decides by
 * itself what the label says and when saving is possible.
 */
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'
import type { PersonForm } from './usePersonForm'

/**
 * Picking four members lets a caller pass any object that has them, without building a whole form.
 */
type Props = { form: Pick<PersonForm, 'canSave' | 'isSaving' | 'saveLabel' | 'submit'> }

/** The button that saves the page of a person, or names what is still missing. */
export const PersonSaveBar = ({ form: { canSave, isSaving, saveLabel, submit } }: Props) => (
  <View style={styles.bar}>
    <PrimaryButton onPress={submit} disabled={!canSave || isSaving} loading={isSaving}>
      {saveLabel}
    </PrimaryButton>
  </View>
)

const styles = StyleSheet.create({
  bar: { paddingHorizontal: spacing.lg, paddingTop: pv(12), paddingBottom: STABLE_BOTTOM_INSET + 24 },
})
