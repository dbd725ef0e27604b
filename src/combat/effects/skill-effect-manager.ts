import { DIR, PK_RELATION, SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { NET_ATT } from '../../core/record/net-att';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ThingUser } from '../../world/things/thing-user';
import { chestOf } from '../flights/places';
import { SkillTips } from '../flights/skill-tips';
import { isInCrowd, isMovedBy, isNameless } from '../own';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { type EffectRequest, living, thingsOf } from './effect-request';
import { type EffectKind, type EffectList, type Sight, show } from './kinds';
import { recoil } from './recoil';
import { SpecialSkillID } from './special-skills';

const { NORMAL_ATK, SHUNFUA, YINGCHANG, YINDAO, YINDAO2 } = SkillType;
const { Normal, StartSing, EndSing, Interrupted } = SkillStatus;

/** Places in the columns of a skill that tell more about its lists. */
const SELF = 0;
const HIT = 2;
const AREA = 3;

/** Its last entry is the name of a skin that the entity puts on. */
const NAMES_SKIN = '1';
const IS_LIGHTNING = '2';
/** It lands when the projectile does, which is on its way to several. */
const FLIES_ROUND = 2;
/** The shape of a monster's skill of which nobody is warned. */
const AT_EACH_TARGET = 3;
/** Seconds from one target to the next. */
const FLIGHT = 0.1;
const CHAIN = 0.25;

type Side = 'enemy' | 'self' | 'user';

function sideOf(thing: Thing): Side | undefined {
  const { type } = thing;
  if (type === ThingType.THING_SELF) return 'self';
  if (type === ThingType.THING_USER || type === ThingType.THING_CLONE) return 'user';
  const relation = thing.getData().getNumber(NET_ATT.net_pk_relation);
  return type === ThingType.THING_MONSTER && relation === PK_RELATION.ENEMY ? 'enemy' : undefined;
}

/** Decides what is seen of a cast or a hit: who shows it, who has caused it, and how far the cast has come. */
export class SkillEffectManager {
  static playSkillEffect(request: EffectRequest): void {
    const { thing, attackThing, skillCfg } = request;
    if (GlobalConfig.isInBackground || !thing?.isValid || !(skillCfg.id > 0)) return;
    const by = sideOf(attackThing);
    const isCast = thing === attackThing;
    // Whoever can't use his own skills is hit by those of others all the same.
    if (!by || (isCast && !thing.canSkill())) return;
    const status = attackThing.getSkillStatus(skillCfg.id);
    if (!isCast) showHit(request, by);
    else if (by === 'enemy') showMonsterCast(request, status);
    else showCast(request, status);
    if (by !== 'enemy' && skillCfg.skillType !== NORMAL_ATK) tellName(request, status);
  }
}

function tellName({ attackThing, skillCfg }: EffectRequest, status: number): void {
  const isChannel = skillCfg.skillType === YINDAO || skillCfg.skillType === YINDAO2;
  const isTime = status === EndSing || status === Normal || (status === StartSing && isChannel);
  if (isTime && attackThing instanceof ThingUser && !isInCrowd(attackThing) && !isNameless(attackThing))
    attackThing.playSkillNameAnim(skillCfg.name);
}

// Somebody is hit

function showHit(request: EffectRequest, by: Side): void {
  const on = sideOf(request.thing);
  if (!on || (on === 'enemy' && by === 'enemy') || !isMovedBy(request.thing, request.attackThing)) return;
  bend(request);
  if (on === 'enemy' || (on === 'user' && by === 'user')) showTarget(request);
  else showOwn(request, request.skillCfg.hitEffect, SELF, { isPlain: true });
}

function bend({ thing, attackThing, skillCfg, actors, index, delay = skillCfg.delayHp }: EffectRequest): void {
  const hit = actors[index ?? -1];
  if (hit && !isFriendly(skillCfg)) recoil(thing, attackThing, hit.attackResult, delay / 1000);
}

