import '../features';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { stage } from '../../engine/game';
import { gameState } from '../../engine/game-state';
import { gameInspector } from '../../engine/inspector';
import { builtInPictures } from '../../engine/pictures/image';
import { richPictures } from '../../engine/rich-text/pictures';
import { loadScene } from '../../engine/scenes';
import { runSeconds, tap } from '../../engine/testing/finger';
import { pass, player, setClock, waitUntil } from '../../engine/testing/player';
import { PlatformManager } from '../../login/platform/platform-manager';
import { NetClient } from '../../net/net-client';
import { frameTexture } from '../../ui/kit/frames';
import { enterGameDirectly } from '../enter-game-directly';
import { debugTools } from '../tools';
import { findBrokenLinks, returnToWorld } from './broken-links';
import { survey } from './survey';
import { touchables } from './touchables';
import { findUnlistedAttributes } from './unlisted-attributes';

/**
 * Starts the whole game like `main.ts`, but without a page: nothing is drawn, and `clock` decides how fast time passes.
 */
export async function startClient(address: URLSearchParams, clock: () => Promise<number>) {
  MyLog.isStopped = true;
  builtInPictures.find = richPictures.find = frameTexture;
  setClock(clock);
  enterGameDirectly(address);
  const accountId = address.get('account');
  await loadScene('preloading', () => {
    // This client has no page with the account in its URL.
    if (accountId) PlatformManager.host.login = async () => ({ ok: true, accountId });
  });
  return {
    ...player,
    ...gameInspector,
    ...debugTools,
    until: waitUntil,
    /** State of the game. Each value is only read when it is used, for tests that check the state in every frame. */
    glance: () =>
      Object.defineProperties(
        {},
        Object.fromEntries([...gameState].map(([field, answer]) => [field, { enumerable: true, get: answer }])),
      ),
    ...survey,
    ...touchables,
    clear: returnToWorld,
    findHiddenWays: findBrokenLinks,
    findUnlistedAttributes,
    /** Taps a point of the stage. */
    touch: (place: { x: number; y: number }) => tap(place.x, place.y),
    send: NetClient.sendMsg,
    /** Puts the game in the background and disconnects it for some seconds, like a phone in a pocket. */
    async away(seconds: number): Promise<void> {
      const { connect } = NetClient;
      const pocket = (isThere: boolean) => {
        GlobalConfig.isInBackground = isThere;
        EventCenter.instance.emit(EventType.GAME_ENTER_BG_CHANGE, isThere);
      };
      pocket(true);
      NetClient.connect = async () => false;
      debugTools.order('kick');
      await pass(seconds);
      NetClient.connect = connect;
      pocket(false);
    },
    step: (seconds: number) => runSeconds(seconds, seconds),
    /** Hides the game behind another page, or shows it again. */
    hide: (isHidden: boolean) => Object.assign(GlobalConfig, { isInBackground: isHidden }),
    close(): void {
      NetClient.destroyInstance();
      // Otherwise the whole client would stay in memory.
      for (const node of [...stage.nodes]) node.destroy();
    },
  };
}
