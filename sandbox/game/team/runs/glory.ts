import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { rowOf } from '../../dungeon/rooms/kinds.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import type { Find } from '../../dungeon/runs/purse.ts';
import { deathsIn } from './deaths.ts';
import { flawlessOf } from './locks.ts';

/** Whoever has fallen more often gets nothing for it. */
const MOST = 5;
/** Friendship Tokens for each boss. */
const THANKS = 20;

/** With the last boss comes the chest of those who have hardly ever fallen. Without a fall the abyss opens. */
runMoments.bossFalls.add('glory', (run) => {
  const { place, inside, heirs, isWon, isOver } = run;
  if (!place.raid || !isWon || isOver) return;
  const deathsOf = (role: Role) => deathsIn(run).of(role);
  for (const role of inside) if (!deathsOf(role)) flawlessOf(role).add(place.id);
  if (place.raid.isAbyss) return;
  const chest = rowOf(place.id)!.teamDeadReward!.map(([, item, count]): Find => [item, Number(count)]);
  for (const role of heirs) if (deathsOf(role) <= MOST) run.purseOf(role).reward(chest);
});

/** Whoever only supports the others has his thanks, and nothing else. */
runMoments.bossFalls.add('thanks', ({ place, inside, heirs }) => {
  if (!place.raid) return;
  for (const role of inside.filter((one) => !heirs.includes(one))) {
    const net_youqingCoin = role.netData.getNumber(NET_ATT.net_youqingCoin) + THANKS;
    role.become(attributes({ net_youqingCoin }));
  }
});
