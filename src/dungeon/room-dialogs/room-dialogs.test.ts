/*
 * Drives the room dialogs through the whole program, with a scene, a fake server and a simulated
 * player who taps, types and waits for texts. Requests stay open until a test answers or refuses
 * them, and news about rooms is pushed as server messages, so each test decides the order of
 * events. Apart from the table of room features, the checks look at what is on screen, at the
 * requests sent and at the state of the room manager.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { gameInspector } from '../../engine/inspector';
import { loadScene } from '../../engine/scenes';
import { player, waitUntil } from '../../engine/testing/player';
import { EditBox } from '../../engine/touch/edit-box';
import { MsgId } from '../../net/message-proto';
import { sentRequests, sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { LitDots } from '../../ui/red-dots/lit-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import '../privileges/register';
import '../rooms/register';
import { dungeonServices } from '../services';
import { fubenTable } from '../tables';
import './register';
import { roomFeaturesOf } from './room-offers';
import { samplePartners, sampleRoom } from './sample-room';

const { tap, see, gone, write } = player;
const { Solo } = AllocationType;
const rooms = () => FubenManager.getInstance().rooms;
const open = (name: DialogName, params?: unknown) => LayerManager.showDlgById(name, params);
const isOpen = (name: DialogName) => LayerManager.instance!.isOpened(name);

/**
 * Shared by both dungeons of the table below, which differ only in their id and in `maxCeng`.
 */
const dungeon = {
  name: 'Heroic Mill',
  isShow: 2,
  ignore: 0,
  boss: [],
  zhanli: 1400,
  stamina: 0,
  armor: 0,
  tickets: [['T', '1']],
  doubleTicket: [['T', '2']],
  conditionMagicList: ['checkLv'],
  conditionMagicPars: ['20'],
};

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.FubenConfig, [
    { id: 'f2001', ...dungeon },
    { id: 'f3001', ...dungeon, maxCeng: 9 },
  ]);
  // Both sets unlock at level 1, so `partnersOf` offers two choices for every partner who has
  // reached it.
  setTable(DataFileName.SkillOrderData, [
    ...['Set 1', 'Set 2'].map((skillOrderTxt, i) => ({ id: i, vocation: 0, typeValue: 2, skillOrderTxt, unclock: 1 })),
  ]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava', isDuLangTeQuan: false });
  // Saved settings, the time of the last share and the current room outlive a test. Without these
  // resets a room or a remembered password could leak into the next one.
  FuBenSave.clearSaveData();
  FubenManager.lastWorldShareTs = 0;
  rooms().forgetRoom();
});

const another = { leaderId: 'Maud' };
// Each case has a description, the changes to the sample room, whether it is the player's own
// room, and the expected features.
test.each([
  ['its leader', {}, true, 'dismiss start applicants partners share'],
  ['a leader who goes alone', { allocationType: Solo }, true, 'dismiss start applicants partners'],
  ['a member', another, true, 'leave partners share'],
  ['a member in the great realm', { ...another, mapId: 'f3001' }, true, 'leave share'],
  ['others', another, false, 'join share'],
  ['others, where they have to apply', { ...another, join: 1 }, false, 'apply share'],
  ['others who have applied', { ...another, join: 1, myApplyStatus: 1 }, false, 'withdraw share'],
  ['others, where nobody can join', { ...another, join: 2 }, false, 'share'],
])('buttons and parts of a room for %s: %#', (_who, change, isOwn, offers) => {
  // The features are joined in the order in which they are iterated, so a changed order fails too.
  // `terms` ends every list, which is why it is added here and not in the table.
  expect([...roomFeaturesOf(sampleRoom(change), isOwn)].join(' ')).toBe(`${offers} terms`);
});

