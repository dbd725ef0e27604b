import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { standingPathAt } from '../../world/beings/being.ts';
import { applySkill } from '../apply-skill.ts';
import type { Fighter } from '../fighter.ts';
import type { Spell } from '../temper.ts';
import type { Boss } from './boss.ts';
import { warnedAttackAt } from './spells.ts';

/** Pixels from the boss at which a pulled player stops. */
const STOP_DISTANCE = 70;

/** Attack on a ring around the boss: players who are inside when the cast ends are dragged to the boss. */
export function pullPlayers(boss: Boss, row: SkillDataRow, target: Fighter, now: number, onLand: () => void): Spell {
  const middle = boss.path.positionAt(now);
  return warnedAttackAt(boss, row, [{ target, dir: boss.dir, release: middle }], now, {
    strike(inside, at) {
      const hits = applySkill({ caster: boss, row, targets: inside, now: at });
      for (const one of inside) if (!one.isDead) dragTo(one, middle, at);
      return hits;
    },
    onLand,
  });
}

function dragTo(one: Fighter, to: Point, now: number): void {
  const from = one.path.positionAt(now);
  const length = Math.hypot(from.x - to.x, from.y - to.y);
  if (length <= STOP_DISTANCE) return;
  const part = STOP_DISTANCE / length;
  const cell = ThingUtils.pixesPos2LogicPos(to.x + (from.x - to.x) * part, to.y + (from.y - to.y) * part);
  one.path = standingPathAt(cell);
  one.region.sendToViewers(one, MsgId.S2C_19, { id: one.id, ...cell });
}
