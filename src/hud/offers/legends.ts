import { GlobalData } from '../../core/record/global-data';
import { legendTable, PackList } from '../../core/tables/packs';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';

/** Asks the server whether the player can still get a legendary skin. Never resolves if the server refuses to tell. */
export const hasLegendsLeft = (): Promise<boolean> =>
  new Promise((resolve) => {
    if (PlatformManager.platformReview) return resolve(false);
    queryServer(legendTable, MsgId.C2S_493, { it: PackList.LEGENDS }, ({ list }) => {
      const { chuanshuoPifuStatus: status } = GlobalData.playerData;
      const rows = legendTable.all();
      for (const { intValue, strValue } of list)
        for (const { id, giftId } of rows) if (`${giftId}` === strValue) status.set(id, intValue >= 1);
      resolve(rows.some(({ id }) => !status.get(id)));
    });
  });
