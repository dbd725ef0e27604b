import { DIR, PK_RELATION, SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { NET_ATT } from '../../core/record/net-att';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ThingUser } from '../../world/things/thing-user';
import { chestPosition } from '../flights/positions';
import { SkillTips } from '../flights/skill-tips';
import { hasNoRoomForName, isInOtherRaidTeam, reactsToHitsOf } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { type EffectRequest, existingTargets, livingTargets } from './effect-request';
import { type EffectKind, type EffectList, type EffectOptions, showEffect } from './kinds';
import { applyRecoil } from './recoil';
import { SpecialSkillID } from './special-skills';

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const { Normal, StartSing, EndSing, Interrupted } = SkillStatus;

/** Indexes in the columns of a skill that describe its lists of effects. */
const CASTER_EFFECT_COLUMN = 0;
const HIT_EFFECT_COLUMN = 2;
const AREA_EFFECT_COLUMN = 3;

/** `effectType` if the last entry of the list is the name of a skin that the entity puts on. */
const EFFECT_TYPE_SKIN = '1';
const EFFECT_TYPE_LIGHTNING = '2';
/** `bulletType` of a projectile that flies from target to target. Each hit is shown when the projectile arrives. */
const BULLET_TYPE_ROUND = 2;
/** `monsterSkillType` of skills that are shown without a warning. */
const SHAPE_EACH_TARGET = 3;
/** Seconds between two targets, for projectiles and for chains. */
const SECONDS_BETWEEN_PROJECTILE_TARGETS = 0.1;
const SECONDS_BETWEEN_CHAIN_TARGETS = 0.25;

type CasterKind = 'enemy' | 'self' | 'user';

function casterKindOf(thing: Thing): CasterKind | undefined {
  const { type } = thing;
  if (type === ThingType.THING_SELF) return 'self';
  if (type === ThingType.THING_USER || type === ThingType.THING_CLONE) return 'user';
  const relation = thing.getData().getNumber(NET_ATT.net_pk_relation);
  return type === ThingType.THING_MONSTER && relation === PK_RELATION.ENEMY ? 'enemy' : undefined;
}

/**
 * Decides which effects are shown for a cast or a hit. That depends on who shows them, who has caused them, and the
 * status of the cast.
 */
export class SkillEffectManager {
  static playSkillEffect(request: EffectRequest): void {
    const { thing, attackThing, skillCfg } = request;
    if (GlobalConfig.isInBackground || !thing?.isValid || !(skillCfg.id > 0)) return;
    const by = casterKindOf(attackThing);
    const isCast = thing === attackThing;
    // Entities that can't use skills themselves are still hit by those of others.
    if (!by || (isCast && !thing.canSkill())) return;
    const status = attackThing.getSkillStatus(skillCfg.id);
    if (!isCast) showSkillHit(request, by);
    else if (by === 'enemy') showMonsterCast(request, status);
    else showCast(request, status);
    if (by !== 'enemy' && skillCfg.skillType !== NORMAL_ATK) showSkillName(request, status);
  }
}

function showSkillName({ attackThing, skillCfg }: EffectRequest, status: number): void {
  const isChannel = skillCfg.skillType === YINDAO || skillCfg.skillType === YINDAO2;
  const isTime = status === EndSing || status === Normal || (status === StartSing && isChannel);
  if (isTime && attackThing instanceof ThingUser && !isInOtherRaidTeam(attackThing) && !hasNoRoomForName(attackThing))
    attackThing.playSkillNameAnim(skillCfg.name);
}

// Hits

function showSkillHit(request: EffectRequest, by: CasterKind): void {
  const on = casterKindOf(request.thing);
  if (!on || (on === 'enemy' && by === 'enemy') || !reactsToHitsOf(request.thing, request.attackThing)) return;
  playRecoil(request);
  if (on === 'enemy' || (on === 'user' && by === 'user')) showHitEffect(request);
  else showOwnEffects(request, request.skillCfg.hitEffect, CASTER_EFFECT_COLUMN, { isPlain: true });
}

function playRecoil({ thing, attackThing, skillCfg, actors, index, delay = skillCfg.delayHp }: EffectRequest): void {
  const hit = actors[index ?? -1];
  if (hit && !isFriendly(skillCfg)) applyRecoil(thing, attackThing, hit.attackResult, delay / 1000);
}

