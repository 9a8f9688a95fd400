import type * as phone from './appSettings'

// A browser asks for permissions beside its address bar, where no page can lead.
export const openAppSettings: typeof phone.openAppSettings = async () => {}
