import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import type { Find } from '../../dungeon/runs/purse.ts';
import { deathsIn } from './deaths.ts';
import { deathlessRaidsOf } from './entry-checks.ts';

/** Most deaths in a raid with which a player still gets a chest. */
const MAX_DEATHS = 5;
/** Friendship Tokens that supporters get for each boss. */
const TOKENS_PER_BOSS = 20;

/**
 * Gives a chest to players with few deaths when the last boss is dead. A player without any death also unlocks the same
 * raid in the abyss.
 */
runEvents.bossFalls.add('glory', (run) => {
  const { place, inside, lootPlayers: heirs, isWon, isOver } = run;
  if (!place.raid || !isWon || isOver) return;
  const deathsOf = (role: Role) => deathsIn(run).countOf(role);
  for (const role of inside) if (!deathsOf(role)) deathlessRaidsOf(role).add(place.id);
  if (place.raid.isAbyss) return;
  const chest = rowOf(place.id)!.teamDeadReward!.map(([, item, count]): Find => [item, Number(count)]);
  for (const role of heirs) if (deathsOf(role) <= MAX_DEATHS) run.purseOf(role).addRewards(chest);
});

/** Supporters get tokens, and no loot. */
runEvents.bossFalls.add('thanks', ({ place, inside, lootPlayers: heirs }) => {
  if (!place.raid) return;
  for (const role of inside.filter((one) => !heirs.includes(one))) {
    const net_youqingCoin = role.netData.getNumber(NET_ATT.net_youqingCoin) + TOKENS_PER_BOSS;
    role.setAttributes(attributes({ net_youqingCoin }));
  }
});
