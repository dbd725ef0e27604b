import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';

const START_TIMEOUT_MS = 600_000;

export interface Sandbox {
  url: string;
  stop(): void;
}

/**
 * Starts a new sandbox on a free port. `client` is the folder with the build of the game; without it the sandbox serves
 * the game from its source.
 */
export async function startSandbox(client = ''): Promise<Sandbox> {
  const port = await freePort();
  const server = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], {
    env: { ...process.env, PORT: String(port), TESTING: 'yes', OFFERS: 'none', CLIENT: client },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const stop = () => server.kill();
  process.once('exit', stop);

  const url = `http://localhost:${port}`;
  const end = Date.now() + START_TIMEOUT_MS;
  while (!(await isReachable(url))) {
    if (server.exitCode !== null) throw new Error('The sandbox did not start.');
    if (Date.now() > end) throw new Error(`The sandbox did not answer at ${url}.`);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  return { url, stop };
}

export const isReachable = (url: string): Promise<boolean> =>
  fetch(url).then(
    () => true,
    () => false,
  );

async function freePort(): Promise<number> {
  const probe = createServer().listen(0);
  await once(probe, 'listening');
  const address = probe.address();
  probe.close();
  if (!address || typeof address === 'string') throw new Error('No free port.');
  return address.port;
}
