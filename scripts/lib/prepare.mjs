import { provideChromium } from './chromium.mjs';
import { installPackages } from './packages.mjs';

/** Provides what plays the game in a browser: packages, Chromium, and imports of TypeScript from here on. */
export async function prepare() {
  installPackages();
  await import('./protocol.mjs');
  await provideChromium().catch(({ message }) => {
    console.error(message);
    process.exit(1);
  });
  await import('tsx');
}
