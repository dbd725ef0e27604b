import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

/** The strongest of a vocation. */
export class RankManager extends Singleton {
  rankingList?: Body<'RankResp'>;
  /** Whose list was asked for last: an earlier answer may come later. */
  private vocation = 0;

  rankingListReq(vocation: number): void {
    this.vocation = vocation;
    this.rankingList = undefined;
    NetClient.sendMsgCallBack(MsgId.C2S_391, { it: vocation }, (body, code) => {
      if (code !== 0 || vocation !== this.vocation) return;
      this.rankingList = body;
      EventCenter.instance.emit(EventType.RANK_INFO_LIST);
    });
  }
}
