import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import { type Hit, isDash } from './apply-skill.ts';
import { type Fighter, isCharacter, isMonster } from './fighter.ts';
import { defeatOf, experienceOf, killOf, reportKill } from './kills.ts';

interface CastReport {
  caster: Fighter;
  row: SkillDataRow;
  /** Phase of the cast: a value of `SkillStatus`. */
  status: number;
  castingTime?: number;
  target?: Fighter;
  hits: readonly Hit[];
  /** Direction and position of the attack, if both were fixed when the cast began. */
  aim?: { dir: number; release: Point };
  /** `source` in message 111: 0 for a cast, other numbers for buffs and traps. */
  source?: number;
  now: number;
}

/** Sends the result of a cast to all players who see the cast. Returns the answer for the player who has cast. */
export function reportCast(news: CastReport): PartialAnswerBody<111> {
  const { caster, hits } = news;
  const { region } = caster;
  const struck = new Map(hits.map((hit) => [hit.id, region.find(hit.id) as Fighter]));
  const bodyFor = (watcher: Fighter): PartialAnswerBody<111> => ({
    ...describe(news),
    actors: hits.map((hit) => (hit.death ? { ...hit, monsterExp: experienceOf(struck.get(hit.id)!, watcher) } : hit)),
  });
  for (const sight of region.views) {
    if (sight.shows(caster)) {
      // The caster gets the result as the answer to the request.
      if (sight.watcher !== caster || news.source) sight.push(MsgId.S2C_111, bodyFor(sight.watcher));
      continue;
    }
    for (const { id, curHp, death } of hits) {
      if (curHp === -1 || !sight.shows(struck.get(id)!)) continue;
      sight.push(MsgId.S2C_11, { id, attrs: attributes({ net_currHp: curHp, ...(death && { net_dead: 1 }) }) });
    }
  }
  const answer = bodyFor(caster);
  for (const { id, death } of hits) {
    const victim = struck.get(id);
    if (!death || !victim) continue;
    if (isMonster(victim)) reportKill(killOf(victim));
    else if (isCharacter(victim)) characterEvents.defeatsCharacter.tell(defeatOf(victim));
  }
  return answer;
}

function describe(news: CastReport): PartialAnswerBody<111> {
  const { caster, row, status, castingTime = 0, target = caster, source = 0, now } = news;
  const [from, to] = [caster.path.positionAt(now), target.path.positionAt(now)];
  // After a charge the caster already stands at the end of the charge.
  const goal = isDash(row) ? from : to;
  const release = news.aim?.release ?? (row.releaseRule === 1 ? to : from);
  return {
    id: caster.id,
    skillId: row.realId,
    castingTime,
    startSing: status,
    source,
    targetId: target.id,
    dir: news.aim?.dir ?? ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y),
    targetX: goal.x,
    targetY: goal.y,
    releaseX: release.x,
    releaseY: release.y,
  };
}
