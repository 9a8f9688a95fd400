import { type AudioRecorder, getRecordingPermissionsAsync } from 'expo-audio'

/** Whether a recorder may be made ready before anyone has pressed its button. Never asks the user. */
export const mayPrepareAhead = async (): Promise<boolean> => (await getRecordingPermissionsAsync()).granted

/** Lets go of the microphone, whether the recorder runs or is only prepared. Gives the file that it wrote. */
export async function stopRecorder(recorder: AudioRecorder): Promise<string | null> {
  await recorder.stop()
  return recorder.uri || null
}