function showHitEffect(request: EffectRequest): void {
  const { thing, attackThing, skillCfg, actors, index = 0 } = request;
  const { hitEffect, isBullet, bulletType, mainAttrScope } = skillCfg;
  const hit = (dir: number, seconds = 0) => {
    const playHit = () =>
      thing.isValid && showOwnEffects(request, hitEffect, HIT_EFFECT_COLUMN, { isPlain: true, dir });
    if (seconds) thing.scheduleOnce(playHit, seconds);
    else playHit();
  };
  if (isBullet && bulletType === BULLET_TYPE_ROUND) hit(request.dir, SECONDS_BETWEEN_PROJECTILE_TARGETS * (index + 1));
  else if (isBullet) hit(directionBetween(chestPosition(attackThing), thing.node));
  else if (mainAttrScope === 'T4' && actors.length) hit(chainDir(request), SECONDS_BETWEEN_CHAIN_TARGETS * (index + 1));
  else hit(request.dir);
}

/** Direction from the previous target of a chain to this one. */
function chainDir({ thing, attackThing, actors, index = 0, isArena }: EffectRequest): number {
  const before = index > 0 ? ThingManager.instance.getThing(actors[index - 1]!.id, isArena) : undefined;
  if (before === thing) return directionBetween(thing.node, attackThing.node);
  return directionBetween((before ?? attackThing).node, thing.node);
}

// Casts of players

function showCast(request: EffectRequest, status: number): void {
  if (status === Interrupted) return;
  if (status !== StartSing) {
    showRelease(request);
    return;
  }
  const { thing, skillCfg } = request;
  if (thing.isOwn && !SkillManager.getInstance().getNeedSing(thing, skillCfg.realId)) {
    endCallbackOf(request)(false);
    return;
  }
  showCasting(request);
  if (skillCfg.skillType === YINDAO2) showRelease(request);
}

/**
 * Returns the callback for the end of a shown cast. The caster decides when a cast is over: the effects only report an
 * interruption.
 */
const endCallbackOf =
  ({ thing, skillCfg, onBreak }: EffectRequest) =>
  (isBroken: boolean): void => {
    if (!thing.isValid) return;
    if (isBroken) onBreak?.();
    thing.setSkillStatus(skillCfg.id, isBroken ? Interrupted : EndSing);
  };

function showCasting(request: EffectRequest): void {
  const { skillType } = request.skillCfg;
  const onEnd = endCallbackOf(request);
  if (skillType === YINGCHANG) playEffect(request, 'castBar', { onEnd });
  else if (skillType === YINDAO2) playEffect(request, 'channelBar', { onEnd });
  else if (skillType === YINDAO) showChannel(request, onEnd);
}

function showChannel(request: EffectRequest, onEnd: (isBroken: boolean) => void): void {
  const { thing, skillCfg, target, actors, isArena } = request;
  const { id, selfEffect: list, bulletEffect } = skillCfg;
  // Only the clock ends a channel, as a beam that can't be shown ends at once.
  const onBreak = (isBroken: boolean) => isBroken && onEnd(true);
  if (id === SpecialSkillID.skill_30022) return;
  if (id === SpecialSkillID.skill_40015) playEffect(request, 'onTargets', { list, onEnd });
  else if (id === SpecialSkillID.skill_60021) {
    playEffect(request, 'volley', { list: bulletEffect.slice(0, 1), onEnd: onBreak });
  } else if (list.length) {
    for (const to of existingTargets(actors, isArena)) {
      if (to !== target && to !== thing) playEffect(request, 'beam', { list, to, onEnd: onBreak });
    }
    if (target) playEffect(request, 'beam', { list, to: target, onEnd: onBreak });
    playEffect(request, 'channelBar', { onEnd: onBreak });
  }
}

function showRelease(request: EffectRequest): void {
  const { thing, skillCfg, target, targetX, targetY, actors, isArena } = request;
  const { id, selfEffect, hitEffect, bulletEffect, areaEffect, isBullet } = skillCfg;
  const to = target ?? { x: targetX, y: targetY };
  showOwnEffects(request, selfEffect, CASTER_EFFECT_COLUMN);
  if (isFriendly(skillCfg)) showOwnEffects(request, hitEffect, HIT_EFFECT_COLUMN);
  if (isBullet && bulletEffect.length) {
    if (id === SpecialSkillID.skill_20016) {
      for (const one of livingTargets(actors, isArena))
        playEffect(request, 'seeker', { thing, list: bulletEffect, to: one });
    } else playEffect(request, 'projectile', { list: bulletEffect, to });
  }
  if (areaEffect.length) playEffect(request, 'area', { list: areaEffect, order: AREA_EFFECT_COLUMN, to });
}

