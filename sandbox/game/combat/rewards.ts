import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { LORD } from '../../tables/monsters.ts';
import { findsOf } from '../characters/gifts.ts';
import { moments } from '../characters/moments.ts';
import { learned } from '../characters/strength.ts';
import { gearFrom } from '../items/loot.ts';
import type { Character } from '../world/beings/characters.ts';
import { GroundItem } from '../world/beings/leavings.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { anyPlace } from '../world/strolling.ts';
import { rewardFor } from './kills.ts';

/** The first of so many killed monsters drops something. */
const KILLS_PER_DROP = 3;
const killCounts = new WeakMap<Character, number>();

moments.strikesDown.add('rewards', ({ monster, killers }) => {
  const { lv } = monster.strength;
  const { keeper } = monster.region;
  for (const killer of killers) {
    const { exp, gold } = rewardFor(monster, killer);
    killer.keep({ net_bind_money: killer.read(NET_ATT.net_bind_money) + gold });
    if (exp) killer.keep(learned(killer.role, exp));
  }
  const isLord = monster.row.mainType === LORD;
  for (const killer of killers) {
    const { role } = killer;
    const gear = role.player && (keeper ? keeper.gearFrom(monster, role) : gearFrom({ lv, isLord }, role));
    if (gear) drop(monster, killer, gear);
  }
  if (isLord) {
    for (const killer of killers) if (killer.role.player) dropAll(monster, killer);
    return;
  }
  const [best] = killers;
  if (!best?.role.player) return;
  const count = killCounts.get(best) ?? 0;
  killCounts.set(best, count + 1);
  if (count % KILLS_PER_DROP === 0) dropOne(monster, best);
});

function dropOne(monster: Monster, owner: Character): void {
  const [tempId] = monster.row.rewards[Math.floor(Math.random() * monster.row.rewards.length)] ?? [];
  if (tempId) drop(monster, owner, tempId, findsOf(owner.role, tempId));
}

/** Drops all rewards of a boss for a character who has helped to kill the boss. */
function dropAll(monster: Monster, owner: Character): void {
  for (const [tempId = '', count] of monster.row.rewards) drop(monster, owner, tempId, Number(count));
}

/** Drops an item for a character. In a dungeon the character gets the item at once, without picking it up. */
export function drop(monster: Monster, owner: Character, tempId: string, count = 1): void {
  const { region } = monster;
  if (owner.steward) {
    owner.steward.finds(tempId, count);
    return;
  }
  if (region.keeper) {
    if (region.keeper.isWorth(monster, owner.role)) region.keeper.take(monster, owner, tempId, count);
    return;
  }
  const from = monster.cellAt(region.now);
  const place = anyPlace({ centre: from, radius: 1.5, rest: 0 }, region.grid);
  region.add(new GroundItem(tempId, owner.id, from, place, count));
}
