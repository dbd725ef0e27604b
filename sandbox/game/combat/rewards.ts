/*
 * Pays out for a killed monster. A listener gives every killer gold and experience, then rolls for
 * gear, and at last hands out the monster's own rewards: all of them to each player among the
 * killers of a lord, otherwise one at a time to the first killer. Items take the same way through
 * `dropItem`, which picks one of three places for them: the AFK record, the region's keeper or the
 * ground.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { LORD } from '../../tables/monsters.ts';
import { characterEvents } from '../characters/events.ts';
import { foundCount } from '../characters/racial-abilities.ts';
import { gainExperience } from '../characters/strength.ts';
import { rollGearDrop } from '../items/loot.ts';
import type { Character } from '../world/beings/characters.ts';
import { GroundItem } from '../world/beings/items-and-traps.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { randomCellIn } from '../world/strolling.ts';
import { rewardFor } from './kills.ts';

/** Number of kills in which a character gets one drop. The first kill brings the drop. */
const KILLS_PER_DROP = 3;
/**
 * Counts by character object, so a new object for the same role starts at 0 again, and its first
 * kill brings a drop.
 */
const killCounts = new WeakMap<Character, number>();

characterEvents.killsMonster.add('rewards', ({ monster, killers }) => {
  const { lv } = monster.strength;
  const { keeper } = monster.region;
  for (const killer of killers) {
    const { exp, gold } = rewardFor(monster, killer);
    killer.keep({ net_bind_money: killer.read(NET_ATT.net_bind_money) + gold });
    if (exp) killer.keep(gainExperience(killer.role, exp));
  }
  const isLord = monster.row.mainType === LORD;
  for (const killer of killers) {
    const { role } = killer;
    const gear = role.player && (keeper ? keeper.rollGear(monster, role) : rollGearDrop({ lv, isLord }, role));
    if (gear) dropItem(monster, killer, gear);
  }
  // The early return also keeps kills of lords out of `killCounts`.
  if (isLord) {
    for (const killer of killers) if (killer.role.player) dropAll(monster, killer);
    return;
  }
  const [best] = killers;
  if (!best?.role.player) return;
  const count = killCounts.get(best) ?? 0;
  killCounts.set(best, count + 1);
  // `count` is the number before this kill: 0, 3 and 6 bring a drop, which are the first, fourth
  // and seventh kill.
  if (count % KILLS_PER_DROP === 0) dropOne(monster, best);
});

function dropOne(monster: Monster, owner: Character): void {
  // Without any rewards the index is 0 and finds no row, so nothing drops.
  const [tempId] = monster.row.rewards[Math.floor(Math.random() * monster.row.rewards.length)] ?? [];
  if (tempId) dropItem(monster, owner, tempId, foundCount(owner.role, tempId));
}

/** Drops all rewards of a boss for a character who has helped to kill the boss. */
function dropAll(monster: Monster, owner: Character): void {
  for (const [tempId = '', count] of monster.row.rewards) dropItem(monster, owner, tempId, Number(count));
}

/** Drops an item for a character. In a dungeon the character gets the item at once, without picking it up. */
export function dropItem(monster: Monster, owner: Character, tempId: string, count = 1): void {
  const { region } = monster;
  if (owner.afkRecorder) {
    owner.afkRecorder.recordFind(tempId, count);
    return;
  }
  if (region.keeper) {
    // If the keeper gives no rewards for this monster, the item is gone; it doesn't fall to the
    // ground instead.
    if (region.keeper.givesRewards(monster, owner.role)) region.keeper.takeLoot(monster, owner, tempId, count);
    return;
  }
  const from = monster.cellAt(region.now);
  const place = randomCellIn({ centre: from, radius: 1.5, rest: 0 }, region.grid);
  region.add(new GroundItem(tempId, owner.id, from, place, count));
}
