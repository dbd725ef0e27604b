/*
 * Drives the raid room dialogs the way a player does: taps and typed text go in, requests are
 * collected in sentRequests, and the tests answer them or push server messages by hand. The checks
 * then read the screen, the open dialogs and TeamFubenManager, which holds the player's room.
 * Manager, server, request list and spy are shared between tests, so beforeEach resets them. Order
 * matters inside a test: a request can be answered only after the tap or dialog that sends it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { TeamFinder } from '../../../dungeon/hall/team-finder';
import '../../../dungeon/room-dialogs/register';
import { samplePartners } from '../../../dungeon/room-dialogs/sample-room';
import { FuBenSave } from '../../../dungeon/rooms/fuben-save';
import '../../../dungeon/rooms/register';
import { ownRooms } from '../../../dungeon/rooms/room-kinds';
import { fubenTable } from '../../../dungeon/tables';
import { stage } from '../../../engine/game';
import { gameInspector } from '../../../engine/inspector';
import { make } from '../../../engine/make';
import { loadScene } from '../../../engine/scenes';
import { player, waitUntil } from '../../../engine/testing/player';
import { EditBox } from '../../../engine/touch/edit-box';
import { MsgId } from '../../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../../net/testing';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { LitDots } from '../../../ui/red-dots/lit-dots';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import '../register';
import { TeamFubenManager } from '../team-fuben-manager';
import { availableActions } from './raid-offers';
import './register';
import { sampleRaid } from './sample-raid';
import { ownGid, viewTeams } from './teams';

const { tap, see, gone } = player;
const manager = () => TeamFubenManager.getInstance();
/**
 * The spy has no replacement function, so dialogs still open; it just records the calls for tests
 * that check which dialog was requested with which parameters.
 */
const show = vi.spyOn(LayerManager, 'showDlgById');
const open = (name: DialogName, params?: unknown) => LayerManager.showDlgById(name, params);
const isOpen = (name: DialogName) => LayerManager.instance!.isOpened(name);
const { TeamFubenRoomDlg, TeamFubenEnterDlg, TeamFubenCreateRoomDlg, TeamFubenApplyDlg } = DialogName;

const raid = {
  name: 'Queen Pippin',
  isShow: 0,
  ignore: 0,
  boss: [],
  zhanli: 1400,
  mainType: 2,
  challengeCount: 2,
  tickets: [['I0020002', '1']],
  doubleTicket: [],
  conditionMagicList: ['checkLv'],
  conditionMagicPars: ['35'],
};
/**
 * Only the leader changes. The player's own team stays in the sample's list, so he is an ordinary
 * member of this room.
 */
const otherRoom = { leaderId: 'Maud' };
/** The player is one of the supporters. */
const supporting = { ...otherRoom, zzIds: ['me'], ginfoList: sampleRaid().ginfoList.slice(1) };

/**
 * Tests rely on the order of these players: Merrow is first, Sorrel second, and Vesper is among
 * the first four.
 */
const { players } = samplePartners();
/** Without the player. */
const strangers = { ...supporting, zzIds: [], playersNum: 3 };

/** Answers the request for the members of a team. */
const answerMembers = (gid: string, count = 5) => {
  // A team can be asked for more than once, so the newest request for this gid gets the answer. If
  // none has been sent, the assertion below makes the test fail with an error.
  const question = sentRequestsOf(MsgId.C2S_720).findLast(({ body }) => body.strValue === gid);
  question!.answer({ players: players.slice(0, count) });
};

beforeEach(async () => {
  // Reduced motion lets code such as TeamCard.animateArrival return before it starts its delayed
  // animations.
  motion.isReduced = true;
  // The two raids differ only in isTuanBenSy. With that column set, outsiders are offered no way
  // to join as supporters.
  setTable(DataFileName.FubenConfig, [
    { id: 'f4202', ...raid },
    { id: 'f5202', ...raid, isTuanBenSy: 1 },
  ]);
  setTable(DataFileName.YongbingData, [{ id: 'f4202' }]);
  setTable(DataFileName.ConstantData, [{ key: 'FubenReadyTime', value: '20000' }]);
  // The ids 0 and 1 belong to Set 1 and Set 2, so choosing set2 is sent to the server as 1.
  setTable(DataFileName.SkillOrderData, [
    ...['Set 1', 'Set 2'].map((skillOrderTxt, i) => ({ id: i, vocation: 0, typeValue: 2, skillOrderTxt, unclock: 1 })),
  ]);
  await loadScene('main');
  await server.open();
  // sampleRaid reads the player when it is called, so rooms built inside a test contain his team
  // under the gid me.
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava' });
  FuBenSave.clearSaveData();
  manager().rooms.forgetRoom();
  // Emptying the shared array in place drops whatever loading and connecting have sent, so a
  // request at index 0 belongs to the test itself.
  sentRequests.length = 0;
  show.mockClear();
});

