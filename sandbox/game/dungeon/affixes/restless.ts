import { MsgId } from '../../../../src/net/message-proto.ts';
import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { itch } from '../../../tables/dungeons/affix-effects.ts';
import { endBuff, giveBuff, hasBuff } from '../../combat/buffs.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { damageWithoutAttack } from '../../combat/scorch.ts';
import { addReason } from '../../server/refusals.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Run } from '../runs/run.ts';

const ITCH = addReason(11280, 'Your feet itch. Take a step, or you lose health!');
const RESTLESS = 'restless';
/** Milliseconds on one spot until somebody feels it in his feet, until it hurts, and from one time to the next. */
const WARNING = 3000;
const PATIENCE = 5000;
const BEAT = 1000;
/** Pixels that count as a step. */
const STEP = CELL / 2;

interface Stand {
  place: Point;
  since: number;
  /** When it hurts next. */
  due: number;
}

const stands = new WeakMap<Character, Stand>();
/** Who has read what helps: from then on the sign at his feet is enough. */
const warned = new WeakSet<Character>();

/** As long as there is a fight, whoever stands still loses health, and is warned two seconds before. */
export function restless({ members, region, halls }: Run, now: number): void {
  const [enemy] = halls.flatMap(({ quarrel }) => quarrel?.[0] ?? []);
  for (const one of members) if (region.beings.has(one)) itchAt(one, enemy, now);
}

function itchAt(one: Character, enemy: Fighter | undefined, now: number): void {
  const place = one.way.placeAt(now);
  const stand = stands.get(one);
  const hasMoved = !stand || Math.hypot(place.x - stand.place.x, place.y - stand.place.y) >= STEP;
  if (hasMoved || one.isDead || !enemy) {
    stands.set(one, { place, since: now, due: now + PATIENCE });
    endBuff(one, RESTLESS, now);
    return;
  }
  if (now >= stand.since + WARNING && !hasBuff(one, RESTLESS)) {
    giveBuff(one, RESTLESS, undefined, one, { now });
    if (!warned.has(one)) one.role.player?.push(MsgId.S2C_20, { code: ITCH });
    warned.add(one);
  }
  if (now < stand.due) return;
  stand.due += BEAT;
  damageWithoutAttack(one, itch, enemy, now);
}
