import { LoaderManager } from '../core/content/loader-manager';
import { prefetchArchive } from '../core/tables/loading';
import { drawing } from '../engine/drawing';
import { startGame } from '../engine/game';
import { tryWorker } from '../engine/pictures/decode';
import { report } from '../engine/report';
import { loadScene, preloadScene, prepareScene } from '../engine/scenes';
import { isNativeBuild } from '../login/hosts/hosts';
import { PlatformManager } from '../login/platform/platform-manager';
import { openKit } from '../ui/kit/start';
import { watchPicture } from './lost-picture';
import { showSurroundings } from './surroundings';

/** The page's own words, for when the game has none. */
declare const showTrouble: () => void;
/** Made by the page while the code was on its way, unless its picture is lost already. */
declare const canvas: HTMLCanvasElement | undefined;

/** Milliseconds after the first frame in which what the page has asked for has its turn. */
const ANSWERS = 50;
/** The game is made for an upright screen: a wide one shows it in its middle. */
const PLACE = 'position:relative;height:100%;max-width:75vh;margin:auto';

// What leads into the game comes with the page, all other rooms while the player chooses a server.
import.meta.glob('../{core,ui,net,login}/feature.ts', { eager: true });
// After an update the server no longer has what this page hasn't fetched: figures come with the rest.
prepareScene('main', () => Promise.all([import('./features'), import('../engine/skeleton/runtime')]));

async function main(): Promise<void> {
  if (import.meta.env.MODE !== 'production') await (await import('./development')).prepare();
  if (!isNativeBuild()) {
    PlatformManager.init();
    LoaderManager.init();
    void prefetchArchive();
  }
  const host = document.createElement('main');
  host.style.cssText = PLACE;
  document.body.append(host);
  showSurroundings();
  await startGame(host, canvas);
  await openKit();
  await loadScene(isNativeBuild() ? 'native-login' : 'preloading');
  // The first frame takes the place of the page's own words.
  const start = document.getElementById('start')!;
  drawing.once('after', () => start.remove());
  watchPicture(start);
  // While the player reads.
  requestAnimationFrame(() =>
    setTimeout(() => {
      preloadScene('main');
      void tryWorker();
    }, ANSWERS),
  );
}

main().catch((error) => {
  report('start', error);
  showTrouble();
});