// Columns are the case, the change to the sample room, whether the player is a member, the gid of
// the team looked at and the expected actions. The actions are compared as one joined string, so
// their order counts too; an empty string means that nothing is offered.
test.each([
  ['the leader, for his own team', {}, true, 'me', 'dismiss start applicants partners share'],
  ['the leader of a room with a password', { pwd: 1 }, true, 'me', 'dismiss start applicants partners password share'],
  ['the leader, for another team', { pwd: 1 }, true, 'Maud', 'return applicants share'],
  ['a member', otherRoom, true, 'me', 'leave partners share'],
  ['a member, for another team', otherRoom, true, 'company', 'return share'],
  ['a supporter', supporting, true, 'support', 'leave share'],
  ['players outside', otherRoom, false, 'Maud', 'join joinSupport'],
  ['players outside, in the abyss', { ...otherRoom, mapId: 'f5202' }, false, 'Maud', 'join'],
  ['players outside, if an application is needed', { ...otherRoom, join: 1 }, false, 'Maud', 'apply applySupport'],
  ['players outside who have applied', { ...otherRoom, join: 1, myApplyStatus: 1 }, false, 'Maud', 'withdraw'],
  ['players outside, if nobody can join', { ...otherRoom, join: 2 }, false, 'Maud', ''],
])('a room offers actions to %s: %#', (_who, change, isMember, gid, offers) => {
  const room = sampleRaid(change);
  const team = viewTeams(room).find((one) => one.gid === gid);
  expect([...availableActions(room, isMember, team)].join(' ')).toBe(offers);
});

// The room is the player's own if one of its teams has his id and isn't hired, or if zzIds lists
// him. In the second case he belongs to the team called support.
test.each([
  ['a room with the player’s own team', {}, true, 'me'],
  [
    'not a room with a hired team that has the player’s id',
    { ginfoList: [{ gid: 'me', isrobot: 1 }] },
    false,
    'support',
  ],
  ['a room that the player supports', supporting, true, 'support'],
  ['not a room without the player', strangers, false, 'support'],
])('the player’s own room: %s', (_what, change, isHis, gid) => {
  const told = vi.fn();
  // The event center outlives the test, so the listener is removed right after the two pushes.
  EventCenter.instance.on(EventType.FB_ROOM_TEAM, told);
  // Two different room ids show that a push replaces the room already held: his own room is
  // announced twice, a foreign one not at all.
  for (const roomId of ['1', '2']) server.push(MsgId.S2C_703, sampleRaid({ ...change, roomId }));
  EventCenter.instance.off(EventType.FB_ROOM_TEAM, told);
  expect([ownRooms() === manager().rooms, told.mock.calls.length]).toEqual([isHis, isHis ? 2 : 0]);
  if (isHis) expect(ownGid(manager().myRoomData!, true)).toBe(gid);
});

