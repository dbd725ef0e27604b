/*
 * Checks the rules for locks, defeat and revival as plain functions, then plays the boss page
 * through the guild dialog with a simulated finger and server. Before each test the tables, the
 * scene, the player and his guild are set up afresh. openBosses opens the dialog and answers its
 * request for bosses; the tests then tap, and look at the texts shown and the requests sent. Time
 * passes only as far as runSeconds lets it in these steps, so waits are written out where
 * something has to open or move.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { DAY, HOUR } from '../../../core/time/time-display';
import { stage } from '../../../engine/game';
import { make } from '../../../engine/make';
import { loadScene } from '../../../engine/scenes';
import { screen } from '../../../engine/screen';
import { visibleArea } from '../../../engine/shown';
import { runSeconds, swipe } from '../../../engine/testing/finger';
import { player } from '../../../engine/testing/player';
import { shownTexts } from '../../../engine/testing/shown-texts';
import '../../../items/widgets/register';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import '../../../ui/feature';
import { Column } from '../../../ui/kit/box';
import '../../../ui/kit/icons-in-game';
import { type GuildBoss, GuildManager } from '../guild-manager';
import { isBeaten, lockReasonOf, msUntilRevival } from './boss-checks';
import './register';

const [ELDER, DEPUTY] = [3, 2];

// The rows also fix the order of the reasons: in the second one the guild's level, the previous
// boss and the rank are all in the way, and the level is named. Status 1 and 2 of the previous
// boss both count as defeated.
test.each<[level: number, guildLv: number, job: number, before: number | undefined, lock: string]>([
  [5, 4, DEPUTY, 1, 'Unlock at Guild Lv 5'],
  [5, 4, ELDER, 0, 'Unlock at Guild Lv 5'],
  [3, 4, DEPUTY, 0, 'Unlocked after defeating previous boss'],
  [3, 4, ELDER, 1, 'Req Guild Leader/Officer permissions'],
  [3, 4, ELDER, 2, 'Req Guild Leader/Officer permissions'],
  [3, 4, DEPUTY, 2, ''],
  [1, 4, DEPUTY, undefined, ''],
])('a boss of level %i, for a guild of level %i, job %i, with %s before him: "%s"', (level, lv, job, before, lock) => {
  const previous = before === undefined ? undefined : { myAwardStatus: before };
  const hunter = { lv, isOfficer: job === DEPUTY };
  expect(lockReasonOf({ enable: 0 }, { level }, previous, hunter)).toBe(lock);
  // An enabled boss has no lock at all, whatever the other conditions say.
  expect(lockReasonOf({ enable: 1 }, { level }, previous, hunter)).toBeUndefined();
});

// The first row matters most: no chests are left, yet the boss hasn't fallen, so he isn't beaten.
test.each([
  [0, 0, false],
  [1, 0, true],
  [2, 0, true],
  [1, 3, false],
])('with chest status %i and %i chests left, the boss is beaten: %s', (myAwardStatus, lefttimeBox, beaten) => {
  expect(isBeaten({ myAwardStatus, lefttimeBox })).toBe(beaten);
});

/** The game's day begins at 5:00 UTC. */
test.each([
  ['Friday', '2026-07-03T15:00:00Z', 2 * DAY + 14 * HOUR],
  ['Sunday', '2026-07-05T15:00:00Z', 14 * HOUR],
  ['Sunday, though it is Monday elsewhere', '2026-07-06T04:00:00Z', HOUR],
  ['Monday', '2026-07-06T05:00:00Z', 7 * DAY],
])('on a %s, the bosses revive when Sunday ends', (_, date, left) => {
  // Friday is weekday 5, so (7 - 5) % 7 adds 2 days to the 14 hours left of the current one.
  // Sunday is 0, and the outer remainder turns 7 into 0; without it the whole next week would be
  // added.
  expect(msUntilRevival(Date.parse(date))).toBe(left);
});

/**
 * An open, undefeated boss with one free challenge; a test names just the fields that matter to
 * it. The cast covers fields of GuildBoss that are left out.
 */
