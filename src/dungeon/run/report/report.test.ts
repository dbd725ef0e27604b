/*
 * Tests the floor report from the server message to the texts on the screen and its closing by
 * tap. The tests push messages into a fake server and move time forward by hand, so each step
 * depends on the seconds run before it.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { loadScene } from '../../../engine/scenes';
import { runSeconds } from '../../../engine/testing/finger';
import { shownTexts } from '../../../engine/testing/shown-texts';
import { MsgId } from '../../../net/message-proto';
import { server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import '../../loot/register';
import './register';

// The tables and the scene are set up before the server opens. The player's current map must equal
// the report's map, or the report's turn would count as over and never open.
beforeEach(async () => {
  setTable(DataFileName.FubenConfig, [{ id: 'f3001', name: 'The Silent Barrow', maxCeng: 20 }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', race: 1, vocation: 6, curMapId: 'f3001' });
});

const opened = () => LayerManager.instance!.openDialogNames;
const member = (name: string, reliveTime: number) => ({
  playerMsg: { id: name, name: `s1.${name}`, lv: 60 },
  reliveTime,
});
const report = {
  ceng: 14,
  time: 59_999,
  deathCount: 3,
  mapId: 'f3001',
  isChallenge: 1,
  playerInfo: [member('Maud', 1), member('Isolde', 2)],
};

// Covers both forms of the time: 59,999 ms is cut to 00:59 rather than rounded up, and a full hour
// loses its leading zero. The second pattern also rejects the challenge mark anywhere in the
// texts.
test.each([
  [
    {},
    /\[Challenge\] The Silent Barrow.*14F.*Clear Time: \| 00:59.*Death: \| 3.*Maud .*lv.60 \| 1 \| Isolde .*lv.60 \| 2/,
  ],
  [{ isChallenge: 0, time: 3_600_000 }, /^(?!.*Challenge).*The Silent Barrow.* 1:00:00/],
])('the report of a floor: %o', (change, told) => {
  server.push(MsgId.S2C_800, { ...report, ...change });
  runSeconds(1);
  expect(shownTexts()).toMatch(told);
});

// The loot arrives within the half second before the report is queued, so the report finds the
// sharing already under way.
test('the report waits until the loot is given away, and ignores taps at first', () => {
  server.push(MsgId.S2C_800, report);
  server.push(MsgId.S2C_799, { msg: [{ item: [{}], status: 1, leftime: 30_000 }] });
  runSeconds(2);
  expect(opened()).toEqual([DialogName.FubenReward1Dlg]);
  server.push(MsgId.S2C_212);
  // Half a second outlasts the 300 ms for which the end of sharing still holds the report back,
  // but not the first second of the open dialog, in which it ignores taps.
  runSeconds(0.5);
  expect(opened()).toEqual([DialogName.FubenMJPassInfoDlg]);
  const { topDialog } = LayerManager.instance!;
  topDialog!.onClickCloseBtn();
  expect(opened()).toHaveLength(1);
  runSeconds(1);
  topDialog!.onClickCloseBtn();
  expect(opened()).toEqual([]);
});
