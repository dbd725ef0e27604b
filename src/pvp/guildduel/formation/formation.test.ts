/*
 * Tests which place the formation dialog of a player chooses for the next partner. Each test plays
 * the server: it reads the requests that taps have sent, and answers them or pushes formations in
 * a chosen order. The place is checked through the following "Join" request, which carries team
 * and place as numbers from 0.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { GlobalData } from '../../../core/record/global-data';
import { SingletonManager } from '../../../core/start/singleton';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { GuildBattleStage } from '../../../social/guild/duel';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import './register';

const { tap } = player;
/**
 * One more than a team holds, so that a partner is left over when a team is complete.
 */
const names = ['Ash', 'Bay', 'Cob', 'Dill'];

/** Formation with the given members in the first team; the other teams are empty. */
const formationOf = (...first: string[]) => ({
  guildPlayerArrayList: [first, [], []].map((team, teamId) => ({
    teamId,
    guildPlayerArrayInfo: [0, 1, 2].map((teamIndex) => ({ teamIndex, playerId: team[teamIndex] ?? '' })),
  })),
});

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.TouXiangData, []);
  // Singletons keep their state between tests, so they are dropped before the scene, the
  // connection and the player are set up anew.
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  await server.open();
  GlobalData.playerData.id = 'Ash';
  // The dialog opens with empty teams, so the first place of the first team is chosen. It asks for
  // the partners itself; the answer below fills the list that holds the "Join" buttons.
  LayerManager.showDlgById(DialogName.GuildPlayerBuZhenDlg, { msg: formationOf(), phase: GuildBattleStage.battle });
  sentRequestsOf(MsgId.C2S_1118)[0]!.answer({
    players: names.map((name) => ({ playerMsg: { id: name, name: `s1.${name}`, vocation: 1, lv: 40, zhanli: 1000 } })),
    skillPrograms: [],
    chosenPrograms: [],
  } as never);
});

/** Taps "Join", and returns the request with its team and place. */
async function join(index: number) {
  await tap('btnJoin');
  // `index` counts all C2S_1104 requests since the start of the test. Removing a fighter uses the
  // same message, so a join after a removal has index 1.
  const request = sentRequestsOf(MsgId.C2S_1104)[index]!;
  const { intValue2, intValue3 } = request.body as { intValue2: number; intValue3: number };
  return { request, place: [intValue2, intValue3] };
}

test('after each "Join" the next place of that team is chosen, whatever else the server sends', async () => {
  const first = await join(0);
  expect(first.place).toEqual([0, 0]);
  // The change arrives before the answer to the request, so the dialog must not move on twice,
  // from place 1 to place 2.
  server.push(MsgId.S2C_1103, formationOf('Dill') as never);
  first.request.answer();
  // The panel behind the dialog requests the formation, too.
  for (let i = 0; i < 2; i++) server.push(MsgId.S2C_1103, formationOf('Dill') as never);
  const second = await join(1);
  expect(second.place).toEqual([0, 1]);

  // The player chooses another place before the answer arrives.
  await tap('team2/place1');
  // Place 1 of the first team, which was chosen in advance, is now taken. As the player has chosen
  // [2, 1] meanwhile, that choice must survive.
  server.push(MsgId.S2C_1103, formationOf('Dill', 'Cob') as never);
  second.request.answer();
  expect((await join(2)).place).toEqual([2, 1]);
});

test('the formation is requested from servers that don’t send changes by themselves', async () => {
  const { request } = await join(0);
  // Nothing is pushed here, so the answer to "Join" makes the dialog ask for the formation.
  request.answer();
  // The place for the next member is taken already.
  sentRequestsOf(MsgId.C2S_1103)[0]!.answer(formationOf('Dill', 'Cob') as never);
  expect((await join(1)).place).toEqual([0, 2]);
});

test('once a team is complete, the next member joins another team', async () => {
  server.push(MsgId.S2C_1103, formationOf('Ash', 'Bay') as never);
  // Place 2 is the last free one in the first team.
  await tap('team0/place2');
  const { request } = await join(0);
  server.push(MsgId.S2C_1103, formationOf('Ash', 'Bay', 'Dill') as never);
  request.answer();
  expect((await join(1)).place).toEqual([1, 0]);
});

test('a tap on a fighter removes him, and chooses his place for the next one', async () => {
  server.push(MsgId.S2C_1103, formationOf('Ash', 'Bay', 'Cob') as never);
  await tap('team0/place1');
  const leaves = sentRequestsOf(MsgId.C2S_1104)[0]!;
  // Bay sits in team 0 at place 1, and the request names him along with both numbers.
  expect(leaves.body).toMatchObject({ intValue: 1, intValue2: 0, intValue3: 1, strValue: 'Bay' });
  leaves.answer();
  // The removed fighter's place comes back with an empty id. It was chosen by the tap itself, so
  // the next partner goes there.
  sentRequestsOf(MsgId.C2S_1103)[0]!.answer(formationOf('Ash', '', 'Cob') as never);
  expect((await join(1)).place).toEqual([0, 1]);
});
