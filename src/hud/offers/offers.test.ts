/*
 * Tests offers and events from the outside: it raises game events and reads which buttons,
 * countdowns, bubbles and dialogs result. The buttons and managers are real, while network, log
 * and tables are replaced. Tests share the set of unlocked features and the button bar, which are
 * reset before each of them. Most tests unlock features first and then enter a map, since entering
 * makes the buttons check their state.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { step } from '../../engine/frame';
import { stage } from '../../engine/game';
import { ActManager } from '../../login/activities/act-manager';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { EdgeButtons } from '../../ui/main-screen/edge-buttons';
import { MsgManager } from '../../ui/messages/msg-manager';
import { hudServices } from '../services';
import { OfferManager } from './offer-manager';
import './register';

const { instance: events } = EventCenter;
/**
 * Ids of the unlocked features, with their prefix. The service provided below reads this set at
 * each call, so a test can unlock features at any time.
 */
const open = new Set<string>();
/**
 * Names without the "so_" prefix, which unlock() adds.
 */
const functions = ['tuoguan', 'tuijianguaji', 'teamfuben', 'xiyouboss', 'moxizhanchang', 'chuanshuopifu', 'shouchong'];
/**
 * A gift of three days, all of them GiftDayState.UNPAID.
 */
const unpaid = [-1, -1, -1];
let buttons: EdgeButtons;

/** Returns a function that answers the request about legendary skins. */
const replies = (body: object | undefined, code: number) =>
  ((_id: number, _body: object, hear: (...reply: unknown[]) => void) => hear(body, code)) as never;

/** Registers every dialog except that of the raids. */
for (const name of Object.values(DialogName))
  if (name !== DialogName.TeamFuBenView) dialogs.add(name, () => new BaseView());
provideServices(services, { isOpenById: (id) => open.has(id) });

beforeEach(() => {
  open.clear();
  GlobalData.destroy();
  // GMs don't get the survey.
  GlobalData.playerData.gm = 1;
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  // By default the player owns skin 501 but not 502, so one is left and the button for legendary
  // skins is shown. The reply comes at once, within the request.
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(replies({ list: [{ intValue: 1, strValue: '501' }] }, 0));
  setTable(DataFileName.ChuanShuoPFData, [
    { id: 'a', giftId: 501 },
    { id: 'b', giftId: 502 },
  ]);
  // Type 10 is among the busy map types, where the top-up button is hidden even if a gift is
  // unpaid.
  setTable(DataFileName.MapConfig, [{ id: 'f_arena', special: 10 }]);
  ActManager.getInstance();
  // OfferManager hears events only once it exists, so it has to be created before a test raises
  // one.
  OfferManager.getInstance();
  buttons = new EdgeButtons();
  stage.addChild(buttons.node);
});
afterEach(() => {
  buttons.destroy();
  SingletonManager.destroyAllInstances();
  vi.restoreAllMocks();
});

/** Returns the visible buttons, once all answers have come. */
async function shown(): Promise<string[]> {
  // Visibility may be a promise, as for legendary skins. Each round lets pending promise callbacks
  // run, so that the frame below already sees their results.
  for (let i = 0; i < 9; i++) await Promise.resolve();
  step(0.1);
  return buttons.node.nodes.filter(({ visible, label }) => visible && label).map(({ label }) => label);
}

async function enter(mapId: string): Promise<string[]> {
  // Has to precede the event, because its listeners read the current map from the player's data.
  GlobalData.playerData.curMapId = mapId;
  events.emit(EventType.MAP_ENTER, mapId);
  return shown();
}

const unlock = (names: readonly string[]) => {
  for (const name of names) open.add(`so_${name}`);
};
/**
 * Expected in the order of the buttons' "order" values. The raid button is missing although its
 * feature is among the functions, because its dialog isn't registered above.
 */
const usual = ['guajiNode', 'tuijianGuajiBtn', 'xiyouBossBtn', 'btnBattleFront', 'shouChongBtn', 'chuanshuoPifu'];
const claimed = [2, 2, 2];

