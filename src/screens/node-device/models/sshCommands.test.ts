import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { UPDATE_SCRIPT } from 'devnet/src/devices/updateScript'
import { SSHCommandUpdateNode } from './sshCommands'

/** Runs the line in a shell whose tmux types at once, whose download is `script` and whose interpreter only tells. */
const runOnDevice = (line: string, script: string): string => {
  const cwd = mkdtempSync(`${tmpdir()}/device-`)
  const tools = `tmux() { [ "$1" = split-window ] || eval "$4"; }; wget() { printf %s "$SCRIPT" > "$3"; }; python() { echo "ran $*"; }`
  try {
    const env = { ...process.env, SCRIPT: script }
    return String(execFileSync('sh', ['-c', `${tools}; ${line}; true`], { cwd, env, stdio: 'pipe' }))
  } finally {
    rmSync(cwd, { recursive: true })
  }
}

test('the device runs the expected script and no other', () => {
  const line = SSHCommandUpdateNode('ab.c=', 'd/e+f')
  expect(runOnDevice(line, UPDATE_SCRIPT)).toMatch(
    /ran lan_setup.py -u 25484 -t ab.c= -r d\/e\+f -l \S+check-lan-setup/,
  )
  expect(runOnDevice(line, 'something else')).not.toContain('ran')
})

test.each(['', "a'b", 'a;reboot', '$(reboot)', 'a b', 'a\n'])('the token %j makes no command', token => {
  expect(() => SSHCommandUpdateNode(token, 'fine')).toThrow('access token')
  expect(() => SSHCommandUpdateNode('fine', token)).toThrow('refresh token')
})