test('a new room is created with the settings of the last one, and shown', async () => {
  open(TeamFubenCreateRoomDlg, fubenTable.get('f4202'));
  await see('1,400');
  await see('2/2');
  await tap('Password');
  // The password is still empty here, so the form only shows its hint and sends nothing. That is
  // why the first C2S_702 request found below already carries the password 72.
  await tap('btnCreate');
  await see('Enter 4-digit password');
  await player.write('editPwd', '72');
  await tap('btnAdd');
  await tap('btnCreate');
  const [wish] = sentRequestsOf(MsgId.C2S_702);
  expect(wish!.body).toMatchObject({ mapId: 'f4202', zhanli: 0, allocationType: 0, join: 2, pwd: '72' });
  // The answer contains the new room. It closes the creation dialog and makes the room the
  // player's own, which the button for dismissing the team confirms.
  wish!.answer(sampleRaid());
  await see('Dismiss Team');
  expect([isOpen(TeamFubenCreateRoomDlg), ownRooms()]).toEqual([false, manager().rooms]);
  manager().handleStatuses({ teamFubenlist: [{ strValue: 'f5202', intValue2: 1 } as never] });
  // The settings are remembered for raids as a kind, not for each map: the password used for f4202
  // is filled in for f5202 as well.
  open(TeamFubenCreateRoomDlg, fubenTable.get('f5202'));
  await see('Any power');
  await see('72');
  await gone('Attempt: 0');
});

test('shows the members of the selected team, which stays selected as long as it exists', async () => {
  manager().rooms.enterRoom(sampleRaid());
  open(TeamFubenRoomDlg);
  // Cards are named after their title without the blank, so Team2 is the card of Team 2, which is
  // Maud's; Team3 is Perrin's.
  await tap('Team2');
  await tap('Team3');
  answerMembers('Perrin', 1);
  await see('Merrow');
  // This answer arrives after Perrin's team was selected. Maud's four members include Vesper, who
  // must not turn up among Perrin's.
  answerMembers('Maud', 4);
  // waitUntil goes on until the callback returns null; the text returned before that says what is
  // still wrong.
  await waitUntil(() => (gameInspector.texts().includes('Vesper') ? 'Those of another team stand there.' : null));
  const { ginfoList } = sampleRaid();
  // Removing Maud's team moves Perrin's from third to second place. The selection follows the gid
  // and not the place, so his members are requested again.
  server.push(MsgId.S2C_703, sampleRaid({ ginfoList: ginfoList.toSpliced(1, 1), playersNum: 3 }));
  await see('3/5');
  answerMembers('Perrin', 2);
  await see('Sorrel');
  await tap('btnTi');
  expect(sentRequestsOf(MsgId.C2S_707)[0]!.body).toMatchObject({ mapId: 'f4202', roomId: '1', playerId: 'Merrow' });
  // Now the selected team is gone too, and the dialog falls back to the player's own team with the
  // leader's actions.
  server.push(MsgId.S2C_703, sampleRaid({ ginfoList: ginfoList.slice(0, 1), playersNum: 1 }));
  await see('Dismiss Team');
});

test('a hired team follows another one, is dismissed as a whole, and is paid for before the start', async () => {
  manager().rooms.enterRoom(sampleRaid());
  open(TeamFubenRoomDlg);
  await tap('btnFollow');
  await tap('follow2');
  const [wish] = sentRequestsOf(MsgId.C2S_1013);
  // follow2 stands for the second team, so the hired team with the gid company is told to follow
  // Maud.
  expect(wish!.body).toEqual({ strValue: 'company', strValue2: 'Maud' });
  wish!.answer();
  await gone('Follow Team 3');
  await tap('recruit');
  expect(show).toHaveBeenLastCalledWith(DialogName.YongbingRecruitDlg, 'f4202');
  // With a hired team in the room, the start button opens the payment dialog first; no C2S_709 may
  // be sent at this point.
  await tap('btn3');
  expect(show).toHaveBeenLastCalledWith(DialogName.YongbingFubenStartDlg, manager().myRoomData);
  expect(sentRequestsOf(MsgId.C2S_709)).toEqual([]);
  await tap('Team4');
  answerMembers('company', 1);
  // For a hired team this button asks for confirmation and then sends the gid of the team, not the
  // id of one member.
  await tap('btnTi');
  await tap('btnOk');
  expect(sentRequestsOf(MsgId.C2S_1012)[0]!.body).toMatchObject({ strValue: 'company', intValue: 1 });
  const { ginfoList } = sampleRaid(otherRoom);
  // The same teams under another leader: the follow button stays but only explains who may use it,
  // and the place for hiring is no longer found.
  server.push(MsgId.S2C_703, sampleRaid({ ...otherRoom, ginfoList }));
  await tap('btnFollow');
  await see('Only leader can set follow team');
  expect(gameInspector.find('recruit')).toBeNull();
});

