import { ActionType } from '../../core/constants/action-type';
import { Attack_Result, PK_RELATION, SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import type { Body } from '../../net/bodies';
import { MapManager } from '../../world/maps/map-manager';
import { isOwnPartner } from '../../world/things/relations';
import { showDeathOf } from '../../world/things/target';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillEffectManager } from '../effects/skill-effect-manager';
import '../injuries';
import { playBlood } from '../numbers/blood';
import { FontType } from '../numbers/fonts';
import { isEnemy, isInOtherRaidTeam, isOwnFollower, reactsToHitsOf, relationOf } from '../own';
import type { SkillDataRow } from '../skills/skill-table';
import { SkillControl } from './skill-control';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Another player, or the clone of one, has hit the player. */
    PLAYER_ATTACK_SELF: [attacker: Thing];
  }
}

type Actor = Body<'Actor'>;

/** Result of a cast as the server has sent it, with the entities it is about. */
export interface CastResult {
  answer: Body<'ReleaseSkillResp'>;
  caster: Thing;
  row: Readonly<SkillDataRow>;
  /** Whether the caster casts the skill right now. Traps and buffs take effect during other casts. */
  isCast: boolean;
  /** Whether the player is the caster. */
  isOwn: boolean;
  /** Whether the caster is a hostile monster. */
  isFoe: boolean;
  isArena: boolean;
}

const { SUCCESS, CRIT, MISS, DODGE, MIANYI, GEDANG, ZHAOJIA, XISHOU } = Attack_Result;
const { Normal, StartSing, EndSing } = SkillStatus;
const { THING_USER, THING_CLONE } = ThingType;

const STATUS_HIT = 1;
const DEATH_FLAG = 1;
/** Value of `curHp` if the health stays as it was. */
const HEALTH_UNCHANGED = -1;
/** Milliseconds from a cast to its damage number, and between two targets of a channel. */
const DAMAGE_NUMBER_DELAY_MS = 600;
const DELAY_BETWEEN_TARGETS_MS = 200;
const MISS_DELAY_MS = 300;

/** Floating text for each attack result. The letters stand for pictures and words of the damage font. */
const attackResultTexts: Readonly<Record<number, (change: number) => string>> = {
  [SUCCESS]: String,
  [CRIT]: (change) => `b${change}`,
  [GEDANG]: (change) => `g${change}`,
  [ZHAOJIA]: (change) => `z${change}`,
  [DODGE]: () => 's',
  [MIANYI]: () => 'm',
  [XISHOU]: () => 'x',
};

/** Shows the hits of a cast on all its targets, one after the other. */
export function showHits(result: CastResult): void {
  const { answer, row, isCast, isArena } = result;
  let delay = row.delayHp || DAMAGE_NUMBER_DELAY_MS;
  for (const [index, actor] of answer.actors.entries()) {
    const thing = ThingManager.instance.getThing(actor.id, isArena);
    if (!thing) continue;
    if (row.delayHit && answer.startSing === StartSing) delay += DELAY_BETWEEN_TARGETS_MS * (index + 1);
    if (actor.status === STATUS_HIT && isCast) showHit(result, thing, index, delay);
    if (actor.attackResult !== MISS) {
      if (isAttackByPlayer(result, thing, actor)) SkillControl.try2Counterattack(result.caster);
      applyDamage(result, thing, actor, delay);
    } else if (thing.isOwn && !result.isOwn) playBloodText(result, thing, actor, 0, MISS_DELAY_MS);
  }
}

/** Whether another player attacks the player during auto-battle. */
const isAttackByPlayer = ({ caster, isCast, isArena }: CastResult, thing: Thing, { status }: Actor): boolean =>
  thing.isOwn &&
  status === STATUS_HIT &&
  isCast &&
  !isArena &&
  caster.type === THING_USER &&
  GlobalData.playerData.isAutoFighting;

