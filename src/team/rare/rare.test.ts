/*
 * Tests the rare bosses from server message to screen: messages are pushed through a fake server,
 * the real manager and dialog react, and the tests check notices, shown texts and sent requests.
 * Each test starts from four bosses in small tables, new singletons and a freshly loaded scene.
 * The helpers `pushBosses` and `change` send the full list and a single change, then wait until
 * the client has handled them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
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
import { PopManager } from '../../ui/popups/pop-manager';
import { BossManager } from './boss-manager';
import './register';

const { tap, see, gone } = player;
const ids = ['hop', 'clock', 'uncle', 'ghost'];
/**
 * Gives a point on the server's clock in whole seconds, not a duration. At 1,000,400 ms, 90
 * seconds ahead is 1001 + 90 = 1091.
 */
const inSeconds = (seconds: number) => Math.ceil(SvrTimeUtils.svrCurTime / 1000) + seconds;
const flush = () => new Promise(setImmediate);

/** Sends the state of all bosses: 0 if a boss is awake, otherwise the seconds until it wakes. */
async function pushBosses(...states: readonly number[]): Promise<void> {
  // The position also serves as the number of paid refreshes today: "clock", at position 1, has
  // paid once, so its next price is the second one, 50.
  const list = states.map((left, i) => ({
    strValue: ids[i]!,
    intValue: Number(left > 0),
    intValue2: left && inSeconds(left),
    intValue3: i,
  }));
  server.push(MsgId.S2C_401, { list });
  await flush();
}

async function change(id: string, isAwake: boolean): Promise<void> {
  // The flag is inverted: 0 means awake and 1 asleep, as in the full list.
  server.push(MsgId.S2C_405, { strValue: id, intValue: Number(!isAwake), intValue2: isAwake ? 0 : inSeconds(60) });
  await flush();
  runSeconds(0.3);
}

const notices = () => LayerManager.instance!.noticesWithButton;

beforeEach(async () => {
  // With reduced motion a row redraws at once when its boss wakes, instead of halfway through a
  // flip.
  motion.isReduced = true;
  // The list positions run against the order of the ids (9, 8, 7, 6), so a list that isn't sorted
  // by them is noticed. "ghost" is the one that must stay hidden.
  setTable(
    DataFileName.MonsterPointData,
    ids.map((id, i) => ({ id, mapId: 'm1', x: 1, y: 1, index: 9 - i, openLv: 5 * i, ignore: Number(id === 'ghost') })),
  );
  setTable(
    DataFileName.MonsterData,
    ids.map((id, i) => ({ id, name: `The ${id}`, lv: 5 * i, monsteHead: '', resId: id, rewards: [] })),
  );
  // Two prices allow two refreshes a day, so a count of 2 is already the limit.
  setTable(DataFileName.xiyoushuaxinData, [{ id: 'clock', cost: [[10004], [20, 50]] }]);
  setTable(DataFileName.MapConfig, [{ id: 'm1', name: 'Marshbrook' }]);
  setTable(DataFileName.ConstantData, [{ key: 'transferMoney', value: '500' }]);
  // Drops the manager of the previous test with its bosses and open questions, before a new one is
  // made below.
  SingletonManager.destroyAllInstances();
  PopManager.resetPopCheck();
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 15, bindGold: 60, tuoGuanStatus: 0 });
  BossManager.getInstance();
});

test('the player is asked once about each boss that wakes, in order, but not about dead ones', async () => {
  // "uncle" has level 10, so at level 4 its waking must not raise a notice.
  GlobalData.playerData.level = 4;
  await pushBosses(5, 5, 5, 5);
  await change('uncle', true);
  expect(notices()).toEqual([]);
  GlobalData.playerData.level = 10;
  const go = vi.spyOn(CmdUtils, 'doCmdOption').mockReturnValue();
  // Puts all bosses back to sleep, "uncle" included, so that each can wake anew.
  await pushBosses(5, 5, 5, 5);
  expect(
    BossManager.getInstance()
      .getAllXiYouBoss()
      .map(({ id }) => id),
  ).toEqual(['uncle', 'clock', 'hop']);
  // "hop" wakes twice but must be listed once, and "ghost" is ignored by its table row.
  for (const id of ['hop', 'clock', 'hop', 'uncle', 'ghost']) await change(id, true);
  expect(
    notices()
      .map(({ key }) => key)
      .sort(),
  ).toEqual(['clock', 'hop', 'uncle']);

  // Whichever notice is tapped, the question is about the boss that woke first, here "hop".
  notices().at(-1)!.cb();
  await see('The hop');
  await tap('btnCancel');
  notices().at(-1)!.cb();
  await see('The clock');
  // The boss falls asleep while its question is open, which must close the question and remove the
  // notice.
  await change('clock', false);
  await gone('The clock');
  expect(notices().map(({ key }) => key)).toEqual(['uncle']);

  // While the player is AFK the trip is held back. The question is removed only together with the
  // trip, so the notice stays and can be used again.
  GlobalData.playerData.tuoGuanStatus = 1;
  notices().at(-1)!.cb();
  await tap('btnGo');
  expect([go.mock.calls.length, notices().length]).toEqual([0, 1]);
  GlobalData.playerData.tuoGuanStatus = 0;
  notices().at(-1)!.cb();
  await tap('btnGo');
  expect([go.mock.calls, notices()]).toEqual([[[['monster', 'uncle']]], []]);
});

// One level below the boss, exactly its level, and far above it: notices have a lower limit but no
// upper one.
test.each([
  [4, 0],
  [5, 1],
  [40, 1],
])('at level %i the player is asked about %i bosses when one of level 5 wakes', async (level, count) => {
  GlobalData.playerData.level = level;
  await pushBosses(5, 5, 5, 5);
  await change('clock', true);
  expect(notices()).toHaveLength(count);
});

test('a sleeping boss can be woken for a price that is updated; the player can go to one that is awake', async () => {
  // Only "clock" sleeps, so its row alone offers a refresh. Its 90 seconds are shown as 01:30.
  await pushBosses(0, 90, 0);
  LayerManager.showDlgById(DialogName.XiYouBossDlg);
  await see('01:30');
  const before = sentRequestsOf(MsgId.C2S_401).length;
  await tap('btnUpdate');
  await see('50 to refresh this Rare Elite?');
  await tap('Confirm');
  const [question] = sentRequestsOf(MsgId.C2S_215);
  expect(question!.body.str).toBe('clock');
  question!.answer({ it: 2 });
  await flush();
  expect(sentRequestsOf(MsgId.C2S_401)).toHaveLength(before + 1);

  // A full list replaces the former one, so "clock" is now the only boss. Its count of 2 has used
  // up both prices.
  server.push(MsgId.S2C_401, { list: [{ strValue: 'clock', intValue: 1, intValue2: inSeconds(9), intValue3: 2 }] });
  await flush();
  runSeconds(0.2);
  await tap('btnUpdate');
  await see('Daily refresh limit reached for this rare elite');
  // The boss should be awake by now, but the server hasn't said so yet.
  server.push(MsgId.S2C_401, { list: [{ strValue: 'clock', intValue: 1, intValue2: 0, intValue3: 2 }] });
  await flush();
  // A wake time of 0 lies before the server's present time, so the boss counts as awake although
  // its flag still says asleep.
  await see('Teleport');
  expect(shownTexts()).toContain('Refreshed');

  await tap('btnChuansong');
  expect(sentRequestsOf(MsgId.C2S_211)[0]!.body).toMatchObject({ strValue: '', strValue2: 'clock' });
});