test('a new room opens, is announced once, and its settings are remembered', async () => {
  const postRoom = vi.spyOn(dungeonServices, 'postRoom');
  open(DialogName.FubenCreateRoom1Dlg, fubenTable.get('f2001'));
  await tap('Password');
  await tap('btnCreate');
  await see('Enter 4-digit password');
  // A password was asked for but not entered, so nothing may have been sent yet.
  expect(sentRequestsOf(MsgId.C2S_302)).toEqual([]);
  await write('editPwd', '7249');
  await tap('btnReduce');
  await tap('btnCreate');
  const [wish] = sentRequestsOf(MsgId.C2S_302);
  expect(wish!.body).toMatchObject({ mapId: 'f2001', zhanli: 0, join: 2, pwd: '7249', teamMode: 0 });
  wish!.answer(sampleRoom());
  await see('Dismiss Team');
  // The room is already known from the answer. Showing its dialog again must not announce it a
  // second time.
  open(DialogName.FubenRoomDlg);
  expect(postRoom).toHaveBeenCalledOnce();

  open(DialogName.FubenCreateRoom1Dlg, fubenTable.get('f2001'));
  await see('Any power');
  await see('7249');
});

test('five victories unlock the leader mode, and only a privilege lets the player go alone', async () => {
  open(DialogName.FubenCreateRoom1Dlg, fubenTable.get('f2001'));
  await tap('Leader mode');
  await gone('Solo (Ticket');
  // Four of the five victories are done, so the locked entry asks for 5 - 4 = 1 more.
  sentRequestsOf(MsgId.C2S_341)[0]!.answer({ it: 4 });
  await tap('Clear 1 times');
  await see('(Unlocked after 5 dungeon clears)');
  await tap('Solo (Ticket cost +)');
  await gone('Approval:');
  await tap('btnCreate');
  await see('Purchase to Activate');
  // This passes through the handler in `register.ts`, whose event lets the open dialog switch to
  // `Activated` without being reopened.
  server.push(MsgId.S2C_494, { list: [{ intValue: 2, intValue2: 0 }] });
  await see('Activated');
  await tap('btnClose');
  await tap('btnCreate');
  expect(sentRequestsOf(MsgId.C2S_302)[0]!.body).toMatchObject({ allocationType: Solo, teamMode: 0, pwd: '' });
});

test('a mentor who can’t earn anything is warned as soon as a trainee joins', async () => {
  // 60 is the lowest level that `mentorWarningFor` counts as too high, as it compares with `>=`.
  GlobalData.playerData.level = 60;
  const own = { leaderId: 'me', daoshi: [] };
  server.push(MsgId.S2C_303, sampleRoom(own));
  open(DialogName.FubenRoomDlg);
  await see('Dismiss Team');
  await gone('Role is already Lv 60');
  // With the empty list before, no mentor was found and the warning stayed empty. Now `post` is 1,
  // not 2, so the player counts as the mentor and the level check is reached.
  server.push(MsgId.S2C_303, sampleRoom({ ...own, daoshi: [{ playerId: 'me', post: 1 }] }));
  await see('Role is already Lv 60');
});

test('after a wrong password the player can retry, and the right one leads into the room', async () => {
  open(DialogName.FubenRoomDlg, { viewType: 0, roomData: sampleRoom({ ...another, pwd: 1, join: 2, zhanli: 0 }) });
  await tap('btn4');
  await tap('btnOk');
  expect(sentRequestsOf(MsgId.C2S_304)).toEqual([]);
  // Looked up anew for each password, so that the test doesn't hold on to a field from before the
  // refusal.
  const field = () => stage.find('editPwd')!.getComponent(EditBox)!;
  for (const pwd of ['1111', '7249']) {
    await see('Confirm');
    field().enter(pwd);
    await tap('btnOk');
    // The refused request stays in the list, so the newest one has to be taken from the end.
    const { body, refuse, answer } = sentRequestsOf(MsgId.C2S_304).at(-1)!;
    expect(body).toMatchObject({ roomId: '1', pwd });
    if (pwd === '1111') refuse();
    else answer();
  }
  await gone('Confirm');
  // The answer to the password only closes its dialog here; the room itself arrives with this
  // message.
  server.push(MsgId.S2C_311, sampleRoom(another));
  await see('Leave Team');
});

