import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { standingOn } from '../../world/beings/being.ts';
import { strike } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { aimedBlow } from './spells.ts';

/** Pixels from him at which whoever is pulled comes to a stand. */
const BEFORE = 70;

/** Whoever stands in his ring when it closes is with him at once. */
export function pull(boss: Boss, row: SkillDataRow, target: Fighter, now: number, onLand: () => void): Spell {
  const middle = boss.way.placeAt(now);
  return aimedBlow(boss, row, [{ target, dir: boss.dir, release: middle }], now, {
    strike(inside, at) {
      const hits = strike({ caster: boss, row, targets: inside, now: at });
      for (const one of inside) if (!one.isDead) drag(one, middle, at);
      return hits;
    },
    onLand,
  });
}

function drag(one: Fighter, to: Point, now: number): void {
  const from = one.way.placeAt(now);
  const length = Math.hypot(from.x - to.x, from.y - to.y);
  if (length <= BEFORE) return;
  const part = BEFORE / length;
  const cell = ThingUtils.pixesPos2LogicPos(to.x + (from.x - to.x) * part, to.y + (from.y - to.y) * part);
  one.way = standingOn(cell);
  one.region.tell(one, MsgId.S2C_19, { id: one.id, ...cell });
}
