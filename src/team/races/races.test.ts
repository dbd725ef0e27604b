/*
 * Runs the races dialog and its red dot against a test server, from the message that brings the
 * victories to the words on the screen. Each test starts without singletons from the one before
 * and with three dungeon races, then calls tell to push the victories and give the screen time to
 * catch up. The expected orders of names follow from the ranks in raceSortRank.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { vi } from 'vitest';
import { CmdUtils } from '../../core/cmd-utils';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { shownTexts } from '../../engine/testing/shown-texts';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { redDots } from '../../ui/red-dots/red-dots';
import './register';

const { tap, see, gone } = player;
/**
 * Lets promise callbacks that are already queued run first, so that work started by a message can
 * finish.
 */
const flush = () => new Promise(setImmediate);
const race = (id: string, mapId: string) => ({ id, kind: 0, mapId, own: [['1', '5']], all: [['2', '1']] });
const won = (id: string, own: number, all: number, ...names: string[]) => ({
  id,
  own,
  all,
  players: names.map((name) => ({ id: name, name: `s1.${name}` })),
});
const LEFT = 5000;

async function tell(...list: ReturnType<typeof won>[]): Promise<void> {
  server.push(MsgId.S2C_1471, { endTime: SvrTimeUtils.svrCurTime + LEFT, list });
  await flush();
  runSeconds(0.2);
}
const names = () => [...shownTexts().matchAll(/1st Kill \| (\w+)/g)].map(([, name]) => name);

beforeEach(async () => {
  motion.isReduced = true;
  await loadScene('main');
  await server.open();
  // Drops the RaceManager of the previous test, whose victories and end time would otherwise carry
  // over.
  SingletonManager.destroyAllInstances();
  setTable(DataFileName.ShouTongJingZhu, [race('1', 'f2001'), race('2', 'f2002'), race('3', 'f4101')]);
  setTable(DataFileName.FubenConfig, [{ id: 'f4101', mainType: 1 }]);
  const places = { f2001: 'Barrow', f2002: 'Mill', f4101: 'Fort' };
  setTable(
    DataFileName.MapConfig,
    Object.entries(places).map(([id, name]) => ({ id, name })),
  );
  setTable(DataFileName.TouXiangData, []);
});

test('races with a prize to claim come first, and keep their position after the claim', async () => {
  await tell(won('1', 0, 2, 'Maud'), won('3', 0, 1, 'Ines'));
  // A function, because the dots must be checked again after the claim. The two results stand for
  // dungeons and elites.
  const lit = () => redDots.get('checkShouTongRed')!.check();
  expect(lit()).toEqual([true, false]);
  LayerManager.showDlgById(DialogName.JingzhuDlg);
  await see('Fort');
  // Ranks at opening: Fort 0 for its claimable prize, Mill 1 without a winner, Barrow 2.
  expect(names()).toEqual(['Fort', 'Mill', 'Barrow']);
  await tap('btnClaim');
  const [claim] = sentRequestsOf(MsgId.C2S_1472);
  expect(claim!.body.str).toBe('3');
  claim!.answer({ endTime: SvrTimeUtils.svrCurTime + LEFT, list: [won('1', 0, 2, 'Maud'), won('3', 0, 2, 'Ines')] });
  await gone('Claim');
  // A fresh sort would give Mill, Barrow, Fort, because Fort now ranks 2. The open dialog must
  // keep its rows in place instead.
  expect([names(), lit()]).toEqual([
    ['Fort', 'Mill', 'Barrow'],
    [false, false],
  ]);
  // The helper race gives its rows kind 0, so the tab of elites is empty.
  await tap('Elite');
  await see('No elites have been seen yet.');
});

test('each race leads to its dungeon or boss, until the races are over', async () => {
  const go = vi.spyOn(CmdUtils, 'doCmdOption').mockReturnValue();
  await tell(won('1', 0, 2, 'Maud'), won('2', 0, 2, 'Maud'));
  LayerManager.showDlgById(DialogName.JingzhuDlg);
  await see('Fort');
  expect(names()).toEqual(['Fort', 'Barrow', 'Mill']);
  await tap('f4101/btnGo');
  expect(go).toHaveBeenCalledWith(['mainbottom', 0, 2, '1']);
  // Runs 6 seconds, one more than the races have left, so that the timer set in handleRaces fires.
  runSeconds(LEFT / 1000 + 1);
  await see('Ended');
  expect(shownTexts()).not.toContain('Go');
});