function showTarget(request: EffectRequest): void {
  const { thing, attackThing, skillCfg, actors, index = 0 } = request;
  const { hitEffect, isBullet, bulletType, mainAttrScope } = skillCfg;
  const hit = (dir: number, seconds = 0) => {
    const play = () => thing.isValid && showOwn(request, hitEffect, HIT, { isPlain: true, dir });
    if (seconds) thing.scheduleOnce(play, seconds);
    else play();
  };
  if (isBullet && bulletType === FLIES_ROUND) hit(request.dir, FLIGHT * (index + 1));
  else if (isBullet) hit(dirFrom(chestOf(attackThing), thing.node));
  else if (mainAttrScope === 'T4' && actors.length) hit(chainDir(request), CHAIN * (index + 1));
  else hit(request.dir);
}

/** From whoever was hit before to this one. */
function chainDir({ thing, attackThing, actors, index = 0, isArena }: EffectRequest): number {
  const before = index > 0 ? ThingManager.instance.getThing(actors[index - 1]!.id, isArena) : undefined;
  if (before === thing) return dirFrom(thing.node, attackThing.node);
  return dirFrom((before ?? attackThing).node, thing.node);
}

// A player casts

function showCast(request: EffectRequest, status: number): void {
  if (status === Interrupted) return;
  if (status !== StartSing) {
    showRelease(request);
    return;
  }
  const { thing, skillCfg } = request;
  if (thing.isOwn && !SkillManager.getInstance().getNeedSing(thing, skillCfg.realId)) {
    endOf(request)(false);
    return;
  }
  showSinging(request);
  if (skillCfg.skillType === YINDAO2) showRelease(request);
}

/** When a cast is over is for whoever casts to know: what shows it only tells that it was broken off. */
const endOf =
  ({ thing, skillCfg, onBreak }: EffectRequest) =>
  (isBroken: boolean): void => {
    if (!thing.isValid) return;
    if (isBroken) onBreak?.();
    thing.setSkillStatus(skillCfg.id, isBroken ? Interrupted : EndSing);
  };

function showSinging(request: EffectRequest): void {
  const { skillType } = request.skillCfg;
  const onEnd = endOf(request);
  if (skillType === YINGCHANG) play(request, 'castBar', { onEnd });
  else if (skillType === YINDAO2) play(request, 'channelBar', { onEnd });
  else if (skillType === YINDAO) showChannel(request, onEnd);
}

function showChannel(request: EffectRequest, onEnd: (isBroken: boolean) => void): void {
  const { thing, skillCfg, target, actors, isArena } = request;
  const { id, selfEffect: list, bulletEffect } = skillCfg;
  // Only the clock ends a channel: a beam that nobody can show is over at once.
  const onBreak = (isBroken: boolean) => isBroken && onEnd(true);
  if (id === SpecialSkillID.skill_30022) return;
  if (id === SpecialSkillID.skill_40015) play(request, 'onTargets', { list, onEnd });
  else if (id === SpecialSkillID.skill_60021) {
    play(request, 'volley', { list: bulletEffect.slice(0, 1), onEnd: onBreak });
  } else if (list.length) {
    for (const to of thingsOf(actors, isArena)) {
      if (to !== target && to !== thing) play(request, 'beam', { list, to, onEnd: onBreak });
    }
    if (target) play(request, 'beam', { list, to: target, onEnd: onBreak });
    play(request, 'channelBar', { onEnd: onBreak });
  }
}

function showRelease(request: EffectRequest): void {
  const { thing, skillCfg, target, targetX, targetY, actors, isArena } = request;
  const { id, selfEffect, hitEffect, bulletEffect, areaEffect, isBullet } = skillCfg;
  const to = target ?? { x: targetX, y: targetY };
  showOwn(request, selfEffect, SELF);
  if (isFriendly(skillCfg)) showOwn(request, hitEffect, HIT);
  if (isBullet && bulletEffect.length) {
    if (id === SpecialSkillID.skill_20016) {
      for (const one of living(actors, isArena)) play(request, 'seeker', { thing, list: bulletEffect, to: one });
    } else play(request, 'projectile', { list: bulletEffect, to });
  }
  if (areaEffect.length) play(request, 'area', { list: areaEffect, order: AREA, to });
}

