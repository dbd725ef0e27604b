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

/** Of so many whom he brings down, the first one leaves something behind. */
const LUCK = 3;
const falls = new WeakMap<Character, number>();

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
    for (const killer of killers) if (killer.role.player) leaveAll(monster, killer);
    return;
  }
  const [best] = killers;
  if (!best?.role.player) return;
  const count = falls.get(best) ?? 0;
  falls.set(best, count + 1);
  if (count % LUCK === 0) leave(monster, best);
});

function leave(monster: Monster, owner: Character): void {
  const [tempId] = monster.row.rewards[Math.floor(Math.random() * monster.row.rewards.length)] ?? [];
  if (tempId) drop(monster, owner, tempId, findsOf(owner.role, tempId));
}

/** Who has helped to bring down a lord gets all that he has. */
function leaveAll(monster: Monster, owner: Character): void {
  for (const [tempId = '', count] of monster.row.rewards) drop(monster, owner, tempId, Number(count));
}

/** It flies to whoever it belongs to. In a dungeon he has it at once. */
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
