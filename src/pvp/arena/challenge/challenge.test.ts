/*
 * Drives the challenge and purchase dialogs of both arenas with simulated taps, then checks which
 * requests go out and which texts appear. The setup before each test refills the tables, destroys
 * the singletons, loads the main scene and opens the pretended server. A test then sets an arena's
 * state before opening its dialog, or answers a recorded request by hand. Requests are counted
 * from the start of the test, so the one sent on opening the dialog is included.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { SingletonManager } from '../../../core/start/singleton';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import * as finger from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { uiServices } from '../../../ui/services';
import '../../fights/icons';
import { sampleTeams } from '../../fights/sample-fighters';
import { arenas } from '../arenas';
import '../register';
import './register';

const { tap, see, gone } = player;
const [local, cross] = arenas;
const constants = { tiaoZhanMax: 10, refreshTzUser: 500, kuaisuTiaozhan: 1200, buyMax: 10 };

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.TouXiangData, []);
  const values = { ...constants, tiaoZhanCost: 'I0020051,1', buyCost: '10004,20' };
  // Rows hold text, so a number such as 500 becomes '500' here, like the two costs that are
  // strings already.
  setTable(
    DataFileName.arenaConstData,
    Object.entries(values).map(([id, value]) => ({ id, value: `${value}` })),
  );
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', level: 60 });
  // Covers the 80 that four attempts cost in the purchase test, which also expects this balance on
  // screen.
  GlobalData.playerData.netData.setValue(NET_ATT.net_bind_gold, 90);
});

const open = (arena: (typeof arenas)[number]) => LayerManager.showDlgById(arena.dialogs.challenge);

/** Shows two opponents: a player and a robot. */
async function meetTwo(): Promise<void> {
  open(local);
  // Takes the first member of the first two teams: Elowen becomes the player and Maud the robot.
  const [[someone], [robot]] = sampleTeams();
  const arenaRankPlayer = [
    { ...someone, rank: 7, score: 1100 },
    { ...robot, rank: 9, score: 900, isRobot: 1 },
  ];
  // The player's own 1000 points lie between the 1100 and 900 of the opponents, so one is better
  // and one weaker.
  sentRequestsOf(MsgId.C2S_634)[0]!.answer({ arenaRankPlayer, myRank: 8, myScore: 1000 });
  await see('Elowen');
}

test('opponents are requested again after a lost connection', async () => {
  open(local);
  await server.loseAndReconnect();
  // Opening the dialog sent the first request; this event has to cause the second.
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  expect(sentRequestsOf(MsgId.C2S_634)).toHaveLength(2);
});

test('a second tap right after new opponents appear does not pay again', async () => {
  await meetTwo();
  await tap('btn_refresh');
  sentRequestsOf(MsgId.C2S_634)[1]!.answer({ arenaRankPlayer: [], myRank: 8, myScore: 1000 });
  // A raw tap at the centre of the button lands at once, while the awaited tap below comes later
  // and does count as a third request.
  const { x, y, width, height } = gameInspector.find('btn_refresh')!;
  finger.tap(x + width / 2, y + height / 2);
  expect(sentRequestsOf(MsgId.C2S_634)).toHaveLength(2);
  await tap('btn_refresh');
  expect(sentRequestsOf(MsgId.C2S_634)).toHaveLength(3);
});

test('two taps within a second request one fight, and the dialog closes when the fight begins', async () => {
  await meetTwo();
  // The arena's fight kind reads this id as its replay, so a new challenge has to empty it.
  Object.assign(local.state(), { huifangId: 'an old one' });
  await tap('btn_tz');
  // Even a refusal does not shorten the wait: the tap that follows still sends nothing until a
  // second has passed.
  sentRequestsOf(MsgId.C2S_635)[0]!.refuse();
  await tap('btn_tz');
  expect(sentRequestsOf(MsgId.C2S_635)).toHaveLength(1);
  expect(local.state().huifangId).toBe('');
  finger.runSeconds(1);
  await tap('btn_tz');
  expect(sentRequestsOf(MsgId.C2S_635).map(({ body }) => body.str1)).toEqual(['sample Maud', 'sample Maud']);
  // The answer names no fighters; its arrival alone closes the dialog.
  sentRequestsOf(MsgId.C2S_635)[1]!.answer({});
  await gone('Challenge');
});

test('a tap opens the menu of players, but not of robots', async () => {
  const openMenu = vi.spyOn(uiServices, 'openPlayerMenu').mockReturnValue();
  await meetTwo();
  await tap('s1.Maud');
  await tap('s1.Elowen');
  expect(openMenu.mock.calls.map(([{ name }]) => name)).toEqual(['s1.Elowen']);
});

// In the first case all 10 of 10 attempts are there, so the 4 possible purchases do not help. In
// the second, 7 are missing but none may be bought.
test.each([
  { challengeCount: 10, canBuyCount: 4, says: 'Attempt Full' },
  { challengeCount: 3, canBuyCount: 0, says: 'Daily purchase limit reached' },
])('$challengeCount attempts and $canBuyCount to buy: "$says"', async ({ says, ...state }) => {
  Object.assign(cross.state(), state);
  open(cross);
  await tap('btnadd');
  await see(says);
});

test('only missing attempts can be bought, and the price follows their number', async () => {
  // With 6 of 10 attempts, 4 are missing. That is less than the 10 purchases allowed, so the
  // maximum is 4, at 20 each: 80.
  Object.assign(cross.state(), { challengeCount: 6, canBuyCount: 10 });
  open(cross);
  await tap('btnadd');
  await see('You have 90');
  await tap('btnMax');
  await see('80');
  await tap('btnBuy');
  expect(sentRequestsOf(MsgId.C2S_971)[0]!.body).toEqual({ it: 4 });
  // The new counts come as a message of their own, before the answer: 6 + 4 = 10 attempts, and 10
  // - 4 = 6 purchases left.
  server.push(MsgId.S2C_970, { tiaozhanCount: 10, canBuyCount: 6 });
  sentRequestsOf(MsgId.C2S_971)[0]!.answer();
  await gone('BUY');
  await see('Attempt: 10 / 10');
});

test('fights can be skipped from a number of points on, separately in each arena', async () => {
  // One point below the limit of 1200, while the other arena is exactly on it: the limit itself is
  // enough.
  Object.assign(local.state(), { myScore: 1199 });
  Object.assign(cross.state(), { myScore: 1200 });
  open(local);
  await tap('tog');
  await see('Unlocks at 1200 Arena Pts');
  open(cross);
  await tap('tog');
  expect(arenas.map(({ state }) => state().challengeStatus)).toEqual([false, true]);
});
