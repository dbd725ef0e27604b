import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { Singleton } from '../../core/start/singleton';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { HostId } from '../hosts/host';
import { PlatformManager } from '../platform/platform-manager';

/** Numbers of the messages that request and report the state of gifts from the host app. */
type GiftReport = 773 | 777 | 824 | 828;

/** Host apps that reward players for opening the game from their sidebar or from the phone's desktop. */
const shortcutHosts: readonly HostId[] = ['bytedance', 'huawei', 'oppo', 'xiaomi', 'vivo'];

/** Keeps the player's progress towards gifts from the host app, and the state of the daily tasks and the expedition. */
export class ActManager extends Singleton {
  /** Daily tasks of the player. */
  mrrwData?: Answers[424];
  /** Expedition event: `intValue` is 1 while the event is open, `strValue` is the end in server milliseconds. */
  jiheyuanzhengData?: Answers[1461];
  /** Gifts of the WeChat club and for invited friends. */
  wxActivitiesData?: Answers[773];
  /** Gifts of the Alipay club, the home page and for coming back. */
  alipayActivitiesData?: Answers[824];
  /**
   * Gifts for the sidebar (`it1`), for the desktop shortcut on ByteDance (`it2`) and on other hosts (`it3`); 1:
   * claimed.
   */
  dxActivitiesData?: Answers[777];
  /** State of the gift for playing on a computer, on Alipay. 1: claimed, or not known yet. */
  apipayPcRewardStatus = 1;

  override _init(): void {
    this.on.addEvent(MsgId.S2C_424, (_code, body) => {
      if (body) this.mrrwData = body;
    });
    this.on.handleMessage(MsgId.S2C_1461, (body) => {
      this.jiheyuanzhengData = body;
    });
    this.subscribeToHostGifts();
  }

  private subscribeToHostGifts(): void {
    const { id, isPc } = PlatformManager.host;
    if (id === 'wechat') {
      this.subscribeToReport(MsgId.S2C_773, EventType.WXACTIVITIES_UPDATE, (body) => {
        this.wxActivitiesData = body;
      });
      this.on.addEvent(EventType.GAME_ENTER_BG_CHANGE, () => NetClient.sendMsg(MsgId.C2S_773));
    } else if (id === 'alipay' && isPc?.()) {
      this.subscribeToReport(MsgId.S2C_828, EventType.ALIPAYPCREWARD_UPDATE, ({ it }) => {
        this.apipayPcRewardStatus = it;
      });
    } else if (id === 'alipay') {
      this.subscribeToReport(MsgId.S2C_824, EventType.ALIPAYACTIVITIES_UPDATE, (body) => {
        this.alipayActivitiesData = body;
      });
    } else if (shortcutHosts.includes(id)) {
      this.subscribeToReport(MsgId.S2C_777, EventType.DXACTIVITIES_UPDATE, (body) => {
        this.dxActivitiesData = body;
      });
    }
  }

  /**
   * Requests a report now, after each reconnect and on each new day, when some gifts can be claimed again. Calls `keep`
   * with each report.
   */
  private subscribeToReport<N extends GiftReport>(id: N, update: EventType, keep: (body: Answers[N]) => void): void {
    this.on.addEvent<GiftReport>(id, (code, body) => {
      if (code !== 0 || !body) return;
      MyLog.log('state of the host gifts:', id);
      keep(body as Answers[N]);
      EventCenter.instance.emit(update);
    });
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => NetClient.sendMsg(id));
    NetClient.sendMsg(id);
  }
}
