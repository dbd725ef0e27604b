import { expect, test } from 'vitest';
import { ItemIndex } from '../src/core/constants/codes.ts';
import { type Player, pass, play } from './driver/play.ts';
import { tapAll } from './driver/taps.ts';

const DUNGEON_ID = 'f2001';
/** State of a chest that can be opened. */
const CAN_OPEN = 1;
/** Seconds until three groups of items are given away. Each higher bid extends the time. */
const LOOT_SECONDS = 400;
/** Maximum number of frames for which two phones may show different states. */
const MAX_LATE_FRAMES = 2;
/** Seconds until a client has reconnected after a lost connection. */
const RECONNECT_SECONDS = 3;

const waitForDungeon = (player: Player) => player.until(({ map }) => map.id === DUNGEON_ID && map.isSharp);
const lootState = (player: Player) => {
  const { loot } = player.state();
  return loot && JSON.stringify([loot.live, loot.groups]);
};
/** Returns the pieces of gear in the player's bag. */
const gearOf = (player: Player) => Object.keys(player.state().items[ItemIndex.pteEquipBag] ?? {}).length;

test('all see the same rolls, "need" beats "greed", and the winners get their items', async () => {
  const ward = await play('account=guard&open');
  const mercy = await play('account=healer&open');
  const both = [ward, mercy];
  await tapAll(ward, 'tabDungeons', 'Heroic', DUNGEON_ID, 'btnCreate2', 'btnCreate');
  await ward.see('Dismiss Team');
  await tapAll(mercy, 'tabDungeons', 'Team Finder', 'list1/btnLookRoom', 'Join');
  await mercy.see('Leave Team');
  ward.order('people,3');
  await ward.until(({ room }) => room?.members.length === 5);
  await ward.tap('Start Dungeon');
  for (const player of both) await player.tap('btnReady');
  for (const player of both) await waitForDungeon(player);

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
      different = lootState(ward) === lootState(mercy) ? 0 : different + 1;
      expect(different).toBeLessThanOrEqual(MAX_LATE_FRAMES);
      const { winner = '', bids = {} } = loot?.groups[group] ?? {};
      if (!winner) return false;
      expect(Object.keys(bids)).toHaveLength(5);
      won.push(winner);
      return true;
    });
  }
  // "Need" beats "greed": the player who only wants to sell the item doesn't get it.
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
  ward.order(`run,${DUNGEON_ID}`);
  await waitForDungeon(ward);
  ward.order('loot,gold');
  await tapAll(ward, 'raise0', 'raise0', 'raise0');
  await ward.see('10,000');
  await tapAll(ward, 'raise0', 'raise0', 'bid0');
  await hasBid();

  // A tap on the world collapses the loot sheet.
  ward.touch({ x: 375, y: 250 });
  await ward.until(({ dialogs }) => !dialogs.includes('FubenRewardDlg'));
  await ward.tap('btnGo');
  await ward.until(({ fight }) => fight.target);
  await ward.tap('tuichuBtn');
  await ward.tap('Continue');
  await ward.tap('btnLoot');
  await ward.see('FubenRewardDlg');

  ward.order('kick');
  await pass(RECONNECT_SECONDS);
  await hasBid();
  await ward.see('FubenRewardDlg');
  ward.close();
  ward = await play('account=captain&open');
  await hasBid();
  await ward.see('FubenRewardDlg');
  await ward.until(({ loot }) => !loot, LOOT_SECONDS);
  await ward.see('Tap to close');
});
