/*
 * Drives the rooms of `FubenManager` with pushed server messages, map changes and taps, and checks
 * what the player ends up with. The table test crosses five starting states with ten happenings
 * for two maps, and compares the short text from `outcome` with `outcomes`. The later tests follow
 * single paths through the dialogs, answering or refusing the requests that these send. The rooms
 * are shared by all tests, so `beforeEach` clears them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { FloatingBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { UserConfigConst } from '../../core/user-config-const';
import { loadScene } from '../../engine/scenes';
import { shownNodes } from '../../engine/shown';
import { runSeconds } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { PopManager } from '../../ui/popups/pop-manager';
import '../room-dialogs/register';
import { samplePartners, sampleRoom } from '../room-dialogs/sample-room';
import { fubenTable } from '../tables';
import { FubenManager } from './fuben-manager';
import './register';

const { tap, see, gone } = player;
const { FubenEnterDlg, FubenMatchDlg } = DialogName;
const rooms = () => FubenManager.getInstance().rooms;
const layers = () => LayerManager.instance!;
/**
 * The spy still calls the real `showPop`, so questions really open and can be closed, while
 * `outcome` reads their texts from the recorded calls.
 */
const showPop = vi.spyOn(PopManager, 'showPop');

const dungeon = {
  name: 'Mill',
  isShow: 2,
  ignore: 0,
  boss: [],
  zhanli: 1400,
  stamina: 0,
  armor: 0,
  tickets: [],
  doubleTicket: [],
  conditionMagicList: [],
  conditionMagicPars: [],
};

beforeEach(async () => {
  motion.isReduced = true;
  setTable(DataFileName.FubenConfig, [
    { id: 'f2001', ...dungeon },
    { id: 'f3001', ...dungeon, maxCeng: 9 },
  ]);
  setTable(DataFileName.ConstantData, [{ key: 'FubenReadyTime', value: '20000' }]);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', origanlName: 's1.Ava' });
  Object.assign(rooms(), { currentRoom: null, match: null });
  rooms().forgetRoom();
  showPop.mockClear();
});

const enterMap = (mapId: string) => EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, mapId);
/** The great realm has other messages than heroic dungeons. */
const blocks = {
  f2001: { start: MsgId.S2C_309, applicants: MsgId.S2C_313, accept: MsgId.C2S_305, time: MsgId.S2C_317 },
  f3001: { start: MsgId.S2C_797, applicants: MsgId.S2C_786, accept: MsgId.C2S_793, time: MsgId.S2C_795 },
} as const;
type Block = keyof typeof blocks;

/**
 * The player is `me`, so with Maud as leader `isLeader` is false. Otherwise `handleMemberRemoved`
 * would show no message when the room is dismissed.
 */
const another = { leaderId: 'Maud' };
const his = (mapId: Block) => sampleRoom({ mapId, ...another });

/**
 * The order of the keys matters: `Object.values` runs the states in this order, and each row of
 * `outcomes` lists its results in the same one.
 */
const states = {
  idle: () => {},
  matching: (mapId: Block) => rooms().beginMatch({ mapId, fpData: [0] }),
  'in a room': (mapId: Block) => rooms().enterRoom(his(mapId)),
  'ready check': (mapId: Block) => {
    rooms().enterRoom(his(mapId));
    server.push(blocks[mapId].start);
  },
  'in a run': (mapId: Block) => {
    // The map change makes the rooms forget the room again, so a run begins without room or
    // button. That is why the last result in each row equals the first.
    rooms().enterRoom(his(mapId));
    enterMap(mapId);
  },
} as const;

/**
 * `another room` leaves out the first player of the sample, so `isMine` rejects it and nothing
 * changes. S2C_308 with the player's own id means removal; any other id counts as dismissal of the
 * room.
 */
const happenings = {
  'own room': (mapId: Block) => server.push(MsgId.S2C_303, his(mapId)),
  'another room': (mapId: Block) =>
    server.push(MsgId.S2C_303, { ...his(mapId), roomId: '2', playerInfo: his(mapId).playerInfo.slice(1) }),
  'placed in a room': (mapId: Block) => server.push(MsgId.S2C_311, his(mapId)),
  'removed from the room': () => server.push(MsgId.S2C_308, { playerId: 'me' }),
  'room dismissed': () => server.push(MsgId.S2C_308, { playerId: '' }),
  'the leader starts': (mapId: Block) => server.push(blocks[mapId].start),
  'a new applicant': (mapId: Block) =>
    server.push(blocks[mapId].applicants, { playerInfo: samplePartners().players.slice(0, 1) }),
  'into a dungeon': (mapId: Block) => enterMap(mapId),
  'to another map': () => enterMap('m1001'),
  'a reconnect': () => EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED),
} as const;