test('partners join the player’s team with the skill set that was chosen for them', async () => {
  manager().rooms.enterRoom(sampleRaid());
  open(TeamFubenRoomDlg);
  answerMembers('me', 1);
  await tap('btnHuoban');
  // Only Sorrel is offered as a partner. Her skill set is chosen before she joins, so C2S_718 must
  // carry it: the second set has index 1.
  sentRequestsOf(MsgId.C2S_717)[0]!.answer({ players: players.slice(1, 2), skillPrograms: [{ list: [] }] });
  await tap('btnSets');
  await tap('set2');
  await tap('btnJoin');
  const [wish] = sentRequestsOf(MsgId.C2S_718);
  expect(wish!.body).toEqual({ strValue: 'Sorrel', intValue: 1 });
  wish!.answer();
  await waitUntil(() => (gameInspector.find('btnJoin') ? 'He still waits.' : null));
  // For a partner who is in the team already, the server has to confirm the change.
  await tap('btnSets');
  await tap('set1');
  // The refused change leaves the stored index at 1, although the first set was tapped.
  sentRequestsOf(MsgId.C2S_723)[0]!.refuse();
  expect(TeamFubenManager.getPartnerProgramIndex('Sorrel')).toBe(1);
  server.push(MsgId.S2C_703, sampleRaid());
  // The new member list has Merrow alone, so Sorrel counts as waiting again and her join button
  // returns.
  answerMembers('me', 1);
  await see('btnJoin');
  await tap('btnHuoban');
  await see('Team Count:');
});

test('players join a room, with a password if needed, and then see it as their own', async () => {
  open(TeamFubenRoomDlg, { viewType: 0, roomData: sampleRaid({ ...otherRoom, pwd: 1, join: 2, zhanli: 0 }) });
  await see('Password Required');
  await tap('btn8');
  await see('Confirm');
  // The text is entered straight into the edit box of the password dialog, without going through
  // the helper for typing.
  stage.find('editPwd')!.getComponent(EditBox)!.enter('7249');
  await tap('btnOk');
  // The test sends two of these requests, so the newest one is looked up at each use.
  const join = () => sentRequestsOf(MsgId.C2S_704).at(-1)!;
  expect(join().body).toMatchObject({ roomId: '1', pwd: '7249', iszhuzhan: 1 });
  join().answer();
  await gone('Confirm');
  open(TeamFubenRoomDlg, { viewType: 0, roomData: sampleRaid({ ...otherRoom, join: 1 }) });
  await tap('btn7');
  // Here the room needs an application and no password, and the player joins with a team: pwd is
  // empty and iszhuzhan is 0, where the supporter before sent 1.
  expect(join().body).toMatchObject({ roomId: '1', pwd: '', iszhuzhan: 0 });
  join().answer();
  await tap('btn6');
  // Once the withdrawal is answered, the buttons for applying come back.
  sentRequestsOf(MsgId.C2S_716)[0]!.answer();
  await see('Apply for Support');
  // The push makes the room the player's own while its dialog is open, so the dialog changes from
  // applying to leaving.
  server.push(MsgId.S2C_711, sampleRaid(otherRoom));
  await see('Leave Team');
  await server.loseAndReconnect();
  EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
  // After a reconnect the room is forgotten and its dialog closed.
  expect([isOpen(TeamFubenRoomDlg), manager().myRoomData]).toEqual([false, null]);
});

