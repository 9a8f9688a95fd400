/*
 * Runs the real linter once over a throwaway file of short function bodies and checks that exactly
 * the bodies in the first list are reported. Each body stands on a line of its own, so a reported
 * line number leads back to it.
 */
import { spawnSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const REFUSED = [
  'return y.toSorted()',
  'return useWindowDimensions().height',
  "return Dimensions.get('window').height",
  'function Today() { return f(timeNow()) }',
  'function useAge() { const now = new Date(); return () => f(now) }',
  'return useMemo(() => { const now = Date.now(); return f(x, now) }, [x])',
  'return <View aria-label={x} />',
  'return <View accessible role="alert" />',
  'return <ScrollView aria-label={x} />',
  'return <Pressable aria-pressed={x} />',
  'return <Pressable aria-busy={x} />',
]
const ALLOWED = [
  "return Dimensions.get('screen').height",
  'function Today() { const [openedAt] = useState(() => timeNow()); return () => f(openedAt, Date.now()) }',
  'function ageOf() { return f(timeNow()) }',
  'return <View collapsable={false} aria-label={x} />',
  'return <View accessible role="alert" aria-live="assertive" />',
  'return <Text role="alert" aria-label={x} />',
  'return <ScrollView accessibilityLabel={x}><Pressable aria-busy={y} aria-label={x} /></ScrollView>',
]

test('the linter refuses what a phone would get wrong, and nothing near it', () => {
  const folder = mkdtempSync(join(tmpdir(), 'velu-rules-'))
  const bodies = [...REFUSED, ...ALLOWED]
  // The plugin's path is made absolute, from the working directory, because this config lies in
  // the temporary folder.
  writeFileSync(join(folder, 'biome.json'), JSON.stringify({ plugins: [resolve('phone.grit')] }))
  // A body may hold no line break, or those after it would be counted wrongly.
  writeFileSync(join(folder, 'code.tsx'), bodies.map(body => `async function _(c, x, y, f) { ${body} }`).join('\n'))
  const lint = [
    'biome',
    'lint',
    '--only=plugin',
    '--max-diagnostics=none',
    '--reporter=github',
    `--config-path=${folder}`,
  ]
  const { stdout } = spawnSync('npx', [...lint, folder], { encoding: 'utf8' })
  rmSync(folder, { recursive: true })
  const refused = [...stdout.matchAll(/title=plugin.*?,line=(\d+)/g)].map(([, line]) => bodies[Number(line) - 1])
  expect(refused).toEqual(REFUSED)
})
