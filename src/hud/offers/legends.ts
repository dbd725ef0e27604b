import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { PlatformManager } from '../../login/platform/platform-manager';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

/** A legendary appearance, and the gift that brings it. */
interface LegendRow {
  id: string;
  giftId: number;
}

const legendTable = table<LegendRow>(DataFileName.ChuanShuoPFData);

/** The kind of gifts that legendary appearances are. */
const LEGENDS = 6;

/** Whether the player can still get one. Only the server knows it; when it doesn't say so, nobody does. */
export const hasLegendsLeft = (): Promise<boolean | undefined> =>
  new Promise((resolve) => {
    if (PlatformManager.platformReview) return resolve(false);
    NetClient.sendMsgCallBack(MsgId.C2S_493, { it: LEGENDS }, (body, code) => {
      if (code !== 0 || !body) return resolve(undefined);
      const { chuanshuoPifuStatus: status } = GlobalData.playerData;
      const rows = legendTable.all();
      for (const { intValue, strValue } of body.list)
        for (const { id, giftId } of rows) if (`${giftId}` === strValue) status.set(id, intValue >= 1);
      resolve(rows.some(({ id }) => !status.get(id)));
    });
  });
