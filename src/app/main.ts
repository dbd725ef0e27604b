import { LoaderManager } from '../core/content/loader-manager';
import { prefetchArchive } from '../core/tables/loading';
import { drawEvents } from '../engine/drawing';
import { startGame } from '../engine/game';
import { testWorker } from '../engine/pictures/decode';
import { report } from '../engine/report';
import { loadScene, preloadScene, setSceneLoader } from '../engine/scenes';
import { isNativeBuild } from '../login/hosts/hosts';
import { PlatformManager } from '../login/platform/platform-manager';
import { loadFontsAndSkins } from '../ui/kit/load-fonts-and-skins';
import { showBackground } from './background';
import { watchContextLoss } from './context-loss';

/** Function of the page that shows an error, if the game can't start. */
declare const showTrouble: () => void;
/** Canvas that the page has created while the code was loading. `undefined` if its WebGL context is lost already. */
declare const canvas: HTMLCanvasElement | undefined;

/** Milliseconds after the first frame in which answers to earlier requests are handled before more is loaded. */
const PRELOAD_DELAY_MS = 50;
/** Style of the game's container. The game is made for portrait screens, and is centred on a wide one. */
const CONTAINER_STYLE = 'position:relative;height:100%;max-width:75vh;margin:auto';

// Modules that are needed before the game starts come with the page. The others are loaded while the player chooses a
// server.
import.meta.glob('../{core,ui,net,login}/feature.ts', { eager: true });
// The code for animated models is loaded with the other modules, because after an update the server no longer has files
// of this version.
setSceneLoader('main', () => Promise.all([import('./features'), import('../engine/skeleton/runtime')]));

async function main(): Promise<void> {
  if (import.meta.env.MODE !== 'production') await (await import('./development')).prepareDevelopment();
  if (!isNativeBuild()) {
    PlatformManager.init();
    LoaderManager.init();
    void prefetchArchive();
  }
  const host = document.createElement('main');
  host.style.cssText = CONTAINER_STYLE;
  document.body.append(host);
  showBackground();
  await startGame(host, canvas);
  await loadFontsAndSkins();
  await loadScene(isNativeBuild() ? 'native-login' : 'preloading');
  // The first frame replaces the start page.
  const start = document.getElementById('start')!;
  drawEvents.once('after', () => start.remove());
  watchContextLoss(start);
  // Loads the other modules while the player reads the login screen.
  requestAnimationFrame(() =>
    setTimeout(() => {
      preloadScene('main');
      void testWorker();
    }, PRELOAD_DELAY_MS),
  );
}

main().catch((error) => {
  report('start', error);
  showTrouble();
});
