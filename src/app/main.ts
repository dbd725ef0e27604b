import { LoaderManager } from '../core/content/loader-manager';
import { fetchAhead } from '../core/tables/loading';
import { startGame } from '../engine/game';
import { report } from '../engine/report';
import { loadScene, preloadScene, prepareScene } from '../engine/scenes';
import { isNativeBuild } from '../login/hosts/hosts';
import { PlatformManager } from '../login/platform/platform-manager';
import { openKit } from '../ui/kit/start';
import { showSurroundings } from './surroundings';

/** The page's own words, for when the game has none. */
declare const showTrouble: () => void;

/** The game is made for an upright screen: a wide one shows it in its middle. */
const PLACE = 'position:relative;height:100%;max-width:75vh;margin:auto';

// What leads into the game comes with the page, all other rooms while the player chooses a server.
import.meta.glob('../{core,ui,net,login}/feature.ts', { eager: true });
prepareScene('main', () => import('./features'));

async function main(): Promise<void> {
  if (import.meta.env.MODE !== 'production') await (await import('./development')).prepare();
  if (!isNativeBuild()) {
    PlatformManager.init();
    LoaderManager.init();
    void fetchAhead();
  }
  const host = document.createElement('main');
  host.style.cssText = PLACE;
  document.body.append(host);
  showSurroundings();
  await startGame(host);
  await openKit();
  await loadScene(isNativeBuild() ? 'native-login' : 'preloading');
  document.getElementById('trouble')?.remove();
  // While the player reads.
  preloadScene('main');
}

main().catch((error) => {
  report('start', error);
  showTrouble();
});
