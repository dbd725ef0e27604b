import { installDebugTools } from '../engine/inspector';
import { setSceneLoader } from '../engine/scenes';
import { isNativeBuild } from '../login/hosts/hosts';
import { imitateHost } from '../login/hosts/imitations';
import { startProgram } from '../login/hot-update/installed-program';
import { enterGameDirectly } from './enter-game-directly';

/**
 * Sets up what only developers use: access to the game for tests and the console, imitated host apps, and a quick way
 * into the game.
 */
export async function prepareDevelopment(): Promise<void> {
  const address = new URLSearchParams(location.search);
  installDebugTools();
  setSceneLoader('main', async () => {
    await import('./features');
    // Benchmarks measure the start as players see it, without the tools.
    if (import.meta.env.MODE === 'bench') return;
    // The tools need all features, so they are loaded with them.
    installDebugTools((await import('./tools')).debugTools);
  });
  imitateHost(address);
  enterGameDirectly(address);
  if (isNativeBuild()) await startProgram();
}
