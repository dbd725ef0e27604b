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
import { fall } from '../../world/things/target';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { SkillEffectManager } from '../effects/skill-effect-manager';
import '../injuries';
import { playBlood } from '../numbers/blood';
import { FontType } from '../numbers/fonts';
import { isEnemy, isInCrowd, isMine, isMovedBy, relationOf } from '../own';
import type { SkillDataRow } from '../skills/skill-table';
import { SkillControl } from './skill-control';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Another player, or his clone, has struck the player. */
    PLAYER_ATTACK_SELF: [attacker: Thing];
  }
}

type Actor = Body<'Actor'>;

/** What the server has told of a cast. */
export interface Blow {
  answer: Body<'ReleaseSkillResp'>;
  caster: Thing;
  row: Readonly<SkillDataRow>;
  /** He casts right now: what traps and buffs do comes in the midst of other casts. */
  isCast: boolean;
  /** The player casts. */
  isOwn: boolean;
  /** A monster casts that is his enemy. */
  isFoe: boolean;
  isArena: boolean;
}

const { SUCCESS, CRIT, MISS, DODGE, MIANYI, GEDANG, ZHAOJIA, XISHOU } = Attack_Result;
const { Normal, StartSing, EndSing } = SkillStatus;
const { THING_USER, THING_CLONE } = ThingType;

const LANDED = 1;
const DEAD = 1;
/** In an answer: as much health as before. */
const UNCHANGED = -1;
/** Milliseconds from a blow to its number, and by how much each target of a channel is later than the one before. */
const SWING = 600;
const STAGGER = 200;
const NEAR_MISS = 300;

/** How a result is written, with the change of health or without. */
const words: Readonly<Record<number, (change: number) => string>> = {
  [SUCCESS]: String,
  [CRIT]: (change) => `b${change}`,
  [GEDANG]: (change) => `g${change}`,
  [ZHAOJIA]: (change) => `z${change}`,
  [DODGE]: () => 's',
  [MIANYI]: () => 'm',
  [XISHOU]: () => 'x',
};

/** All whom the cast has hit see it, one after the other. */
export function landAll(blow: Blow): void {
  const { answer, row, isCast, isArena } = blow;
  let delay = row.delayHp || SWING;
  for (const [index, actor] of answer.actors.entries()) {
    const thing = ThingManager.instance.getThing(actor.id, isArena);
    if (!thing) continue;
    if (row.delayHit && answer.startSing === StartSing) delay += STAGGER * (index + 1);
    if (actor.status === LANDED && isCast) showHit(blow, thing, index, delay);
    if (actor.attackResult !== MISS) {
      if (isAssault(blow, thing, actor)) SkillControl.try2Counterattack(blow.caster);
      hurt(blow, thing, actor, delay);
    } else if (thing.isOwn && !blow.isOwn) playBloodText(blow, thing, actor, 0, NEAR_MISS);
  }
}

/** Another player strikes him while he fights by himself. */
const isAssault = ({ caster, isCast, isArena }: Blow, thing: Thing, { status }: Actor): boolean =>
  thing.isOwn &&
  status === LANDED &&
  isCast &&
  !isArena &&
  caster.type === THING_USER &&
  GlobalData.playerData.isAutoFighting;

function showHit({ answer, caster, row, isFoe, isArena }: Blow, thing: Thing, index: number, delay: number): void {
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
    if (isEnemy(thing) && !isFoe && isMovedBy(thing, caster)) thing.notifyHit(delay / 1000);
  }
  if (dispX > 0 && dispY > 0) thing.notifyHitBack(ActionType.STAND, dispX, dispY);
}

/** His bar runs down and the number flies when the blow lands; if it was the last one, he falls then. */
function hurt(blow: Blow, thing: Thing, actor: Actor, delay: number): void {
  if (!thing.isValid) return;
  const { caster, isOwn, isArena } = blow;
  const { curHp, attackResult, death, monsterExp } = actor;
  const bag = thing.getData();
  const seconds = delay / 1000;
  const change = curHp === UNCHANGED ? 0 : curHp - bag.getNumber(NET_ATT.net_currHp);
  if (curHp !== UNCHANGED) {
    bag.setValue(NET_ATT.net_hp_tween, seconds);
    thing.setAttValue(NET_ATT.net_currHp, curHp);
    bag.setValue(NET_ATT.net_hp_tween, 0);
  }
  if (change) {
    const isTold = isOwn || isMine(caster) || isMine(thing) || thing.isOwn;
    const isSeen = isTold || isEnemy(thing) || relationOf(caster) === PK_RELATION.NEUTRAL;
    if (isSeen) playBloodText(blow, thing, actor, change, delay);
    if (!isArena) tellInjury(thing, caster, curHp, seconds);
  } else if (attackResult === DODGE || attackResult === XISHOU) playBloodText(blow, thing, actor, 0, delay);
  if (death !== DEAD) return;
  bag.setValue(NET_ATT.net_monsterExp, monsterExp);
  if (isArena) fall(thing, seconds);
  else MapManager.getInstance().thingDie(thing.id, caster.id, seconds);
}

function tellInjury(thing: Thing, caster: Thing, health: number, delay: number): void {
  const { instance: events } = EventCenter;
  if (thing.isOwn) {
    events.emit(EventType.SELF_INJURY, delay, caster);
    if (caster.type === THING_USER || caster.type === THING_CLONE) {
      events.emit(EventType.PLAYER_ATTACK_SELF, caster);
    }
  }
  if (thing.id === GlobalData.playerData.targetId) events.emit(EventType.THING_INJURY, thing.id, health, delay);
}

/** What somebody has lost floats away from him. What he gains shows by itself. */
function playBloodText({ caster, isOwn, isArena }: Blow, thing: Thing, actor: Actor, change: number, delay: number) {
  if (GlobalConfig.isInBackground || change > 0 || SetManager.getGlobalConfig('showHurt', 1) !== 1) return;
  const isWanted = isOwn || thing.isOwn || isMine(caster) || isMine(thing) || isOwnPartner(caster.getData());
  const isPicky = SetManager.getGlobalConfig('onlyShowMe', 0) === 1 || isInCrowd(caster) || isInCrowd(thing);
  if (isPicky && !isWanted && !isArena) return;
  const text = words[actor.attackResult]?.(change) ?? '';
  // What goes on by itself is told by whoever suffers it.
  const isFoe = thing.isOwn && (thing === caster || isEnemy(caster));
  if (text) playBlood(thing, text, isFoe ? FontType.MonsterAtk : FontType.PlayerAtk, delay, caster, isArena);
}
