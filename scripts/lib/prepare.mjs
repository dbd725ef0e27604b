import { provideChromium } from './chromium.mjs';
import { installPackages } from './packages.mjs';

/**
 * Prepares a script that plays the game in a browser: installs packages and Chromium, and allows imports of TypeScript.
 */
export async function prepare() {
  installPackages();
  await import('./protocol.mjs');
  await provideChromium().catch(({ message }) => {
    console.error(message);
    process.exit(1);
  });
  await import('tsx');
}
