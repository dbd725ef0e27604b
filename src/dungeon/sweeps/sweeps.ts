import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { zoneTable } from '../../world/maps/map-tables';

export type Sweep = Body<'QinJiaoInfo'>['list'][number];

/** Which dungeons the player can have swept without a fight, as the server told it last. */
export class Sweeps extends Singleton {
  list: readonly Sweep[] = [];
  /** There are some that cost nothing, or rewards that he hasn't claimed. */
  canClearAll = false;

  static ask(): void {
    look(this, MsgId.C2S_326);
    NetClient.sendMsg(MsgId.C2S_338);
  }

  /** What it takes to sweep a place now; nothing when he can't. */
  for(mapId: string): Sweep | undefined {
    const { lvRequest = 0 } = zoneTable.get(mapId) ?? {};
    if (!lvRequest || GlobalData.playerData.level < lvRequest) return undefined;
    return this.list.find((one) => one.mapId === mapId && one.isSatisfy);
  }
}
