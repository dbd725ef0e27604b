import '../features';
import { MyLog } from '../../core/my-log';
import { builtIn } from '../../engine/pictures/image';
import { richPictures } from '../../engine/rich-text/pictures';
import { loadScene } from '../../engine/scenes';
import { spy } from '../../engine/spy';
import { tap, wait } from '../../engine/testing/finger';
import { playBy, player, until } from '../../engine/testing/player';
import { PlatformManager } from '../../login/platform/platform-manager';
import { NetClient } from '../../net/net-client';
import { frameTexture } from '../../ui/kit/frames';
import { tools } from '../tools';
import { walkIn } from '../walk-in';

/** Starts the whole game as `main.ts` does, but without a page: nothing is drawn, and its time passes by that clock. */
export async function startClient(address: URLSearchParams, clock: () => Promise<number>) {
  MyLog.isStopped = true;
  builtIn.find = richPictures.find = frameTexture;
  playBy(clock);
  walkIn(address);
  await loadScene('preloading', () => {
    // There is no page of his own whose address could name him.
    PlatformManager.host.login = async () => ({ ok: true, accountId: address.get('account') ?? '' });
  });
  return {
    ...player,
    ...spy,
    ...tools,
    until,
    /** Touches a place of the stage. */
    touch: (place: { x: number; y: number }) => tap(place.x, place.y),
    step: (seconds: number) => wait(seconds, seconds),
    close: () => NetClient.destroyInstance(),
  };
}
