import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest, unboundSender } from '../../net/send-request';
import { MsgManager } from '../../ui/messages/msg-manager';
import VipManager, { VipIds } from './vip-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The number of video ads that the player has watched today has changed. */
    AD_PLAY_UPDATE: [];
  }
}

const AD_ID_PREFIX = 'GGFL';
/** Other names for some video ads, and their ids. */
const adIdsByName: Readonly<Record<string, string>> = { fuwen: `${AD_ID_PREFIX}10021` };

/** Id of the video ad with which the player signs in for a missed day. */
export const LATE_SIGN_AD = `${AD_ID_PREFIX}10017`;

/** Manages video ads that players watch for a reward. */
export class AdManager extends Singleton {
  private readonly views = new Map<string, number>();
  /** Reports of video ads that the player watched while offline. They are sent after the reconnect. */
  private readonly unsentReports: (() => void)[] = [];

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      for (const tell of this.unsentReports.splice(0)) tell();
    });
  }

  /**
   * Shows a video ad. Calls `done` when the player has watched it to the end and the server knows. Players with the
   * silver privilege get the reward without watching.
   */
  showAd<Param = undefined>(advertId: string, done: (advertId: string, param?: Param) => void, param?: Param): void {
    const tell = () => {
      const it = Number((adIdsByName[advertId] ?? advertId).slice(AD_ID_PREFIX.length));
      sendRequest(
        unboundSender,
        MsgId.C2S_496,
        { it },
        () => {
          this.requestAdData();
          done(advertId, param);
        },
        undefined,
        () => this.unsentReports.push(tell),
      );
    };
    const { video } = PlatformManager.host;
    if (VipManager.getInstance().isActive(VipIds.BaiyinVIP)) tell();
    else if (video) video(advertId, (isWatched) => isWatched && tell());
    else MsgManager.showText('No video ad available. Try again later');
  }

  /** Number of times that the player has watched the video ad today. */
  getShowAdNum(advertId: string): number {
    return this.views.get(advertId) ?? 0;
  }

  requestAdData(): void {
    queryServer(this, MsgId.C2S_811);
  }

  /** Handles how often each video ad was watched today. */
  handleAdViews(list: readonly (readonly [advertId: string, views: number])[]): void {
    this.views.clear();
    for (const [id, views] of list) this.views.set(id, views);
    EventCenter.instance.emit(EventType.AD_PLAY_UPDATE);
  }

  /** Full id of the video ad with this number. */
  static adId(advert: number): string {
    return `${AD_ID_PREFIX}${advert}`;
  }
}
