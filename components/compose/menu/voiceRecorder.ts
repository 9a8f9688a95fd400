export { VoiceRecordSheet } from '@/components/voice/VoiceRecordSheet'