// Casts of monsters

function showMonsterCast(request: EffectRequest, status: number): void {
  const { thing, skillCfg, actors, isArena } = request;
  const { skillType, selfEffect } = skillCfg;
  if (status === StartSing && !isArena) showSkillTip(thing, skillCfg);
  if (status === EndSing || status === Normal) {
    if (skillType === NORMAL_ATK || skillType === SHUNFUA) showMonsterAttack(request);
    else if (skillType === YINGCHANG) showMonsterSpell(request);
  } else if (status === StartSing && skillType === YINDAO) {
    const list = selfEffect.slice(0, 1);
    if (list.length)
      for (const to of existingTargets(actors, isArena)) if (to !== thing) playEffect(request, 'beam', { list, to });
  } else if (status === StartSing && skillType === YINGCHANG && skillCfg.monsterSkillType !== SHAPE_EACH_TARGET) {
    playEffect(request, 'warning', { to: releasePoint(request) });
  }
}

/** Shows how to react to a monster's cast. Skills that need no reaction have no text. */
function showSkillTip(thing: Thing, { tip, castingTime }: SkillDataRow): void {
  if (tip) SkillTips.play(castingTime / 1000, thing.getData().getString(NET_ATT.net_template_id), tip);
}

function showMonsterAttack(request: EffectRequest): void {
  const { skillCfg, target, targetX, targetY, actors, isArena } = request;
  const { selfEffect, bulletEffect, areaEffect, isBullet, effectType } = skillCfg;
  if (isBullet && bulletEffect.length) {
    const targets = actors.length ? livingTargets(actors, isArena) : target ? [target] : [];
    for (const to of targets) playEffect(request, 'seeker', { list: bulletEffect, to });
  } else if (effectType[CASTER_EFFECT_COLUMN] === EFFECT_TYPE_LIGHTNING) {
    const targets = new Set([...existingTargets(actors, isArena), ...(target ? [target] : [])]);
    for (const to of targets) playEffect(request, 'lightning', { list: selfEffect, to });
  } else {
    showOwnEffects(request, selfEffect, CASTER_EFFECT_COLUMN);
    const to = { x: targetX, y: targetY };
    if (areaEffect.length) playEffect(request, 'monsterArea', { list: areaEffect, order: AREA_EFFECT_COLUMN, to });
  }
}

function showMonsterSpell(request: EffectRequest): void {
  const { selfEffect, areaEffect, releaseRule } = request.skillCfg;
  const to = releasePoint(request);
  if (areaEffect.length) playEffect(request, 'monsterArea', { list: areaEffect, order: AREA_EFFECT_COLUMN, to });
  if (releaseRule) showOwnEffects(request, selfEffect, CASTER_EFFECT_COLUMN);
  else if (selfEffect.length) playEffect(request, 'monsterArea', { list: selfEffect, order: CASTER_EFFECT_COLUMN, to });
}

// Shared functions

function playEffect(request: EffectRequest, kind: EffectKind, options: Partial<EffectOptions>): void {
  showEffect(kind, { request, thing: request.thing, dir: request.dir, list: [], ...options });
}

function showOwnEffects(
  request: EffectRequest,
  list: EffectList,
  order: number,
  how: Partial<EffectOptions> = {},
): void {
  const { thing, skillCfg } = request;
  const skin = skillCfg.effectType[order] === EFFECT_TYPE_SKIN ? list.at(-1)?.[0] : undefined;
  const effects = skin ? list.slice(0, -1) : list;
  if (effects.length) playEffect(request, 'own', { list: effects, order, ...how });
  if (skin) thing.spineComp.changeSkin(skin);
}

const isFriendly = ({ mainAttrScope }: SkillDataRow): boolean => mainAttrScope === 'T3' || mainAttrScope === 'T5';

const releasePoint = ({ releaseX = 0, releaseY = 0 }: EffectRequest): Point => ({ x: releaseX, y: releaseY });

const directionBetween = (from: Point, to: Point): number =>
  from.x === to.x && from.y === to.y ? DIR.DIR_RIGHT : ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