/**
 * Returns what the player has: a room or matchmaking, the floating button, whether that calls for attention, and the
 * open question or message.
 */
function outcome(): string {
  const button = layers().floatingBtns.find(({ type }) => type === FloatingBtnType.Fuben);
  // The parts keep this order and absent ones are dropped: matchmaking with a quiet button reads
  // `match button`, and a button that calls is in capitals.
  return [
    rooms().currentRoom && 'room',
    rooms().match && 'match',
    button && (button.showTips ? 'BUTTON' : 'button'),
    layers().isOpened(FubenEnterDlg) && 'ready?',
    ...showPop.mock.calls.map(([text]) => `"${text}"`),
  ]
    .filter(Boolean)
    .join(' ');
}

/**
 * In `outcome`, `ready?` stands between the button and the message, which is why the table inserts
 * it after `BUTTON` for the state with the ready check.
 */
const PLACED = 'room BUTTON "Join team of【Mill】. Go check it？"';
const REMOVED = '"You have been removed from the Team by the leader"';
const GONE = '"Your dungeon Team has been disbanded"';
const ROOM = 'room button';
const MATCH = 'match button';
const CHECK = 'room button ready?';

/** Expected results, in the order of the states. */
const outcomes: Readonly<Record<keyof typeof happenings, readonly string[]>> = {
  'own room': [ROOM, ROOM, ROOM, CHECK, ROOM],
  'another room': ['', MATCH, ROOM, CHECK, ''],
  'placed in a room': [PLACED, PLACED, PLACED, PLACED.replace('BUTTON', 'BUTTON ready?'), PLACED],
  'removed from the room': [REMOVED, `${MATCH} ${REMOVED}`, REMOVED, REMOVED, REMOVED],
  'room dismissed': ['', MATCH, GONE, GONE, ''],
  'the leader starts': ['', MATCH, CHECK, CHECK, ''],
  'a new applicant': ['', 'match BUTTON', 'room BUTTON', 'room BUTTON ready?', ''],
  'into a dungeon': ['', MATCH, '', '', ''],
  'to another map': ['', MATCH, ROOM, CHECK, ''],
  'a reconnect': ['', MATCH, '', '', ''],
};

const cases = (Object.keys(blocks) as Block[]).flatMap((mapId) =>
  (Object.keys(happenings) as (keyof typeof happenings)[]).map((what) => [mapId, what] as const),
);

test.each(cases)('%s, %s: room, matchmaking and questions afterwards, in each state', (mapId, what) => {
  // All five states run within one test, so each round reads its outcome first and then cleans up.
  // Recorded messages that were not cleared would show up in the outcome of the next state.
  const seen = Object.values(states).map((begin) => {
    begin(mapId);
    happenings[what](mapId);
    const found = outcome();
    Object.assign(rooms(), { currentRoom: null, match: null });
    rooms().leaveRoom();
    layers().closeDlg(DialogName.CommonPopDlg);
    showPop.mockClear();
    return found;
  });
  expect(seen).toEqual(outcomes[what]);
});

test.each(Object.keys(blocks) as Block[])(
  '%s: the ready check shows who is ready, and says when it has timed out',
  async (mapId) => {
    const { start, accept, time } = blocks[mapId];
    rooms().enterRoom({ ...his(mapId), ready: [] });
    server.push(start);
    // The check has asked the server for its time. With 15,000 ms left, it must still be open
    // after 0.1 + 13 = 13.1 s and closed after 15.1 s.
    sentRequestsOf(time).at(-1)!.answer({ it: 15_000 });
    await tap('btnReady');
    expect(sentRequestsOf(accept)[0]!.body).toMatchObject({ mapId, roomId: '1' });
    // Partners are ready from the start.
    const countReady = () => shownNodes().filter(({ label }) => label === 'isReady').length;
    const before = countReady();
    server.push(MsgId.S2C_303, { ...his(mapId), ready: ['me'] });
    runSeconds(0.1);
    expect(countReady()).toBe(before + 1);
    runSeconds(13);
    expect(layers().isOpened(FubenEnterDlg)).toBe(true);
    runSeconds(2);
    await see('Prepare to time out, unable to start the game');
    // The timeout ends only the check: the player keeps the room, but its `ready` list is emptied.
    expect([layers().isOpened(FubenEnterDlg), rooms().currentRoom!.ready]).toEqual([false, []]);
    await tap('btnOk');
    await see('Leave Team');
  },
);