// A monster casts

function showMonsterCast(request: EffectRequest, status: number): void {
  const { thing, skillCfg, actors, isArena } = request;
  const { skillType, selfEffect } = skillCfg;
  if (status === StartSing && !isArena) tellWhatToDo(thing, skillCfg);
  if (status === EndSing || status === Normal) {
    if (skillType === NORMAL_ATK || skillType === SHUNFUA) showMonsterBlow(request);
    else if (skillType === YINGCHANG) showMonsterSpell(request);
  } else if (status === StartSing && skillType === YINDAO) {
    const list = selfEffect.slice(0, 1);
    if (list.length) for (const to of thingsOf(actors, isArena)) if (to !== thing) play(request, 'beam', { list, to });
  } else if (status === StartSing && skillType === YINGCHANG && skillCfg.monsterSkillType !== AT_EACH_TARGET) {
    play(request, 'warning', { to: releasePoint(request) });
  }
}

/** Not every cast calls for a step: then there are no words for it. */
function tellWhatToDo(thing: Thing, { tip, castingTime }: SkillDataRow): void {
  if (tip) SkillTips.play(castingTime / 1000, thing.getData().getString(NET_ATT.net_template_id), tip);
}

function showMonsterBlow(request: EffectRequest): void {
  const { skillCfg, target, targetX, targetY, actors, isArena } = request;
  const { selfEffect, bulletEffect, areaEffect, isBullet, effectType } = skillCfg;
  if (isBullet && bulletEffect.length) {
    const targets = actors.length ? living(actors, isArena) : target ? [target] : [];
    for (const to of targets) play(request, 'seeker', { list: bulletEffect, to });
  } else if (effectType[SELF] === IS_LIGHTNING) {
    const targets = new Set([...thingsOf(actors, isArena), ...(target ? [target] : [])]);
    for (const to of targets) play(request, 'lightning', { list: selfEffect, to });
  } else {
    showOwn(request, selfEffect, SELF);
    const to = { x: targetX, y: targetY };
    if (areaEffect.length) play(request, 'monsterArea', { list: areaEffect, order: AREA, to });
  }
}

function showMonsterSpell(request: EffectRequest): void {
  const { selfEffect, areaEffect, releaseRule } = request.skillCfg;
  const to = releasePoint(request);
  if (areaEffect.length) play(request, 'monsterArea', { list: areaEffect, order: AREA, to });
  if (releaseRule) showOwn(request, selfEffect, SELF);
  else if (selfEffect.length) play(request, 'monsterArea', { list: selfEffect, order: SELF, to });
}

// What they have in common

function play(request: EffectRequest, kind: EffectKind, sight: Partial<Sight>): void {
  show(kind, { request, thing: request.thing, dir: request.dir, list: [], ...sight });
}

function showOwn(request: EffectRequest, list: EffectList, order: number, how: Partial<Sight> = {}): void {
  const { thing, skillCfg } = request;
  const skin = skillCfg.effectType[order] === NAMES_SKIN ? list.at(-1)?.[0] : undefined;
  const effects = skin ? list.slice(0, -1) : list;
  if (effects.length) play(request, 'own', { list: effects, order, ...how });
  if (skin) thing.spineComp.changeSkin(skin);
}

const isFriendly = ({ mainAttrScope }: SkillDataRow): boolean => mainAttrScope === 'T3' || mainAttrScope === 'T5';

const releasePoint = ({ releaseX = 0, releaseY = 0 }: EffectRequest): Point => ({ x: releaseX, y: releaseY });

const dirFrom = (from: Point, to: Point): number =>
  from.x === to.x && from.y === to.y ? DIR.DIR_RIGHT : ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