const boss = (mapId: string, about: Partial<GuildBoss>): GuildBoss =>
  ({
    mapId,
    enable: 1,
    sumDamage: 0,
    lefttimeBox: 50,
    myFreeCount: 1,
    canQuick: 0,
    myAwardStatus: 0,
    ...about,
  }) as GuildBoss;

/**
 * Level 1 is below the guild's level 4, so in the page tests a lock can't come from the level.
 */
const quarry = (id: string) => ({
  id,
  name: 'Ogre',
  url: '',
  model: 'ogre',
  level: 1,
  needDamage: 100,
  maxChest: 50,
  cost1: 10_000,
  cost2: 100,
  awardsCondition: 3,
  awards: [['I1', '2']],
  box: '',
  bossHp: 0,
});

/**
 * Read when the dialog refreshes, so a test has to change it before opening the dialog.
 */
let isBossWanted = true;
/** Stands in for the guild dialog, with its events page. */
class Window extends BaseDialog {
  private readonly page = make(Column, { style: { width: screen.width, height: screen.height } });
  view = () => this.page;
  override refresh(): void {
    this.showSubView(DialogName.GuildBossDlgUI, this.page, 1, isBossWanted);
  }
}
dialogs.add(DialogName.GuildDlg, () => new Window());

beforeEach(async () => {
  isBossWanted = true;
  setTable(DataFileName.GuildBossData, ['a', 'b'].map(quarry));
  setTable(DataFileName.GuildConstData, [{ id: 'bossCostBindGold', value: '20' }]);
  setTable(DataFileName.FamilyActiveCfg, [{ id: 'gonghui_boss', lv: 1 }]);
  setTable(DataFileName.TouXiangData, []);
  await loadScene('main');
  await server.open();
  Object.assign(GlobalData.playerData, { id: 'me', race: 1, vocation: 6, curMapId: 'm1' });
  GuildManager.getInstance();
  // These numbers carry the tests below: the rank makes the player an officer, 8000 is short of
  // the 10,000 for unlocking, and 2 donations are one short of the 3 for a chest.
  Object.assign(GuildManager.getGuildInfo(), { lv: 4, rank: DEPUTY, money: 8000, weekJXNum: 2, guildId: 'g' });
});

async function openBosses(...bossInfo: GuildBoss[]): Promise<void> {
  LayerManager.showDlgById(DialogName.GuildDlg);
  runSeconds(0.3);
  // Opening the dialog sends the request. The latest one is answered, as earlier ones may be in
  // the record too.
  sentRequestsOf(MsgId.C2S_274).at(-1)!.answer({ bossInfo });
  runSeconds(0.5);
}

test('a chest can be opened only after enough donations, and says so', async () => {
  await openBosses(boss('a', { myAwardStatus: 1, sumDamage: 100 }));
  await player.tap('btnChest');
  runSeconds(0.3);
  expect(shownTexts()).toContain('Guild Donate for 3 times to claim');
  expect(sentRequestsOf(MsgId.C2S_273)).toEqual([]);
  GuildManager.getGuildInfo().weekJXNum = 3;
  // Tapped twice on purpose: while the first request is unanswered, the second tap must not send
  // another.
  await player.tap('btnChest');
  await player.tap('btnChest');
  expect(sentRequestsOf(MsgId.C2S_273).map(({ body }) => body.str)).toEqual(['a']);
});

test('an officer unlocks the next boss, and sees whether the funds suffice', async () => {
  await openBosses(boss('a', { myAwardStatus: 2, sumDamage: 100 }), boss('b', { enable: 0 }));
  // The officer sees this boss at once, without choosing him: the first is defeated, none is open
  // and undefeated, so nextBossOf takes the one who can be unlocked.
  expect(shownTexts()).toContain('8,000/10,000');
  await player.tap('btnDiamonds');
  expect(sentRequestsOf(MsgId.C2S_271).map(({ body }) => body)).toEqual([{ intValue: 0, strValue: 'b' }]);
  // Counted before the answer, because the answer itself must trigger a new request for the
  // bosses.
  const before = sentRequestsOf(MsgId.C2S_274).length;
  sentRequestsOf(MsgId.C2S_271)[0]!.answer();
  expect(sentRequestsOf(MsgId.C2S_274)).toHaveLength(before + 1);
});

