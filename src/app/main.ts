import './features';
import { startGame } from '../engine/game';
import { loadScene } from '../engine/scenes';
import { isNativeBuild } from '../login/hosts/hosts';
import { openKit } from '../ui/kit/start';

/** The game is made for an upright screen: a wide one shows it in its middle. */
const PLACE = 'position:relative;height:100%;max-width:75vh;margin:auto';

async function main(): Promise<void> {
  if (import.meta.env.DEV) await (await import('./development')).prepare();
  const host = document.createElement('main');
  host.style.cssText = PLACE;
  document.body.append(host);
  await startGame(host);
  await openKit();
  await loadScene(isNativeBuild() ? 'native-login' : 'preloading');
}

void main();