function showHit(
  { answer, caster, row, isFoe, isArena }: CastResult,
  thing: Thing,
  index: number,
  delay: number,
): void {
  const { startSing, dir, targetX, targetY, releaseX, releaseY, actors } = answer;
  const { dispX, dispY } = actors[index]!;
  if (row.hitEffect?.length && thing !== caster) {
    const isBegun = startSing === StartSing && row.skillType === SkillType.YINDAO;
    if (isBegun || startSing === EndSing || startSing === Normal) {
      SkillEffectManager.playSkillEffect({
        skillCfg: row,
        thing,
        attackThing: caster,
        dir: isBegun ? thing.LoRDir : dir,
        targetX,
        targetY,
        releaseX,
        releaseY,
        actors,
        index,
        delay,
        isArena,
      });
    }
    if (isEnemy(thing) && !isFoe && reactsToHitsOf(thing, caster)) thing.notifyHit(delay / 1000);
  }
  if (dispX > 0 && dispY > 0) thing.notifyHitBack(ActionType.STAND, dispX, dispY);
}

/**
 * Lowers the health bar of a target and shows the number when the hit lands. If the hit is deadly, the target dies
 * then.
 */
function applyDamage(result: CastResult, thing: Thing, actor: Actor, delay: number): void {
  if (!thing.isValid) return;
  const { caster, isOwn, isArena } = result;
  const { curHp, attackResult, death, monsterExp } = actor;
  const bag = thing.getData();
  const seconds = delay / 1000;
  const change = curHp === HEALTH_UNCHANGED ? 0 : curHp - bag.getNumber(NET_ATT.net_currHp);
  if (curHp !== HEALTH_UNCHANGED) {
    bag.setValue(NET_ATT.net_hp_tween, seconds);
    thing.setAttValue(NET_ATT.net_currHp, curHp);
    bag.setValue(NET_ATT.net_hp_tween, 0);
  }
  if (change) {
    const isTold = isOwn || isOwnFollower(caster) || isOwnFollower(thing) || thing.isOwn;
    const isSeen = isTold || isEnemy(thing) || relationOf(caster) === PK_RELATION.NEUTRAL;
    if (isSeen) playBloodText(result, thing, actor, change, delay);
    if (!isArena) emitInjury(thing, caster, curHp, seconds);
  } else if (attackResult === DODGE || attackResult === XISHOU) playBloodText(result, thing, actor, 0, delay);
  if (death !== DEATH_FLAG) return;
  bag.setValue(NET_ATT.net_monsterExp, monsterExp);
  if (isArena) showDeathOf(thing, seconds);
  else MapManager.getInstance().thingDie(thing.id, caster.id, seconds);
}

function emitInjury(thing: Thing, caster: Thing, health: number, delay: number): void {
  const { instance: events } = EventCenter;
  if (thing.isOwn) {
    events.emit(EventType.SELF_INJURY, delay, caster);
    if (caster.type === THING_USER || caster.type === THING_CLONE) {
      events.emit(EventType.PLAYER_ATTACK_SELF, caster);
    }
  }
  if (thing.id === GlobalData.playerData.targetId) events.emit(EventType.THING_INJURY, thing.id, health, delay);
}

/** Shows lost health, or a result such as a dodge, as floating text. Gained health isn't shown here. */
function playBloodText(
  { caster, isOwn, isArena }: CastResult,
  thing: Thing,
  actor: Actor,
  change: number,
  delay: number,
) {
  if (GlobalConfig.isInBackground || change > 0 || SetManager.getGlobalConfig('showHurt', 1) !== 1) return;
  const isWanted =
    isOwn || thing.isOwn || isOwnFollower(caster) || isOwnFollower(thing) || isOwnPartner(caster.getData());
  const isPicky =
    SetManager.getGlobalConfig('onlyShowMe', 0) === 1 || isInOtherRaidTeam(caster) || isInOtherRaidTeam(thing);
  if (isPicky && !isWanted && !isArena) return;
  const text = attackResultTexts[actor.attackResult]?.(change) ?? '';
  // With damage over time, the target itself is the caster.
  const isFoe = thing.isOwn && (thing === caster || isEnemy(caster));
  if (text) playBlood(thing, text, isFoe ? FontType.MonsterAtk : FontType.PlayerAtk, delay, caster, isArena);
}