test('partners join with the chosen skill set, and join the next solo room automatically', async () => {
  rooms().enterRoom(sampleRoom({ allocationType: Solo }));
  open(DialogName.FubenRoomDlg);
  const { players, skillPrograms } = samplePartners();
  sentRequestsOf(MsgId.C2S_327)[0]!.answer({ players: players.slice(0, 1), skillPrograms });
  await tap('Shadow');
  // Menu entries are named from 1 but stand for indexes from 0, so `set2` is sent as `intValue:
  // 1`.
  await tap('set2');
  await tap('btnJoin');
  const merrow = { strValue: 'Merrow', intValue: 1 };
  const called = () => sentRequestsOf(MsgId.C2S_328).map(({ body }) => body);
  expect(called()).toEqual([merrow]);
  sentRequestsOf(MsgId.C2S_328)[0]!.answer();
  // The Join button is hidden once the partner is in the team, which `PartnerList` learns from the
  // callback after the answer.
  await waitUntil(() => (gameInspector.find('btnJoin') ? 'the partner still waits' : null));
  open(DialogName.FubenRoomDlg);
  // The second request is sent without a tap and repeats the chosen skill set as well as the
  // partner.
  expect(called()).toEqual([merrow, merrow]);

  rooms().enterRoom(sampleRoom({ playersNum: 5 }));
  open(DialogName.FubenRoomDlg);
  expect(FuBenSave.getHuobanDuLang()).toEqual([]);
  sentRequestsOf(MsgId.C2S_327)
    .at(-1)!
    .answer({ players: players.slice(1, 2) });
  await tap('btnJoin');
  await see('full');
  // The team has five players, so the tap ends in a message and the count of requests stays at 2.
  expect(called()).toHaveLength(2);
});

test('the dialog shows changes of its room, and closes with the room', async () => {
  const isLit = () => LitDots.getInstance().has(RedPointId.fubenApply);
  rooms().enterRoom(sampleRoom());
  open(DialogName.FubenRoomDlg);
  await see('4/5');
  const { playerInfo } = sampleRoom();
  server.push(MsgId.S2C_303, sampleRoom({ playerInfo: playerInfo.slice(0, 3), playersNum: 3 }));
  await see('3/5');
  expect(gameInspector.texts()).not.toContain('Tamsin');
  expect(isLit()).toBe(false);
  server.push(MsgId.S2C_313, { playerInfo: samplePartners().players });
  expect(isLit()).toBe(true);
  await tap('btn0');
  sentRequestsOf(MsgId.C2S_307)[0]!.answer();
  await gone('Dismiss Team');
  // Dismissing the room must also put out the red dot that the applicants lit, or it would point
  // to a room that is gone.
  expect([rooms().currentRoom, isLit()]).toEqual([null, false]);
});

test('a player who leaves is out of the room, even if the dialog closes before the answer comes', async () => {
  rooms().enterRoom(sampleRoom(another));
  open(DialogName.FubenRoomDlg);
  await tap('btn2');
  LayerManager.instance!.closeDlg(DialogName.FubenRoomDlg);
  sentRequestsOf(MsgId.C2S_306)[0]!.answer();
  // The late answer still takes the player out of the room, and closing the dialog hasn't sent a
  // second request to leave.
  expect([rooms().currentRoom, sentRequestsOf(MsgId.C2S_306).length]).toEqual([null, 1]);
});

test('the leader accepts and rejects applicants', async () => {
  rooms().enterRoom(sampleRoom());
  open(DialogName.FubenApplyDlg, { fbData: sampleRoom() });
  const applicants = samplePartners().players;
  sentRequestsOf(MsgId.C2S_313)[0]!.answer({ playerInfo: applicants });
  await see('1/2');
  await tap('btnNext');
  await see('Vesper');
  await tap('btnAccept');
  expect(sentRequestsOf(MsgId.C2S_312)[0]!.body).toEqual({ strValue: 'Vesper', intValue: 1 });
  // The player is on page 2 when the list shrinks to three applicants, who fit on one page. The
  // dialog has to fall back to page 1 instead of showing an empty one.
  server.push(MsgId.S2C_313, { playerInfo: applicants.slice(0, 3) });
  await see('1/1');
  await tap('btnRejectAll');
  expect(sentRequests.at(-1)!.body).toEqual({ strValue: '', intValue: 0 });
  expect(isOpen(DialogName.FubenApplyDlg)).toBe(true);
});
