import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const PLACE = 'f2001';
/** Of a chest. */
const CAN_OPEN = 1;
/** Seconds for three groups: each higher bid takes some more. */
const ALL = 400;
/** Frames by which one phone may hear something later than another. */
const LATE = 2;
/** Seconds until a lost connection is there again. */
const BACK = 3;

const enterPlace = (player: Player) => player.until(({ map }) => map.id === PLACE && map.isSharp);
const shared = (player: Player) => {
  const { loot } = player.state();
  return loot && JSON.stringify([loot.live, loot.groups]);
};
/** Pieces of gear in his bag. */
const gearOf = (player: Player) => Object.keys(player.state().items[ItemIndex.pteEquipBag] ?? {}).length;

test('all see the same rolls, who needs a piece comes before who is greedy, and the winners have their pieces', async () => {
  const ward = await play('account=guard&open');
  const mercy = await play('account=healer&open');
  const both = [ward, mercy];
  await tapAll(ward, 'tabDungeons', 'Heroic', PLACE, 'btnCreate2', 'btnCreate');
  await ward.see('Dismiss Team');
  await tapAll(mercy, 'tabDungeons', 'Team Finder', 'list1/btnLookRoom', 'Join');
  await mercy.see('Leave Team');
  ward.order('people,3');
  await ward.until(({ room }) => room?.members.length === 5);
  await ward.tap('Start Dungeon');
  for (const player of both) await player.tap('btnReady');
  for (const player of both) await enterPlace(player);

  ward.order('clear,1');
  await ward.until(({ chests }) => chests[0] === CAN_OPEN);
  await tapAll(ward, 'btnChests', 'FubenBoxDlg/btnOpen');
  for (const player of both) await player.see('Highest roller wins');
  const had = both.map(gearOf);

  let different = 0;
  const won: string[] = [];
  for (let group = 0; group < 3; group++) {
    await ward.until(({ loot }) => loot?.live === group);
    await ward.tap('need0');
    await mercy.tap('greed0');
    await ward.until(({ loot }) => {
      different = shared(ward) === shared(mercy) ? 0 : different + 1;
      expect(different).toBeLessThanOrEqual(LATE);
      const { winner = '', bids = {} } = loot?.groups[group] ?? {};
      if (!winner) return false;
      expect(Object.keys(bids)).toHaveLength(5);
      won.push(winner);
      return true;
    });
  }
  // Who has needed it gets it before whoever would only sell it.
  const { id: greedy } = mercy.state().player;
  expect(won).not.toContain(greedy);
  for (const player of both) await player.see('Tap to close');
  const wins = both.map((player) => won.filter((winner) => winner === player.state().player.id).length);
  expect(both.map((player, i) => gearOf(player) - had[i]!)).toEqual(wins);
});

test('a bid stays while the player fights on, after a lost connection and on another phone', async () => {
  let ward = await play('account=captain&open');
  const hasBid = () => ward.until(({ loot }) => loot?.chosen[0] === 0);
  ward.order('addmoney,50000');
  ward.order(`run,${PLACE}`);
  await enterPlace(ward);
  ward.order('loot,gold');
  await tapAll(ward, 'raise0', 'raise0', 'raise0');
  await ward.see('10,000');
  await tapAll(ward, 'raise0', 'raise0', 'bid0');
  await hasBid();

  // A touch of the world folds the sheet away.
  ward.touch({ x: 375, y: 250 });
  await ward.until(({ dialogs }) => !dialogs.includes('FubenRewardDlg'));
  await ward.tap('btnGo');
  await ward.until(({ fight }) => fight.target);
  await ward.tap('tuichuBtn');
  await ward.tap('Continue');
  await ward.tap('btnLoot');
  await ward.see('FubenRewardDlg');

  ward.order('kick');
  await pass(BACK);
  await hasBid();
  await ward.see('FubenRewardDlg');
  ward.close();
  ward = await play('account=captain&open');
  await hasBid();
  await ward.see('FubenRewardDlg');
  await ward.until(({ loot }) => !loot, ALL);
  await ward.see('Tap to close');
});