test('requests of other views for the bosses don’t change the overview', async () => {
  isBossWanted = false;
  LayerManager.showDlgById(DialogName.GuildDlg);
  runSeconds(0.3);
  // Pushed without a request from this dialog, as happens when another view has asked for the
  // bosses.
  server.push(MsgId.S2C_274, { bossInfo: [boss('a', {})] });
  runSeconds(0.5);
  expect(shownTexts()).toContain('Guild Duel');
  expect(shownTexts()).not.toContain('Challenge');
});

test.each([
  ['their page', true],
  ['the overview', false],
])('on %s seven bosses scroll, and keep their position after an update', async (_, isPage) => {
  const ids = [...'abcdefg'];
  setTable(DataFileName.GuildBossData, ids.map(quarry));
  const bosses = ids.map((id) => boss(id, {}));
  isBossWanted = isPage;
  await openBosses(...bosses);
  const placeOf = (id: string) => visibleArea(stage.find(id)!);
  // The last card starts beyond the right edge, otherwise the swipe would prove nothing.
  expect(placeOf('g').left).toBeGreaterThan(screen.width);
  const { left, top } = placeOf('c');
  // Drags the third card to the left edge, starting a little below its top so that the finger is
  // on the card.
  swipe(left, top + 20, { x: -left });
  runSeconds(3);
  const place = placeOf('g');
  expect(place.left).toBeLessThan(screen.width);
  // The change of day makes the dialog ask for the bosses again. The same seven come back, so the
  // strip has no reason to move.
  EventCenter.instance.emit(EventType.DAY_UPDATE);
  sentRequestsOf(MsgId.C2S_274).at(-1)!.answer({ bossInfo: bosses });
  runSeconds(1);
  expect(placeOf('g')).toEqual(place);
});

test('a quick challenge skips the fight, once the player has agreed', async () => {
  await openBosses(boss('a', { canQuick: 1 }));
  await player.tap('quick');
  await player.see("Quick Challenge uses this week's highest DMG");
  // The tap on the switch alone doesn't turn it on; this confirmation does.
  await player.tap('Confirm');
  runSeconds(0.5);
  await player.tap('btnChallenge');
  expect([sentRequestsOf(MsgId.C2S_272).length, sentRequestsOf(MsgId.C2S_209).length]).toEqual([1, 0]);
  sentRequestsOf(MsgId.C2S_272)[0]!.answer();
  // The switch is still on after the quick challenge, and turning it off needs no consent. The
  // next challenge is therefore a normal one. It now costs diamonds, but the boss hasn't fallen,
  // so no question comes up.
  await player.tap('quick');
  await player.tap('btnChallenge');
  expect(sentRequestsOf(MsgId.C2S_209).map(({ body }) => body.str)).toEqual(['a']);
});

// Each of the last two rows drops one condition: first the price, then the defeat. The fallen boss
// still has the default 50 chests, without which he couldn't be challenged at all.
test.each([
  [{ myAwardStatus: 2, myFreeCount: 0 }, true],
  [{ myAwardStatus: 2, myFreeCount: 1 }, false],
  [{ myAwardStatus: 0, myFreeCount: 0 }, false],
])('only a challenge that costs diamonds for a fallen boss asks first: %j, %s', async (about, isAsked) => {
  await openBosses(boss('a', about));
  await player.tap('btnChallenge');
  expect(sentRequestsOf(MsgId.C2S_209)).toHaveLength(isAsked ? 0 : 1);
  if (!isAsked) return;
  await player.see('This boss has fallen.');
  await player.tap('Confirm');
  expect(sentRequestsOf(MsgId.C2S_209)).toHaveLength(1);
});
