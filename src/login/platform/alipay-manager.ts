import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { Main } from '../../core/start/main';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { PlatformManager } from './platform-manager';

/** How the program was opened counts once, however often the player enters the game. */
let isStartCounted = false;

/** What only the Alipay host has. */
export class AlipayManager {
  static init(): void {
    if (!AlipayManager.isShowSheShouFufang()) return;
    if (!isStartCounted) countVisit(PlatformManager.host.launchOptions());
    isStartCounted = true;
    EventProxy.create(Main.instance!.node).addEvent(
      EventType.GAME_ENTER_BG_CHANGE,
      (isInBackground, launchOptions = {}) => {
        if (!isInBackground) countVisit(launchOptions);
      },
    );
  }

  /** Lets the game server know what the player has done in the host's club for the game. */
  static getGameClubData(): void {
    PlatformManager.host.clubData?.().then(
      ({ encryptedData }) => ask(anybody, MsgId.C2S_825, { str: encryptedData }, askAgain),
      (error) => MyLog.log('no club data:', error),
    );
  }

  /** Whether there are gifts for coming from the host's home page, and for coming again. */
  static isShowSheShouFufang(): boolean {
    const { id, isPc } = PlatformManager.host;
    return id === 'alipay' && !isPc?.();
  }
}

function countVisit(launchOptions: { launch_from?: string }): void {
  if (launchOptions.launch_from === 'homepage') ask(anybody, MsgId.C2S_826, {}, askAgain);
}

const askAgain = (): void => NetClient.sendMsg(MsgId.C2S_824);
