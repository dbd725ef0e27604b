import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { Singleton } from '../../core/start/singleton';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { HostId } from '../hosts/host';
import { PlatformManager } from '../platform/platform-manager';

/** What can be asked and what is told for it. */
type Report = 773 | 777 | 824 | 828;

/** Hosts that reward players for coming from their side bar or from the phone's desktop. */
const shortcutHosts: readonly HostId[] = ['bytedance', 'huawei', 'oppo', 'xiaomi', 'vivo'];

/** How far the player is with what his host gives him gifts for, and with two events of the game. */
export class ActManager extends Singleton {
  /** The daily tasks. */
  mrrwData?: Answers[424];
  /** The expedition: `intValue` is 1 while it is open, `strValue` its end in the server's milliseconds. */
  jiheyuanzhengData?: Answers[1461];
  wxActivitiesData?: Answers[773];
  alipayActivitiesData?: Answers[824];
  /** 1 when claimed: the gifts for the side bar, for ByteDance's shortcut, and for that of the other hosts. */
  dxActivitiesData?: Answers[777];
  /** For playing Alipay's version on a computer; 1 when there is nothing to claim. */
  apipayPcRewardStatus = 1;

  override _init(): void {
    this.on.addEvent(MsgId.S2C_424, (_code, body) => {
      if (body) this.mrrwData = body;
    });
    this.on.hear(MsgId.S2C_1461, (body) => {
      this.jiheyuanzhengData = body;
    });
    this.followHost();
  }

  private followHost(): void {
    const { id, isPc } = PlatformManager.host;
    if (id === 'wechat') {
      this.follow(MsgId.S2C_773, EventType.WXACTIVITIES_UPDATE, (body) => {
        this.wxActivitiesData = body;
      });
      this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, () => NetClient.sendMsg(MsgId.C2S_773));
    } else if (id === 'alipay' && isPc?.()) {
      this.follow(MsgId.S2C_828, EventType.ALIPAYPCREWARD_UPDATE, ({ it }) => {
        this.apipayPcRewardStatus = it;
      });
    } else if (id === 'alipay') {
      this.follow(MsgId.S2C_824, EventType.ALIPAYACTIVITIES_UPDATE, (body) => {
        this.alipayActivitiesData = body;
      });
    } else if (shortcutHosts.includes(id)) {
      this.follow(MsgId.S2C_777, EventType.DXACTIVITIES_UPDATE, (body) => {
        this.dxActivitiesData = body;
      });
    }
  }

  /** Asks for a report now and on each new day, with which some gifts come again, and keeps each one that comes. */
  private follow<N extends Report>(id: N, update: EventType, keep: (body: Answers[N]) => void): void {
    this.on.addEvent<Report>(id, (code, body) => {
      if (code !== 0 || !body) return;
      MyLog.log('news of the gifts:', id);
      keep(body as Answers[N]);
      EventCenter.instance.emit(update);
    });
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => NetClient.sendMsg(id));
    NetClient.sendMsg(id);
  }
}
