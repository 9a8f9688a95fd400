/*
 * Maps every style that can be asked for to the words that describe it. An entry always offers
 * several styles to choose from, and may add voices, a trait that marks the genre, and guidance
 * for rapped lyrics. One genre also has named variants, and the Christmas event has directions for
 * the course of the song, from its intro to its outro. The sound is described in English, while
 * the guidance for the words, tone and lyric, is in Korean. Only a type is imported, so the table
 * needs nothing from the genre list when it runs.
 */
import type { MusicStyleName } from './musicGenres'

// What a song generator is told for each genre and event. The app sends only keys and never loads this table.

type Variant = { style: string; tone: string; sig: string; vocals: string[]; palette: string[] }

/**
 * Only the styles are required, and many entries, such as ballad and waltz, have nothing else, so
 * whoever builds a prompt must cope with every other field being absent. Voices and sig come as a
 * pair in this table: an entry has both or neither. A tone is given just to the genres that are
 * rapped. The seven fields added at the end are filled for christmas alone. Mind the palette: here
 * it is one sentence, but in a variant it is a list of instruments.
 */
type MusicPrompt = {
  /** Instruments and mood, then the tempo. */
  styles: string[]
  /**
   * Alternatives, like the styles, but the two lists are not matched by place: soul has three
   * styles and two voices, which makes six pairs, and christmas has six and three, which makes
   * eighteen. So a voice has to suit every style of its entry, and the sig as well. Rap shows
   * this: its sig says that nothing is sung, and its voices are two rappers and a spoken-word
   * baritone. Where the field is absent, the entry names no singer.
   */
  vocals?: string[]
  /** What makes the genre recognisable. */
  sig?: string
  /** How rapped lyrics are to be phrased. */
  tone?: string
  /**
   * Only oldschool has these. A variant must fill all five of its fields, and it has one style
   * where the entry has a list. Its three variants follow the three styles of the entry in order,
   * with tempos that are close but not equal: the block party runs at 104-114 BPM as a style and
   * at 106-114 as the party variant. The names are plain strings that the compiler does not check,
   * so a misspelt one finds undefined, although the type promises a variant.
   */
  variants?: Record<string, Variant>
} & Partial<Record<'lead' | 'palette' | 'melody' | 'dynamics' | 'intro' | 'outro' | 'lyric', string>>

/**
 * The record must be complete: a genre or event added to the lists fails to compile until it has
 * an entry here, and so does an entry whose key is in neither list. The automatic genre has none,
 * so it must be turned into a real one before the lookup. Each style ends with its tempo as a
 * range. For trap that counts the fast pulse: at 140 BPM its half-time beat feels like 70. The
 * christmas entry asks for a new tune and bars the words of existing carols, so keep those two
 * together when editing it.
 */