// The dungeon cases differ in one point: [claimed, unpaid] still has a gift to buy, while [2, 1,
// 0] is paid for and only has days left to claim, which isn't enough to keep the button in a
// dungeon.
test.each<[what: string, mapId: string, functions: readonly string[], gifts: readonly number[][], names: string[]]>([
  ['nothing is unlocked', 'm1001', [], [unpaid], []],
  ['all is unlocked', 'm1001', functions, [unpaid], usual],
  ['every gift is claimed', 'm1001', ['shouchong'], [claimed, claimed], []],
  ['a dungeon, something is left to buy', 'f1001', functions, [claimed, unpaid], ['shouChongBtn']],
  ['a dungeon, all is bought', 'f1001', functions, [[2, 1, 0]], []],
  ['an arena', 'f_arena', functions, [unpaid], []],
])('%s', async (_what, mapId, unlocked, gifts, names) => {
  unlock(unlocked);
  // Copies the days, so that no test can change the shared arrays.
  GlobalData.playerData.shouChongStatus = gifts.map((ints, i) => ({ str: `${i}`, ints: [...ints] }));
  expect(await enter(mapId)).toEqual(names);
});

test('on maps with an "x" the buttons stay as they are, and no request is sent', async () => {
  unlock(['xiyouboss', 'chuanshuopifu']);
  const offered = ['xiyouBossBtn', 'chuanshuoPifu'];
  // Nothing was visible before, and undefined keeps it that way.
  expect(await enter('x1')).toEqual([]);
  expect(NetClient.sendMsgCallBack).not.toHaveBeenCalled();
  expect(await enter('m1001')).toEqual(offered);
  expect(await enter('x1')).toEqual(offered);
  // The only request comes from m1001. The second visit to x1 keeps the buttons without asking
  // again.
  expect(NetClient.sendMsgCallBack).toHaveBeenCalledTimes(1);
});

test('a refused request leaves the button for legendary skins as it was', async () => {
  unlock(['chuanshuopifu']);
  await enter('m1001');
  // Code 1 is a refusal, after which the promise of hasLegendsLeft never resolves.
  vi.mocked(NetClient.sendMsgCallBack).mockImplementation(replies(undefined, 1));
  expect(await enter('m1002')).toEqual(['chuanshuoPifu']);
});

test('the button for legendary skins stays until all of them are bought', async () => {
  unlock(['chuanshuopifu']);
  // Turns counts into a reply for the skins from 501 on: bought(1, 0) means that 501 is owned and
  // 502 isn't.
  const bought = (...counts: number[]) => ({
    list: counts.map((intValue, i) => ({ intValue, strValue: `${501 + i}` })),
  });
  vi.mocked(NetClient.sendMsgCallBack).mockImplementation(replies(bought(1, 0), 0));
  expect(await enter('m1001')).toEqual(['chuanshuoPifu']);
  vi.mocked(NetClient.sendMsgCallBack).mockImplementation(replies(bought(1, 1), 0));
  expect(await enter('m1002')).toEqual([]);
});

/**
 * Tells whether the countdown of a button is visible.
 */
const label = (button: string) => buttons.node.find(`${button}/txt_timereset`)?.visible;

test("the buttons of gifts and events follow the server's messages", async () => {
  const now = SvrTimeUtils.svrCurTime;
  // Returns a function that puts the gift into a state, with its end "left" milliseconds from now,
  // and reports the visible buttons and the countdown.
  const gift = (intValue: number, left: number) => async () => {
    vi.spyOn(hudServices, 'votLimitGiftInfo').mockReturnValue({ intValue, strValue: `${now + left}` } as never);
    events.emit(EventType.LimitTimeGift_UP);
    return [await shown(), label('xinshouGiftBtn')];
  };
  unlock(['jijieyuanzheng']);
  await enter('m1001');
  expect(await gift(0, 60_000)()).toEqual([['xinshouGiftBtn'], true]);
  // State 1 has no end: the button stays without a countdown, although the time given is already
  // reached.
  expect(await gift(1, 0)()).toEqual([['xinshouGiftBtn'], false]);
  expect(await gift(0, -1)()).toEqual([[], false]);
  // State 2 is over, whatever time is left.
  expect(await gift(2, 60_000)()).toEqual([[], false]);

  // The expedition needs both the value 1 and an end in the future. The second message sets the
  // value to 0, which hides the button.
  events.emit(1461, 0, { intValue: 1, strValue: `${now + 60_000}` });
  expect(await shown()).toEqual(['btnJiheyuanzheng']);
  events.emit(1461, 0, { intValue: 0, strValue: '0' });
  expect(await shown()).toEqual([]);
});

