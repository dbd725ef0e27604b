/*
 * Checks which action an arena offers in a given state, and plays through the sign-up dialog with
 * a test server. Requests stay open until a test answers or refuses them, so the tests can look at
 * the screen before and after an answer. Much of the state is written straight into the arenas,
 * whose order in the list decides which is local and which is cross-server.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { SkillOrderType } from '../../../core/constants/codes';
import { type AccountRole, GlobalConfig } from '../../../core/global-config';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { DAY } from '../../../core/time/time-display';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { redDots } from '../../../ui/red-dots/red-dots';
import { arenas } from '../arenas';
import '../register';
import { arenaActionFor } from './arena-action';
import './register';

const { see, gone, tap } = player;
const [local, cross] = arenas;
/**
 * Picks the newest request. If none was sent, this is undefined and the call on it fails the test.
 */
const last = <Asked>(questions: Asked[]): Asked => questions.at(-1)!;

beforeEach(async () => {
  // Ids start at 0, so id 2 belongs to 'Set 3'.
  const sets = ['Set 1', 'Set 2', 'Set 3'];
  setTable(
    DataFileName.SkillOrderData,
    sets.map((skillOrderTxt, id) => ({ id, vocation: 0, typeValue: SkillOrderType.Custom, skillOrderTxt })),
  );
  await loadScene('main');
  await server.open();
});

// The first number is the arena in which the character is signed up: 0 for local, 1 for
// cross-server, -1 for none. The first row shows that a signed-up character may look at the arena
// even when the count is at the limit, 1 here.
test.each([
  [local, 0, 1, { can: 'see' }],
  [local, 1, 0, { hint: 'Character registered for Cross-Server Arena' }],
  [cross, 0, 0, { hint: 'Character registered for Local Arena' }],
  [local, -1, 1, { hint: 'Sign up limit reached' }],
  [cross, -1, 3, { hint: 'Sign up limit reached' }],
] as const)('%j, signed up in %d, with %d of the account', (arena, where, count, offer) => {
  arena.state().baomingType = where;
  expect(arenaActionFor(arena, count)).toEqual(offer);
});

// A team needs three candidates. The second row fails because level 19 is too low, and the third
// because one of three is taken by 1v1, which leaves 3 - 1 = 2.
test.each([
  [[60], 0, false],
  [[60, 40, 19], 0, false],
  [[60, 40, 20], 1, false],
  [[60, 40, 20], 0, true],
])('with characters of the levels %j, %i of them in 1v1, can 3v3 be chosen? %s', (levels, single, isOffered) => {
  const now = SvrTimeUtils.svrCurTime;
  SvrTimeUtils.setServerTime(now, now - 20 * DAY);
  // The first of openPars is the lowest level allowed, so a character of level 20 just counts.
  setTable(DataFileName.SystemOpenData, [{ id: 'so_arena', openPars: [20] }]);
  GlobalConfig.selectedRoleList = levels.map((lv, i) => ({ id: `role${i}`, lv }) as AccountRole);
  Object.assign(local.state(), { baomingType: -1, baomingCount: single });
  Object.assign(cross.state(), { baomingType: -1, baomingCount: 0 });
  const [dot] = redDots.get('checkCrossArena')!.check() as boolean[];
  // The red dot and the offered action are compared together, so that the dot can't call for a
  // sign-up that isn't on offer.
  expect([dot, 'can' in arenaActionFor(cross, 0)]).toEqual([isOffered, isOffered]);
});

test('signing up is possible after five seconds, and puts the character into the ring', async () => {
  local.state().baomingType = -1;
  LayerManager.instance!.showDlg(DialogName.ArenaSignUpDlg, 0);
  last(sentRequestsOf(MsgId.C2S_632)).answer();
  await see('5 Seconds');
  // No sign-up request may have gone out while the countdown shows.
  expect(sentRequestsOf(MsgId.C2S_633)).toEqual([]);
  await gone('Second');
  await tap('button_signup');
  // The state is set before the answer, so that whatever is drawn on the answer finds the
  // character signed up.
  local.state().baomingType = 0;
  last(sentRequestsOf(MsgId.C2S_633)).answer();
  await see('Registration Successful');
  last(sentRequestsOf(MsgId.C2S_632)).answer({ arenaRankPlayer: [{ id: 'me', name: 's1.Ines', lv: 48, fan: -1 }] });
  for (const text of ['Ines', 'lv.48', 'Signed']) await see(text);
  expect(sentRequests.map(({ id }) => id)).toContain(MsgId.C2S_631);
});

test('if the server refuses a skill set, the one before is shown again', async () => {
  LayerManager.instance!.showDlg(DialogName.ArenaSignUpDlg, 1);
  // The intValue 1 matches fan 1, so the chosen set goes by its own name 'Duel' and not by 'Set 2'
  // from the table.
  const skillPrograms = { list: [{ intValue: 1, strValue: 'Duel' }] };
  last(sentRequestsOf(MsgId.C2S_962)).answer({ arenaRankPlayer: [{ id: 'me', name: 'Ines', fan: 1, skillPrograms }] });
  await see('Duel');
  // This button has to come first, because the cells with an underscore in their names belong to
  // SetChoice, which starts hidden.
  await tap('btnPreSet1');
  await tap('btnPreSet_3');
  // The new set shows while the request is still open, so a refusal has something to take back.
  await see('Set 3');
  expect(last(sentRequestsOf(MsgId.C2S_973)).body).toMatchObject({ intValue: 2, strValue: 'me' });
  last(sentRequestsOf(MsgId.C2S_973)).refuse();
  await see('Duel');
});
