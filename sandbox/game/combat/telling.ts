import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { attributes } from '../characters/attributes.ts';
import { moments } from '../characters/moments.ts';
import { type Hit, isDash } from './deeds.ts';
import { type Fighter, isCharacter, isMonster } from './fighter.ts';
import { defeatOf, experienceOf, killOf, tellKill } from './kills.ts';

interface News {
  caster: Fighter;
  row: SkillDataRow;
  /** A `SkillStatus`. */
  status: number;
  castingTime?: number;
  target?: Fighter;
  hits: readonly Hit[];
  /** Where it happens, and in which direction, when that was settled before. */
  aim?: { dir: number; release: Point };
  /** A `source` of such an answer. */
  source?: number;
  now: number;
}

/** Tells all who see a cast what has come of it. Whoever asked for it gets the same as his answer. */
export function tellCast(news: News): AnswerGiven<111> {
  const { caster, hits } = news;
  const { region } = caster;
  const struck = new Map(hits.map((hit) => [hit.id, region.find(hit.id) as Fighter]));
  const bodyFor = (watcher: Fighter): AnswerGiven<111> => ({
    ...describe(news),
    actors: hits.map((hit) => (hit.death ? { ...hit, monsterExp: experienceOf(struck.get(hit.id)!, watcher) } : hit)),
  });
  for (const sight of region.sights) {
    if (sight.shows(caster)) {
      // Of his own cast he hears as the answer to what he asked.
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
    if (isMonster(victim)) tellKill(killOf(victim));
    else if (isCharacter(victim)) moments.defeats.tell(defeatOf(victim));
  }
  return answer;
}

function describe(news: News): AnswerGiven<111> {
  const { caster, row, status, castingTime = 0, target = caster, source = 0, now } = news;
  const [from, to] = [caster.way.placeAt(now), target.way.placeAt(now)];
  // Whoever has charged stands there now.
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
