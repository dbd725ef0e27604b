import { GlobalData } from '../../core/record/global-data';
import { legendTable, PackList } from '../../core/tables/packs';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

/** Asks the server whether the player can still get a legendary skin. `undefined`: the server doesn't tell. */
export const hasLegendsLeft = (): Promise<boolean | undefined> =>
  new Promise((resolve) => {
    if (PlatformManager.platformReview) return resolve(false);
    NetClient.sendMsgCallBack(MsgId.C2S_493, { it: PackList.LEGENDS }, (body, code) => {
      if (code !== 0 || !body) return resolve(undefined);
      const { chuanshuoPifuStatus: status } = GlobalData.playerData;
      const rows = legendTable.all();
      for (const { intValue, strValue } of body.list)
        for (const { id, giftId } of rows) if (`${giftId}` === strValue) status.set(id, intValue >= 1);
      resolve(rows.some(({ id }) => !status.get(id)));
    });
  });
