import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';
import { loadScene } from '../../engine/scenes';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import '../../items/widgets/register';
import './register';

const { tap, see, gone } = player;
/** Number of days for each sum. */
const lengths = [3, 7, 12];

beforeEach(async () => {
  setTable(
    DataFileName.LeiChongCfgData,
    lengths.map((_, type) => ({ type, money: type + 1, box: [] })),
  );
  const days = lengths.flatMap((length, type) =>
    Array.from({ length }, (_, i) => ({ id: `${100 * type + i}`, type, day: i + 1, awards: [] })),
  );
  setTable(DataFileName.LeiChongData, days);
  await loadScene('main');
  await server.open();
  server.push(MsgId.S2C_1091, {
    endTime: SvrTimeUtils.svrCurTime + 99_000,
    money: 0,
    days: days.map(({ id }) => ({ it1: Number(id), it2: 2 })),
    chests: lengths.map((_, it1) => ({ it1, it2: 1 })),
  });
  LayerManager.instance!.showDlg(DialogName.LeiChongDlg);
});

test('there are as many days as the table has, and the great chest at their end can be opened', async () => {
  for (const [type, length] of lengths.entries()) {
    await tap(`${type + 1} Dollar${type ? 's' : ''}`);
    // If the steps don't fit, the dialog scrolls to the chest that can be claimed.
    await see(`Day ${length}`);
    await gone(`Day ${length + 1}`);
    await tap('greatChest');
    await tap('Open Chest');
    expect(sentRequestsOf(MsgId.C2S_1093).at(-1)!.body).toEqual({ it: type });
    sentRequestsOf(MsgId.C2S_1093).at(-1)!.refuse();
  }
});

test.each([
  ['Requirements not met', 0, 2],
  ['Available tomorrow', 5, 3],
  ['Not enough days left this week', 5, 2],
  ['Not enough days left this week', 0, 1],
])('the third day shows "%s" if %d dollars are paid today and %d days are left', async (words, money, daysLeft) => {
  server.push(MsgId.S2C_1091, {
    endTime: SvrTimeUtils.svrCurTime + daysLeft * DAY,
    money,
    days: [{ it1: 0, it2: 2 }],
    chests: [],
  });
  await tap('Day 3');
  await see(words);
});
