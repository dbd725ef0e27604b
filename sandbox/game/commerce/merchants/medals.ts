import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { runEvents } from '../../dungeon/runs/events.ts';

const { net_yongqiwenzhang, net_heilongCoin, net_guShenCoin } = NET_ATT;

/** Currency that each boss of a raid brings to every player, by the raid's number. */
const medals: Readonly<Record<number, readonly [money: number, count: number]>> = {
  1: [net_yongqiwenzhang, 10],
  2: [net_yongqiwenzhang, 10],
  3: [net_heilongCoin, 20],
  4: [net_guShenCoin, 20],
};

runEvents.bossFalls.add('medals', (run) => {
  const [money, count] = medals[run.place.raid?.place ?? 0] ?? [];
  if (!money || !count || run.isOver) return;
  for (const role of run.lootPlayers) run.purseOf(role).addRewards([[`${money}`, count]]);
});
