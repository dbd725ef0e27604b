import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { PlatformManager } from '../../login/platform/platform-manager';
import { anybody, ask } from '../../net/ask';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { MsgManager } from '../../ui/messages/msg-manager';
import VipManager, { VipIds } from './vip-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** How often films were watched today has changed. */
    AD_PLAY_UPDATE: [];
  }
}

const PREFIX = 'GGFL';
/** Some are known by another name, too. */
const names: Readonly<Record<string, string>> = { fuwen: `${PREFIX}10021` };

/** For a day that was missed. */
export const LATE_SIGN = `${PREFIX}10017`;

/** Films that are watched for a reward. */
export class AdManager extends Singleton {
  private readonly views = new Map<string, number>();
  /** Watched while the line was broken: the server hears of them later. */
  private readonly untold: (() => void)[] = [];

  override _init(): void {
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      for (const tell of this.untold.splice(0)) tell();
    });
  }

  /** Calls back once it was watched to its end, and the server knows it. Whoever has the privilege needs to watch none. */
  showAd<Param = undefined>(advertId: string, done: (advertId: string, param?: Param) => void, param?: Param): void {
    const tell = () => {
      const it = Number((names[advertId] ?? advertId).slice(PREFIX.length));
      ask(
        anybody,
        MsgId.C2S_496,
        { it },
        () => {
          this.requestAdData();
          done(advertId, param);
        },
        undefined,
        () => this.untold.push(tell),
      );
    };
    const { video } = PlatformManager.host;
    if (VipManager.getInstance().isActive(VipIds.BaiyinVIP)) tell();
    else if (video) video(advertId, (isWatched) => isWatched && tell());
    else MsgManager.showText('No video ad available. Try again later');
  }

  /** How often it was watched today. */
  getShowAdNum(advertId: string): number {
    return this.views.get(advertId) ?? 0;
  }

  requestAdData(): void {
    look(this, MsgId.C2S_811);
  }

  /** All that were watched today. */
  hear(list: readonly (readonly [advertId: string, views: number])[]): void {
    this.views.clear();
    for (const [id, views] of list) this.views.set(id, views);
    EventCenter.instance.emit(EventType.AD_PLAY_UPDATE);
  }

  /** Of its number. */
  static idOf(advert: number): string {
    return `${PREFIX}${advert}`;
  }
}
