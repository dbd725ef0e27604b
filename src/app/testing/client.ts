import '../features';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { stage } from '../../engine/game';
import { gameState } from '../../engine/game-state';
import { builtIn } from '../../engine/pictures/image';
import { richPictures } from '../../engine/rich-text/pictures';
import { loadScene } from '../../engine/scenes';
import { spy } from '../../engine/spy';
import { tap, wait } from '../../engine/testing/finger';
import { pass, playBy, player, until } from '../../engine/testing/player';
import { PlatformManager } from '../../login/platform/platform-manager';
import { NetClient } from '../../net/net-client';
import { frameTexture } from '../../ui/kit/frames';
import { tools } from '../tools';
import { walkIn } from '../walk-in';
import { survey } from './survey';
import { touchables } from './touchables';
import { findUnlistedAttributes } from './unlisted-attributes';
import { clear, findHiddenWays } from './ways';

/** Starts the whole game as `main.ts` does, but without a page: nothing is drawn, and its time passes by that clock. */
export async function startClient(address: URLSearchParams, clock: () => Promise<number>) {
  MyLog.isStopped = true;
  builtIn.find = richPictures.find = frameTexture;
  playBy(clock);
  walkIn(address);
  const accountId = address.get('account');
  await loadScene('preloading', () => {
    // There is no page of his own whose address could name him.
    if (accountId) PlatformManager.host.login = async () => ({ ok: true, accountId });
  });
  return {
    ...player,
    ...spy,
    ...tools,
    until,
    /** Its state, of which only what is asked for is found out: for whoever looks at every frame, and keeps nothing of it. */
    glance: () =>
      Object.defineProperties(
        {},
        Object.fromEntries([...gameState].map(([field, answer]) => [field, { enumerable: true, get: answer }])),
      ),
    ...survey,
    ...touchables,
    clear,
    findHiddenWays,
    findUnlistedAttributes,
    /** Touches a place of the stage. */
    touch: (place: { x: number; y: number }) => tap(place.x, place.y),
    send: NetClient.sendMsg,
    /** The phone lies in his pocket, and has no network there. */
    async away(seconds: number): Promise<void> {
      const { connect } = NetClient;
      const pocket = (isThere: boolean) => {
        GlobalConfig.isInBackground = isThere;
        EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, isThere);
      };
      pocket(true);
      NetClient.connect = async () => false;
      tools.order('kick');
      await pass(seconds);
      NetClient.connect = connect;
      pocket(false);
    },
    step: (seconds: number) => wait(seconds, seconds),
    /** Another page lies in front of the game, or no longer. */
    hide: (isHidden: boolean) => Object.assign(GlobalConfig, { isInBackground: isHidden }),
    close(): void {
      NetClient.destroyInstance();
      // Else the whole client stays in memory.
      for (const node of [...stage.nodes]) node.destroy();
    },
  };
}
