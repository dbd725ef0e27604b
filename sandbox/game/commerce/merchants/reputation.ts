import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { reputations, standingAt } from '../../../tables/reputation.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';

/** Level from which monsters raise the first reputation, and by how much. */
const REPUTATION_FROM_MONSTERS = { lv: 20, count: reputations[0]!.count };

characterEvents.killsMonster.add('reputation', ({ monster, killers }) => {
  if (monster.strength.lv < REPUTATION_FROM_MONSTERS.lv) return;
  for (const killer of killers)
    killer.keep({ net_shengwang_1: killer.read(NET_ATT.net_shengwang_1) + REPUTATION_FROM_MONSTERS.count });
});

/** Level that a character has reached in a reputation. */
export const standingOf = ({ netData }: Role, type: number): number => standingAt(netData.getNumber(type));

/** Tells the player about new reputation levels, however the points were earned. */
function updateLevels(role: Role): void {
  const before = role.extension.shengWangLv ?? [];
  const levels = reputations.map(({ type }) => ({ it1: type, it2: standingOf(role, type) }));
  const changed = levels.filter(({ it2 }, i) => it2 !== before[i]?.it2);
  if (!changed.length) return;
  role.extension = { ...role.extension, shengWangLv: levels };
  for (const level of changed) role.player?.push(MsgId.S2C_225, level);
}
characterEvents.enters.add('reputation', updateLevels);
characterEvents.ticks.add('reputation', updateLevels);
