/*
 * Tries out the avatar menu and the anniversary sheet, keeping their results in component state.
 * The picture shows the previewed colour first, then the applied avatar, then one made from a
 * name. The anniversary sheet is shared by two buttons, which differ only in the initial value
 * they hand it.
 */
import { useState } from 'react'
import { nameAvatar } from '../../services/avatars'
import { colorHexOf } from '../../services/mediaPaths'
import { showToast } from '../../stores/toast'
import { PrimaryButton } from '../kit/PrimaryButton'
import { RetryImage } from '../kit/RetryImage'
import { AnniversarySheet } from '../people/AnniversarySheet'
import { AvatarEditMenu } from '../people/AvatarEditMenu'
import { Sample } from './Sample'

/**
 * The radius is half of 144, which makes the square picture a circle.
 */
const picture = { width: 144, height: 144, borderRadius: 72 }

export function PersonSamples() {
  // An empty string means no custom avatar: hasCustom turns false and the picture falls back to
  // nameAvatar. Resetting stores that empty string again.
  const [avatar, setAvatar] = useState('')
  // Only null lets the picture fall through to the avatar, because it is read with ?? and not ||.
  const [preview, setPreview] = useState<string | null>(null)
  const [isMenuOpen, setMenuOpen] = useState(false)
  const [day, setDay] = useState({ label: '처음 만난 날', date: '2019-05-21' })
  const [edited, setEdited] = useState<typeof day | null>(null)
  const [isDayOpen, setDayOpen] = useState(false)
  // Sets the initial value together with the open flag, so the sheet never opens with the value
  // left by the other button. Null is for adding, the current day for editing; a submitted day
  // replaces the current one in both cases.
  const openDay = (initial: typeof day | null) => {
    setEdited(initial)
    setDayOpen(true)
  }
  return (
    <>
      <Sample name="AvatarEditMenu">
        <RetryImage uri={preview ?? (avatar || nameAvatar('지수', 'female'))} style={picture} />
        <PrimaryButton variant="light" onPress={() => setMenuOpen(true)}>
          프로필 바꾸기
        </PrimaryButton>
        <AvatarEditMenu
          visible={isMenuOpen}
          onClose={() => setMenuOpen(false)}
          hasCustom={!!avatar}
          currentHex={colorHexOf(avatar)}
          onPickPhoto={() => showToast('앨범이 열려요')}
          onApplyColor={setAvatar}
          onReset={() => setAvatar('')}
          onPreviewColor={setPreview}
        />
      </Sample>
      <Sample name="AnniversarySheet">
        <PrimaryButton variant="light" onPress={() => openDay(null)}>
          기념일 추가
        </PrimaryButton>
        <PrimaryButton variant="light" onPress={() => openDay(day)}>{`${day.date} · ${day.label}`}</PrimaryButton>
        <AnniversarySheet
          visible={isDayOpen}
          initial={edited}
          onClose={() => setDayOpen(false)}
          onSubmit={setDay}
          minimumDate={new Date(1920, 0, 1)}
        />
      </Sample>
    </>
  )
}