test('a player finds a raid room in the list, or by matching', async () => {
  const finder = make(TeamFinder, { style: { position: 'absolute', width: 700, height: 900 } });
  // The finder is a plain component and not opened by LayerManager, so the test puts it on the
  // stage itself and destroys it at the end.
  stage.addChild(finder.node);
  await tap('Raids');
  sentRequestsOf(MsgId.C2S_701)[0]!.answer({ room: [sampleRaid(strangers)] });
  // Three teams count here: Maud's, Perrin's and the hired one. The supporters have a place of
  // their own and aren't included.
  await see('3/5');
  // Number of members whose duty is to guard.
  await see('7');
  await tap('btnLookRoom');
  sentRequestsOf(MsgId.C2S_703)[0]!.answer(sampleRaid(strangers));
  await see('Join Support');
  LayerManager.instance!.closeDlg(TeamFubenRoomDlg);
  open(DialogName.FubenMatchDlg, fubenTable.get('f4202'));
  await tap('btnMatch');
  const [search] = sentRequestsOf(MsgId.C2S_710);
  expect(search!.body).toMatchObject({ mapId: 'f4202', types: [0], type: 0 });
  search!.answer();
  finder.draw();
  await see('Matching...');
  // A match arrives as the same push as an accepted application. It closes the match dialog and
  // asks whether the player wants to see the room.
  server.push(MsgId.S2C_711, sampleRaid(otherRoom));
  await see('Join raid 【Queen Pippin】 team. Go and check it？');
  finder.draw();
  expect([isOpen(DialogName.FubenMatchDlg), !!gameInspector.find('btnMyTeam')]).toEqual([false, true]);
  finder.destroy();
});

test('the leader sees the applications and answers them', async () => {
  const isLit = () => LitDots.getInstance().has(RedPointId.fubenApply);
  expect(isLit()).toBe(false);
  manager().rooms.enterRoom(sampleRaid());
  // The applicants are pushed while no dialog is open, and the red dot alone tells the leader
  // about them.
  server.push(MsgId.S2C_713, { playerInfo: players });
  expect(isLit()).toBe(true);
  open(TeamFubenRoomDlg);
  sentRequestsOf(MsgId.C2S_713)[0]!.answer({ playerInfo: players });
  await tap('btnApplyList');
  expect(isOpen(TeamFubenApplyDlg)).toBe(true);
  // The room dialog has already sent one such request, so the list's own request is the last one.
  sentRequestsOf(MsgId.C2S_713)
    .at(-1)!
    .answer({ playerInfo: [{ ...players[0], iszhuzhan: 1 }] });
  await see('support');
  await tap('btnAccept');
  expect(sentRequestsOf(MsgId.C2S_712)[0]!.body).toEqual({ strValue: 'Merrow', intValue: 1 });
  // Losing the room has to clean up everything that depends on it: both dialogs close and the red
  // dot goes out.
  server.push(MsgId.S2C_708, { playerId: '' });
  expect([isOpen(TeamFubenApplyDlg), isOpen(TeamFubenRoomDlg), isLit()]).toEqual([false, false, false]);
});

test('before the start, the dialog shows which teams and members aren’t ready', async () => {
  manager().rooms.enterRoom(sampleRaid({ ...otherRoom, ready: ['Maud'] }));
  server.push(MsgId.S2C_709);
  sentRequestsOf(MsgId.C2S_715)[0]!.answer({ it: 15_000 });
  answerMembers('me', 1);
  await see('readyMerrow');
  await tap('readyTeam 3');
  // Team 3 is selected by now, so this answer for the player's team comes late; the members shown
  // must be Perrin's.
  answerMembers('me', 2);
  answerMembers('Perrin', 4);
  await see('readyVesper');
  const isReady = (who: string) => !!gameInspector.find(`ready${who}/isReady`);
  const seen = () => ['Team 2', 'Team 3', 'Team 4', 'Merrow', 'Vesper'].filter(isReady).join();
  // Maud's team is in the ready list. Team 4 isn't, but it is hired and counts as ready anyway.
  expect(seen()).toBe('Team 2,Team 4');
  // The ready list mixes gids of teams with ids of players: Maud and Perrin mark teams, Vesper a
  // single member.
  server.push(MsgId.S2C_703, sampleRaid({ ...otherRoom, ready: ['Maud', 'Perrin', 'Vesper'] }));
  await waitUntil(() => (seen() === 'Team 2,Team 3,Team 4,Vesper' ? null : seen()));
  await tap('btnReady');
  expect(sentRequestsOf(MsgId.C2S_705)[0]!.body).toMatchObject({ mapId: 'f4202', roomId: '1', type: 0 });
  // A remaining time of 0 ends the wait: the dialog closes with a message, and the player is still
  // in the room afterwards.
  server.push(MsgId.S2C_715, { it: 0 });
  await see('Prepare to time out, unable to start the game');
  expect(isOpen(TeamFubenEnterDlg)).toBe(false);
  await tap('btnOk');
  await see('Leave Team');
});
