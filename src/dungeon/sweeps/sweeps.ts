import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { zoneTable } from '../../world/maps/map-tables';

export type Sweep = Body<'QinJiaoInfo'>['list'][number];

/** Dungeons that the player can sweep without a fight, as the server has sent them last. */
export class Sweeps extends Singleton {
  list: readonly Sweep[] = [];
  /** Whether there are dungeons whose sweep is free, or rewards that the player hasn't claimed. */
  canClearAll = false;

  static requestSweeps(): void {
    queryServer(this, MsgId.C2S_326);
    NetClient.sendMsg(MsgId.C2S_338);
  }

  /** Returns what a sweep of the dungeon takes now, or `undefined` if the player can't sweep it. */
  sweepOf(mapId: string): Sweep | undefined {
    const { lvRequest = 0 } = zoneTable.get(mapId) ?? {};
    if (!lvRequest || GlobalData.playerData.level < lvRequest) return undefined;
    return this.list.find((one) => one.mapId === mapId && one.isSatisfy);
  }
}
