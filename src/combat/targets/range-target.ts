import { ArrayUtils } from '../../core/array-utils';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { MapManager } from '../../world/maps/map-manager';
import { PlayerControl } from '../../world/player/player-control';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillConditionChecker } from '../conditions/skill-condition-checker';
import { ownPlayer, ownTarget, relationOf } from '../own';
import type { SkillDataRow } from '../skills/skill-table';

type ScopePars = SkillDataRow['mainAttrScopePars'];

const { FRIEND, ENEMY } = PK_RELATION;
const { THING_USER, THING_MONSTER } = ThingType;
const ORDER_BY_DISTANCE = 1;
const ORDER_RANDOM = 2;
/** Maximum number of targets for a skill without an area. */
const DEFAULT_MAX_TARGETS = 100;

/** Adds the possible targets of a skill to `output`, and returns how many of the first ones it hits. */
export function getRangeTarget(
  target: Thing | undefined,
  scope: string,
  pars: ScopePars,
  release: Point,
  isForced: boolean,
  output: Thing[],
): number {
  const own = ownPlayer();
  if (scope === 'T1') {
    if (target) output.push(target);
    else MyLog.log('skill', '以目标为实体，目标确为空');
    return target ? DEFAULT_MAX_TARGETS : 0;
  }
  const isFriendly = scope === 'T3' || scope === 'T5';
  if (own && (scope === 'T0' || isFriendly)) output.push(own);
  if (scope === 'T0' || !own) return DEFAULT_MAX_TARGETS;

  const isSparing = target?.type === THING_MONSTER && !canHitAnyPlayer();
  const canHit = (thing: Thing) =>
    !(isSparing && thing.type === THING_USER) &&
    SkillConditionChecker.checkTargetCanAttack(thing, false, isFriendly ? FRIEND : ENEMY);
  const isHit = isFriendly ? ({ type }: Thing) => type === THING_USER : canHit;
  const inside = findInShape(pars, release, own.LoRDir);
  output.push(...inside.filter(isHit));
  const isInside = !!target && inside.includes(target);
  if (target && !isInside && isForced && canHit(target)) output.push(target);

  const most = Number(pars[4]?.[0]);
  if (output.length > most) sortTargets(output, pars, release);
  // The selected target comes first, unless it is outside the area.
  if (target && ArrayUtils.removeByValue(output, target)) {
    if (isInside) output.unshift(target);
    else output.push(target);
  }
  return most;
}

/** Whether every hostile player nearby can be hit. Outside dungeons and battlefields, only a selected player can. */
const canHitAnyPlayer = (): boolean => GameUtils.isInstanceMap() || MapManager.getInstance().isPVP;

/**
 * Returns the player's target, or else the nearest enemy that can be attacked. With `selects`, an enemy is searched for
 * only if the target isn't one, and becomes the new target. `isOther`: another target is wanted.
 */
export function selectNearestTarget(selects: boolean, isOther = false, except?: Thing): Thing | undefined {
  if (PlayerControl.getInstance().isGathering) return undefined;
  const target = isOther ? undefined : ownTarget();
  const relation = target && relationOf(target);
  if (target && (selects ? relation === ENEMY : relation !== FRIEND)) return selects ? undefined : target;
  const found = MapManager.getInstance().getNearAtkTarget(isOther, except, canHitAnyPlayer() ? 0 : THING_MONSTER);
  if (selects && found) PlayerControl.getInstance().doThingClick(found);
  return found;
}

function findInShape(pars: ScopePars, { x, y }: Point, dir: number): Thing[] {
  const shape = pars[1]?.[0];
  const things = ThingManager.instance;
  const [a = 0, b = 0] = (pars[2] ?? []).map(Number);
  if (shape === 'jx') return things.getRectangeThings(0, x, y, a, b, dir);
  if (shape === 'sx') return things.getSectorThings(0, x, y, a, b, dir);
  return things.getAroundThings(0, x, y, a);
}

function sortTargets(things: Thing[], pars: ScopePars, from: Point): void {
  const order = Number(pars[3]?.[0]);
  if (order === ORDER_RANDOM) ArrayUtils.shuffle(things);
  if (order !== ORDER_BY_DISTANCE) return;
  const farness = ({ logicX, logicY }: Thing) => {
    const { x, y } = ThingUtils.logicPos2PixesPos(logicX, logicY);
    return Math.abs(x - from.x) + Math.abs(y - from.y);
  };
  const sign = Number(pars[4]?.[1]) ? -1 : 1;
  things.sort((a, b) => sign * (farness(a) - farness(b)));
}
