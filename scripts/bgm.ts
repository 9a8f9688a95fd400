// Computes the background tracks anew; needs ffmpeg: npx tsx scripts/bgm.ts
import { execFileSync } from 'node:child_process'
import { BGM_TRACKS } from '@/data/music/bgmTracks'
import { MUSIC_STYLES } from '@/server/studio/musicStyles'
import { tuneFor, wavFile } from '@/server/studio/tune'

const { acoustic, lofi, bossa, pop } = MUSIC_STYLES

/** The letters of each line choose the notes. */
const TUNES = {
  warm: tuneFor('난롯가에 둘러앉아 귤을 까먹던 저녁', acoustic),
  calm: tuneFor('물결 하나 없는 새벽의 호수', lofi),
  playful: tuneFor('골목을 내달리는 강아지와 비눗방울', bossa),
  hopeful: tuneFor('창을 열면 내일의 해가 떠오른다', pop),
}

for (const { id } of BGM_TRACKS) {
  const encode = ['-v', 'error', '-y', '-i', '-', '-b:a', '48k', '-bitexact', `server/media/bgm/${id}.mp3`]
  execFileSync('ffmpeg', encode, { input: wavFile(TUNES[id]) })
}
