import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';

/** Loads the ranking of the strongest players in a class. */
export class RankManager extends Singleton {
  rankingList?: Body<'RankResp'>;

  rankingListReq(vocation: number): void {
    this.rankingList = undefined;
    queryServer(this, MsgId.C2S_391, { it: vocation }, (ranking) => {
      this.rankingList = ranking;
      EventCenter.instance.emit(EventType.RANK_INFO_LIST);
    });
  }
}
