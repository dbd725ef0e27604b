import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { Main } from '../../core/start/main';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import { PlatformManager } from './platform-manager';

/** Whether the way in which the game was opened has been reported. Only the first entry into the game reports it. */
let isLaunchReported = false;

/** Functions that only the Alipay host has. */
export class AlipayManager {
  static init(): void {
    if (!AlipayManager.isShowSheShouFufang()) return;
    if (!isLaunchReported) reportVisit(PlatformManager.host.launchOptions());
    isLaunchReported = true;
    EventProxy.create(Main.instance!.node).addEvent(
      EventType.GAME_ENTER_BG_CHANGE,
      (isInBackground, launchOptions = {}) => {
        if (!isInBackground) reportVisit(launchOptions);
      },
    );
  }

  /** Sends the game server what the player has done in the host's club for the game. */
  static getGameClubData(): void {
    PlatformManager.host.clubData?.().then(
      ({ encryptedData }) => sendRequest(unboundSender, MsgId.C2S_825, { str: encryptedData }, requestGifts),
      (error) => MyLog.log('failed to load the club data:', error),
    );
  }

  /** Whether the host has gifts for opening the game from its home page, and for coming back. */
  static isShowSheShouFufang(): boolean {
    const { id, isPc } = PlatformManager.host;
    return id === 'alipay' && !isPc?.();
  }
}

function reportVisit(launchOptions: { launch_from?: string }): void {
  if (launchOptions.launch_from === 'homepage') sendRequest(unboundSender, MsgId.C2S_826, {}, requestGifts);
}

const requestGifts = (): void => NetClient.sendMsg(MsgId.C2S_824);