test('matchmaking needs a loot mode, goes on without its dialog, and ends when a room is found', async () => {
  const open = (row?: unknown) => LayerManager.showDlgById(FubenMatchDlg, row);
  const search = () => sentRequestsOf(MsgId.C2S_310).at(-1)!;
  open(fubenTable.get('f2001'));
  // Roll is selected when the dialog opens, so this tap leaves no mode. The second tap on Roll
  // selects it again, and together with Diamond Bid the request has the types 0 and 2.
  await tap('Roll');
  await tap('btnMatch');
  await see('Select at least one loot mode for matchmaking');
  await tap('Roll');
  await tap('Diamond Bid');
  await tap('btnMatch');
  // A `type` of 0 starts matchmaking; the cancel button below sends 1.
  expect(search().body).toMatchObject({ mapId: 'f2001', types: [0, 2], type: 0 });
  search().refuse();
  await tap('btnMatch');
  // The dialog closes before the answer arrives. The match must begin all the same, with the
  // floating button as the way back to it.
  layers().closeDlg(FubenMatchDlg);
  search().answer();
  expect(outcome()).toBe('match button');
  // The dialog is opened for another map, but cancelling must name f2001, the map of the running
  // matchmaking. A refused cancellation leaves it running, so the cancel button stays.
  open(fubenTable.get('f3001'));
  await tap('btnCancel');
  expect(search().body).toMatchObject({ mapId: 'f2001', type: 1 });
  search().refuse();
  await see('btnCancel');
  server.push(MsgId.S2C_311, his('f2001'));
  expect([layers().isOpened(FubenMatchDlg), rooms().match]).toEqual([false, null]);
  // The ready check closes the question, which would lie above it.
  server.push(MsgId.S2C_309);
  expect([layers().isOpened(DialogName.CommonPopDlg), layers().isOpened(FubenEnterDlg)]).toEqual([false, true]);
});

test('a player whose team is dismissed sees a message, and the question about the room closes', async () => {
  server.push(MsgId.S2C_311, his('f2001'));
  await see('Go check it');
  // `handleMemberRemoved` shows its message while the room is still known, then `leaveRoom`
  // withdraws the question by its text. The message has a different text and stays open.
  server.push(MsgId.S2C_308, { playerId: '' });
  await see('has been disbanded');
  await gone('Go check it');
});

test('the skill set of a partner is remembered, and an unreadable setting stays unchanged', () => {
  const name = UserConfigConst.partnersProgramsSetTeamFuben;
  SetManager.setGlobalConfig(name, '');
  FubenManager.setPartnerProgramIndex('Maud', 2);
  const found = ['Maud', 'Isolde', ''].map((id) => FubenManager.getPartnerProgramIndex(id));
  expect([SetManager.getGlobalConfig(name), ...found]).toEqual(['{"Maud":2}', 2, 0, 0]);
  const complaint = vi.spyOn(MyLog, 'error').mockReturnValue();
  // This text is not valid JSON. Saving must log an error and leave it alone rather than overwrite
  // it, and reading falls back to 0.
  SetManager.setGlobalConfig(name, '{Maud');
  FubenManager.setPartnerProgramIndex('Maud', 1);
  expect([SetManager.getGlobalConfig(name), FubenManager.getPartnerProgramIndex('Maud')]).toEqual(['{Maud', 0]);
  expect(complaint).toHaveBeenCalledWith('FubenManager ---', expect.anything());
});

// The replies are functions because no request exists yet when this table is built. A refusal runs
// the `end` callback of `repeatMatch`, which ends the match; an answer leaves it as it is.
test.each([
  ['goes on', () => sentRequestsOf(MsgId.C2S_310)[0]!.answer(), MATCH],
  ['ends after a refusal', () => sentRequestsOf(MsgId.C2S_310)[0]!.refuse(), ''],
])('when the player comes back, matchmaking %s', (_, reply, end) => {
  rooms().beginMatch({ mapId: 'f2001', fpData: [0, 2] });
  inquiries.get('matching')!.ask();
  expect(sentRequestsOf(MsgId.C2S_310)[0]!.body).toMatchObject({ mapId: 'f2001', types: [0, 2], type: 0 });
  reply();
  expect(outcome()).toBe(end);
});
