import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { itch } from '../../../tables/dungeons/affix-effects.ts';
import { endBuff, giveBuff, hasBuff } from '../../combat/buffs.ts';
import { damageWithoutAttack } from '../../combat/damage-without-attack.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { addReason } from '../../server/refusals.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Run } from '../runs/run.ts';

const STEP_WARNING = addReason(11280, 'Your feet itch. Take a step, or you lose health!');
const RESTLESS_BUFF = 'restless';
/**
 * Milliseconds that a character can stand still before the warning and before the first loss of health, and between two
 * losses.
 */
const WARNING_AFTER_MS = 3000;
const DAMAGE_AFTER_MS = 5000;
const DAMAGE_INTERVAL_MS = 1000;
/** Pixels that count as a step. */
const MIN_STEP_PIXELS = CELL_SIZE / 2;

interface Standstill {
  place: Point;
  since: number;
  /** Time of the next loss of health. */
  due: number;
}

const stands = new WeakMap<Character, Standstill>();
/** Characters who have read the warning once. After that only the sign at the character's feet is shown. */
const warned = new WeakSet<Character>();

/** Rule "restless": in a fight, characters who stand still lose health, with a warning two seconds before. */
export function punishStandingStill({ members, region, halls }: Run, now: number): void {
  const [enemy] = halls.flatMap(({ currentFight: quarrel }) => quarrel?.[0] ?? []);
  for (const one of members) if (region.beings.has(one)) checkMovement(one, enemy, now);
}

function checkMovement(one: Character, enemy: Fighter | undefined, now: number): void {
  const place = one.path.positionAt(now);
  const stand = stands.get(one);
  const hasMoved = !stand || Math.hypot(place.x - stand.place.x, place.y - stand.place.y) >= MIN_STEP_PIXELS;
  if (hasMoved || one.isDead || !enemy) {
    stands.set(one, { place, since: now, due: now + DAMAGE_AFTER_MS });
    endBuff(one, RESTLESS_BUFF, now);
    return;
  }
  if (now >= stand.since + WARNING_AFTER_MS && !hasBuff(one, RESTLESS_BUFF)) {
    giveBuff(one, RESTLESS_BUFF, undefined, one, { now });
    if (!warned.has(one)) one.role.player?.push(MsgId.S2C_20, { code: STEP_WARNING });
    warned.add(one);
  }
  if (now < stand.due) return;
  stand.due += DAMAGE_INTERVAL_MS;
  damageWithoutAttack(one, itch, enemy, now);
}