export const MUSIC_PROMPTS: Record<MusicStyleName, MusicPrompt> = {
  ballad: {
    styles: [
      'Korean piano ballad, strings that swell into the last chorus, tender and longing, 66-76 BPM',
      'Late-night ballad, felt piano and a single cello, close and confessional, 60-70 BPM',
      'Band ballad, clean guitar arpeggios and drums that enter in the second verse, grateful, 72-82 BPM',
    ],
  },
  acoustic: {
    styles: [
      'Fingerpicked steel-string guitar in a small room, warm and unhurried, 78-90 BPM',
      'Strummed guitar with cajon and shaker, a sunny afternoon among friends, 96-108 BPM',
      'Nylon guitar, ukulele and a little glockenspiel, gentle as a lullaby, 70-82 BPM',
    ],
  },
  indie: {
    styles: [
      'Indie folk, jangly guitar and brushed drums, plain-spoken and wistful, 92-104 BPM',
      'Bedroom indie, chorus guitar over a soft drum machine, shy and dreamy, 84-98 BPM',
      'Indie band with melodica and a round bass, a stroll through the neighbourhood, 104-116 BPM',
    ],
  },
  pop: {
    styles: [
      'Bright pop, piano chords, handclaps and stacked harmonies, full of cheer, 108-120 BPM',
      'Mid-tempo pop, muted guitar and airy pads, sweet and fluttering, 94-106 BPM',
      'Anthemic pop, big toms and a chorus to sing along to, encouraging, 116-126 BPM',
    ],
  },
  electropop: {
    styles: [
      'Sparkling synth arpeggios over a four-on-the-floor kick, giddy, 118-126 BPM',
      'Retro synth-pop, analogue bass and a gated snare, bittersweet, 108-118 BPM',
      'Soft electronica, plucked synths and chopped vocal pads, weightless, 96-108 BPM',
    ],
  },
  citypop: {
    styles: [
      'City pop, electric piano, slap bass and brass stabs, a drive along the river at night, 104-114 BPM',
      'Mellow city pop, cutting guitar and a saxophone solo, the end of a summer, 92-102 BPM',
    ],
  },
  rnb: {
    styles: [
      'Slow R&B, Rhodes chords, deep bass and finger snaps, intimate, 64-76 BPM',
      'Contemporary R&B, guitar licks over a swung beat, easy and affectionate, 84-96 BPM',
    ],
  },
  soul: {
    styles: [
      'Southern soul in six-eight, Hammond organ and horns, pleading, 56-66 BPM',
      'Sixties soul, tambourine, melodic bass and backing singers, joyful, 108-120 BPM',
      'Neo-soul, lush ninth chords and drums behind the beat, glowing, 78-90 BPM',
    ],
    vocals: ['a raspy male voice that breaks at the top of a phrase', 'a rich female alto with free ad-libs'],
    sig: 'Horns and backing singers answer each line of a lead voice that holds nothing back.',
  },
  jazz: {
    styles: [
      'Jazz ballad for piano trio, brushes and upright bass, candlelit, 58-70 BPM',
      'Medium swing, walking bass and muted trumpet, witty and fond, 116-132 BPM',
      'Cool jazz, vibraphone and hollow-body guitar, a quiet street after rain, 90-104 BPM',
    ],
  },
  bossa: {
    styles: [
      'Bossa nova, nylon guitar, rim clicks and flute, a breeze off the sea, 112-126 BPM',
      'Slow bossa, piano and soft shaker, a drowsy Sunday morning, 92-104 BPM',
    ],
  },
  lofi: {
    styles: [
      'Lo-fi pop, a wobbly tape piano and vinyl crackle, cosy, 68-78 BPM',
      'Lo-fi guitar loop with muffled drums and rain at the window, nostalgic, 74-84 BPM',
    ],
  },
  hiphop: {
    styles: [
      'Boom bap, a chopped soul sample and a hard snare, proud and sincere, 88-96 BPM',
      'Piano hip-hop with strings and a heavy kick, looking back on hard years, 82-90 BPM',
      'Upbeat hip-hop, horn loop and claps, cheering someone on, 96-104 BPM',
    ],
    vocals: [
      'a deep, steady male rapper',
      'a confident female rapper with crisp consonants',
      'a male rapper in the verses and a female singer on the hook',
    ],
    sig: 'Rapped verses ride a looped sample, and a short hook returns between them.',
    tone: '말하듯 이어 가되 마디 끝마다 운을 맞추고, 편지에 나온 일을 그대로 들려준다',
  },
  oldschool: {
    styles: [
      'Block-party rap, a funk break, cowbell and crowd shouts, playful, 104-114 BPM',
      'Golden-age hip-hop, dusty drums and turntable scratches, swaggering, 92-100 BPM',
      'Early electro rap, drum machine and vocoder, bouncy, 116-126 BPM',
    ],
    vocals: ['a booming MC who leans on each rhyme', 'two MCs who finish the lines of each other'],
    sig: 'Simple couplets land squarely on the beat over a break and scratches.',
    tone: '두 줄씩 또박또박 운을 맞추고, 따라 외치기 쉬운 짧은 말을 섞는다',
    variants: {
      party: {
        style: 'Disco-funk party rap with a live band and a cheering room, 106-114 BPM',
        tone: '받는 사람을 잔치의 주인공으로 불러내고, 주고받는 구호를 넣는다',
        sig: 'The MC calls and the whole room answers.',
        vocals: ['a grinning master of ceremonies', 'a lively female MC with a crowd behind her'],
        palette: ['octave disco bass', 'scratchy rhythm guitar', 'cowbell and congas', 'group handclaps'],
      },
      goldenage: {
        style: 'Sample-built street rap with a cracking snare and a scratched hook, 90-98 BPM',
        tone: '함께한 날을 이야기처럼 차례로 풀고, 줄 가운데에도 운을 숨긴다',
        sig: 'A DJ scratches the hook where another song would sing it.',
        vocals: ['a smooth, low storyteller', 'a nimble rapper with a nasal edge'],
        palette: ['dusty drum break', 'filtered bass line', 'one-bar horn sample', 'turntable cuts'],
      },
      electro: {
        style: 'Breakdance electro with a syncopated drum machine and robot voices, 118-128 BPM',
        tone: '낱말을 짧게 끊어 박자에 얹고, 같은 말을 신호처럼 되풀이한다',
        sig: 'A vocoder repeats the title over a stiff machine beat.',
        vocals: ['a clipped, chanting MC', 'a vocoder voice doubled by a dry one'],
        palette: ['booming machine kick', 'laser zaps', 'square-wave bass', 'orchestra hits'],
      },
    },
  },
  jazzhop: {
    styles: [
      'Jazz rap, upright bass loop and muted trumpet, relaxed over coffee, 86-94 BPM',
      'Flowing piano sample with crisp drums and soprano saxophone, reflective, 88-96 BPM',
      'Rhodes and jazz guitar over swung drums, a walk home at dusk, 80-88 BPM',
    ],
    vocals: [
      'a mellow male rapper who talks more than he raps',
      'a calm, low female rapper',
      'a soft rapper with a hummed hook',
    ],
    sig: 'Extended jazz chords loop under an unhurried flow.',
    tone: '힘을 빼고 수필처럼 풀어 가며, 계절과 거리의 풍경을 곁들인다',
  },
  lofihop: {
    styles: [
      'Lo-fi beat, detuned keys and tape hiss, awake at two in the morning, 70-78 BPM',
      'Sleepy guitar sample with a soft kick and distant rain, missing someone, 74-82 BPM',
      'Music box and warm sub bass under lazy drums, childhood afternoons, 78-86 BPM',
    ],
    vocals: ['a half-whispering male rapper close to the microphone', 'a drowsy female voice between speech and song'],
    sig: 'Everything sounds as if it came from a worn cassette.',
    tone: '혼잣말하듯 낮게 읊조리고, 줄 사이에 쉴 자리를 넉넉히 둔다',
  },
  melodicrap: {
    styles: [
      'Melodic rap, a sad electric guitar loop and long bass notes, honest, 76-86 BPM',
      'Sung rap over bright piano and light hi-hats, hopeful, 88-98 BPM',
      'Ambient pads and bell tones with sparse drums, an apology, 68-78 BPM',
    ],
    vocals: [
      'a young male voice with gentle pitch correction',
      'an airy female voice that slides from rap into melody',
    ],
    sig: 'The verses are as tuneful as the hook.',
    tone: '가락을 붙이기 좋게 줄 끝을 모음으로 열어 두고, 속마음을 돌리지 않고 말한다',
  },
  trap: {
    styles: [
      'Trap, sliding sub bass, rolling hi-hats and dark bells, resolute, 136-148 BPM',
      'Airy trap with a flute loop and sharp claps, celebrating, 144-156 BPM',
    ],
    vocals: [
      'a low male rapper in triplets',
      'a sharp female rapper with short ad-libs',
      'a hoarse rapper who shouts the hook',
    ],
    sig: 'Stuttering hi-hats run over a half-time beat and a booming bass.',
    tone: '세 글자씩 끊어 치고 줄 끝에 추임새를 붙이되, 거친 말은 쓰지 않는다',
  },
  acoustichop: {
    styles: [
      'Acoustic guitar riff with cajon and snaps, chatting on a rooftop, 86-96 BPM',
      'Ukulele and beatbox, teasing and light, 96-106 BPM',
      'Upright piano and live drums with brushes, thanking the family, 78-88 BPM',
    ],
    vocals: ['a friendly male rapper who sings his own hook', 'a boy-and-girl duo trading rap and melody'],
    sig: 'Rap is backed only by instruments that a few friends could carry.',
    tone: '마주 앉아 이야기하듯 쉬운 말로 쓰고, 소소한 일상을 운에 싣는다',
  },
  rap: {
    styles: [
      'Bare drums and bass that leave all the room to the words, direct, 88-96 BPM',
      'Cinematic strings and marching drums under one long verse, determined, 80-90 BPM',
      'Funky bass riff with tight drums and quick verses, spirited, 100-110 BPM',
    ],
    vocals: [
      'a forceful male rapper with clear diction',
      'a fast, precise female rapper',
      'a grave, spoken-word baritone',
    ],
    sig: 'Nothing is sung: rhythm and rhyme carry the whole song.',
    tone: '후렴까지 노래 없이 랩으로 쓰고, 두세 음절씩 맞물리는 운을 촘촘히 놓는다',
  },
  rock: {
    styles: [
      'Driving rock, overdriven guitars and crashing cymbals, running towards someone, 132-148 BPM',
      'Rock ballad, quiet verses and a soaring guitar solo, devoted, 70-80 BPM',
      'Modern rock, ringing delay guitar and pounding toms, wide and hopeful, 116-128 BPM',
    ],
    vocals: ['a gritty male tenor', 'a powerful female belter', 'a clear lead with the band shouting the chorus'],
    sig: 'A guitar riff opens the song, and the full band hits the chorus.',
  },
  poprock: {
    styles: [
      'Pop rock, crunchy power chords and a catchy lead line, blue skies, 124-138 BPM',
      'Piano-led pop rock with acoustic strumming, the last day of school, 104-118 BPM',
    ],
    vocals: ['a bright, boyish tenor', 'a fresh female voice with high harmonies'],
    sig: 'A live band plays a chorus that can be sung after one hearing.',
  },
  blues: {
    styles: [
      'Slow twelve-bar blues, a crying electric guitar and organ, lonesome, 54-66 BPM',
      'Blues shuffle, harmonica and barroom piano, laughing off trouble, 100-116 BPM',
      'Porch blues, slide guitar and a tapping foot, weathered, 72-84 BPM',
    ],
    vocals: ['a gravelly older male voice', 'a smoky female voice that bends its notes'],
    sig: 'A line is sung twice and answered, and the guitar speaks in the gaps.',
  },
  gospel: {
    styles: [
      'Gospel ballad, piano, organ and a choir that rises with each chorus, comforting, 64-76 BPM',
      'Up-tempo gospel, handclaps, tambourine and call and response, jubilant, 112-128 BPM',
    ],
  },
  waltz: {
    styles: [
      'Waltz for accordion, violin and pizzicato bass, a merry-go-round, 138-156 BPM',
      'Slow waltz, piano and celesta, an old couple dancing in the kitchen, 84-96 BPM',
    ],
  },
  trot: {
    styles: [
      'Classic trot, a two-beat bass, accordion and saxophone, hearty, 112-124 BPM',
      'Semi-trot, brass section and lively guitar fills, cheeky and loving, 124-134 BPM',
      'Old-time trot in a minor pentatonic key, tremolo guitar, homesick, 92-104 BPM',
    ],
    vocals: [
      'a seasoned male singer with wide vibrato',
      'a bright, nasal female singer',
      'a young tenor with nimble turns',
    ],
    sig: 'The voice breaks and curls at the end of each phrase over a bouncing two-beat.',
  },
  trotballad: {
    styles: [
      'Trot ballad, piano, strings and a weeping saxophone, thinking of mother, 64-74 BPM',
      'Slow trot with haegeum and nylon guitar, the years gone by, 70-80 BPM',
    ],
    vocals: [
      'a warm baritone who almost speaks the verse',
      'a husky, sorrowful female singer',
      'a pure tenor with a long vibrato',
    ],
    sig: 'A restrained verse opens into long, trembling notes.',
  },
  trotdance: {
    styles: [
      'Dance trot, a pumping kick, synth brass and whistles, a village feast, 132-142 BPM',
      'Highway-medley disco trot, electronic organ and tom fills, unstoppable, 144-156 BPM',
    ],
    vocals: ['a showman who shouts between his lines', 'a sassy female singer with a chanting chorus'],
    sig: 'One catchphrase comes back until everybody shouts along.',
  },
  classical: {
    styles: [
      'Art song for voice and grand piano, noble and still, 60-72 BPM',
      'String quartet with harp and oboe, graceful as a spring garden, 76-92 BPM',
    ],
  },
  christmas: {
    styles: [
      'Christmas pop, sleigh bells, shuffling piano and chimes, excited, 136-150 BPM',
      'Fireside carol, jazz trio and celesta, snug, 72-84 BPM',
      'Big-band holiday swing, bright brass and jingles, festive, 124-140 BPM',
      'Orchestral winter ballad, harp, strings and tubular bells, the first snow, 66-78 BPM',
      'Acoustic carol, guitar, glockenspiel and handclaps, the family at home, 100-112 BPM',
      'Holiday doo-wop in twelve-eight, baritone saxophone and bells, sweet, 76-88 BPM',
    ],
    vocals: ['a sparkling female pop voice', 'a velvety male crooner', 'a duet with a small choir of children'],
    sig: 'Sleigh bells keep time from the first bar to the last.',
    lead: 'It must be heard as a Christmas carol within three seconds.',
    palette: 'Bells, celesta and warm strings shine above a soft rhythm section.',
    melody: 'The tune is new, in a major key, and moves by steps that a child could follow.',
    dynamics: 'The verses stay close and quiet, and each chorus gathers more voices.',
    intro: 'Sleigh bells begin alone, and chimes hint at the chorus.',
    outro: 'The band falls away and leaves one bell ringing.',
    lyric:
      '후렴은 크리스마스라는 말과 겨울 풍경으로 짓고 짧은 한 줄을 되풀이한다. 절은 편지의 내용을 중심에 둔다. 이미 있는 캐롤의 가사나 종교적인 표현은 쓰지 않는다',
  },
}
