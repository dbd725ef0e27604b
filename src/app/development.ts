import { prepareScene } from '../engine/scenes';
import { installSpy } from '../engine/spy';
import { isNativeBuild } from '../login/hosts/hosts';
import { imitateHost } from '../login/hosts/imitations';
import { startProgram } from '../login/hot-update/installed-program';
import { walkIn } from './walk-in';

/** What only developers see: the game's inside for tests, other hosts, and a short way to what they build. */
export async function prepare(): Promise<void> {
  const address = new URLSearchParams(location.search);
  installSpy();
  prepareScene('main', async () => {
    await import('./features');
    // Whoever measures the start waits for nothing that players don't get.
    if (import.meta.env.MODE === 'bench') return;
    // They need every feature, and so come as late as those.
    installSpy((await import('./tools')).tools);
  });
  imitateHost(address);
  walkIn(address);
  if (isNativeBuild()) await startProgram();
}