test('the phase of the battleground is shown on its button and announced', async () => {
  const news = vi.spyOn(MsgManager, 'showMsg').mockReturnValue();
  unlock(['moxizhanchang']);
  await enter('m1001');
  const told = async (phase: number) => {
    // The time comes as a string here. 119000 ms are 1.98 minutes, which are rounded up to the 2
    // in the announcement.
    events.emit(EventType.BATTLEFRONT_STATE_UP, { phase, leftTime: '119000' });
    await shown();
    // Emptying the recorded calls with splice keeps the messages of one phase out of the next
    // result. The pattern takes the text between "Valley " and the next tag.
    return [label('btnBattleFront'), news.mock.calls.splice(0).map(([text]) => /Valley (.*?)</.exec(text)?.[1])];
  };
  expect(await told(1)).toEqual([true, ['opens in 2 min!']]);
  expect(await told(2)).toEqual([false, ['is now active - join the battle!']]);
  // Phase 3 has no announcement, and its countdown is hidden as in phase 2.
  expect(await told(3)).toEqual([false, []]);
});

test('a player who has bought nothing gets a bubble after each defeat, also after closing one', async () => {
  const makeWay = vi.fn();
  events.on(EventType.FUBEN_HIDE_BOSSINFO, makeWay);
  const { playerData } = GlobalData;
  playerData.id = 'me';
  playerData.shouChongStatus = [{ str: '1', ints: [...unpaid] }];
  // The top-up feature is still locked, so this defeat stores an invitation but doesn't ask to
  // make room for a bubble.
  events.emit(EventType.THING_DEAD, 'me', '');
  expect(makeWay).not.toHaveBeenCalled();
  unlock(['shouchong']);
  await enter('m1001');
  const die = async (id: string) => {
    events.emit(EventType.THING_DEAD, id, '');
    await shown();
    return !!buttons.node.find('bubble')?.isShown;
  };
  // Removes the invitation left by the first defeat. Otherwise the bubble would already be there
  // when the other one dies.
  events.emit(EventType.SHOUCHONGTIP, false);
  expect([await die('other'), await die('me')]).toEqual([false, true]);
  expect(makeWay).toHaveBeenCalledTimes(1);
  // Hides the bubble as if it had been closed. The next defeat has to bring it back.
  buttons.node.find('bubble')!.parentNode!.visible = false;
  expect(await die('me')).toBe(true);
  // The first gift is now paid for, so the old invitation must no longer show.
  playerData.shouChongStatus = [{ str: '1', ints: [2, 1, 0] }];
  expect(await die('me')).toBe(false);
});

test('the limited-time offer opens on login and when a new one starts, but not while the player enters a dungeon', () => {
  const opened = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  const hear = (news: object) => {
    events.emit(EventType.LimitTimeGift_OPEN, { show: true, ...news });
    // A proposed dialog waits for its turn, so some frames have to pass before it opens.
    for (let left = 4; left > 0; left--) TimeManager.getInstance().onFrame(1);
    return opened.mock.calls.splice(0).flat();
  };
  const pack = [DialogName.LimitTimeGiftDlg, undefined];
  // Without either flag the offer is stored but not proposed. No time is given, so it never ends
  // and remains valid until its turn.
  expect([hear({ isFirstLogin: true }), hear({}), hear({ isOpenGift: true })]).toEqual([pack, [], pack]);
  // Pretends that the loading dialog of a dungeon is open.
  LayerManager.instance = { isOpened: (name: DialogName) => name === DialogName.FubenLoadingDlg } as never;
  expect(hear({ isFirstLogin: true })).toEqual([]);
  LayerManager.instance = undefined;
  // The offer held back during loading isn't made up for afterwards.
  expect(hear({})).toEqual([]);
});

test('the red envelope opens once, and only for new players', async () => {
  const opened = vi.spyOn(LayerManager, 'showDlgById').mockReturnValue();
  const { playerData } = GlobalData;
  playerData.isHaveRedPacket = true;
  // The dungeon leaves the envelope pending, m1001 proposes it and clears the flag, and m1002
  // finds nothing left to propose.
  for (const map of ['f1001', 'm1001', 'm1002']) await enter(map);
  expect(opened.mock.calls).toEqual([[DialogName.SpringRedDlg, undefined]]);
  playerData.isHaveRedPacket = true;
  // An unlocked AFK feature marks the player as no longer new, so the pending envelope isn't
  // proposed.
  unlock(['tuoguan']);
  await enter('m1001');
  expect(opened).toHaveBeenCalledTimes(1);
});
