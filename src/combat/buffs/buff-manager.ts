import { BUFF_IDS } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import type { Body } from '../../net/bodies';
import { worldServices } from '../../world/services';
import type { Buff } from '../../world/things/buff';
import { buffTable } from '../../world/things/tables';
import { loseTarget } from '../../world/things/target';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ownPlayer } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { SkillTrailEffect } from '../trails/skill-trail-effect';
import { showBeginning, showEnd } from './buff-look';
import { colorOf, flagOf, hasFlag, mark } from './flags';

const { instance: events } = EventCenter;

type BuffMsg = Body<'BuffMsg'>;
type Told = Pick<Body<'BuffResp'>, 'id' | 'buffs'>;

/** Whose buffs change, and how. */
interface Place {
  thing: Thing;
  /** It goes on after a break: nothing is played, and nobody is told. */
  isResumed?: boolean;
  isArena?: boolean;
}

const ENDED = 1;
/** Of `UPDATE_BUFF`: what has begun. */
const BEGUN = 1;
const FOREVER = -1;
/** Milliseconds to each unit of time in an arena. */
const ARENA = 100;
/** Seconds between two looks at the player's own buffs, and milliseconds that the server has to end them itself. */
const SWEEP = 3;
const GRACE = 3000;
/** So much larger, and within so many seconds. */
const BERSERK = { scale: 1.3, seconds: 0.3 };

/** What lasts on everybody: a curse, a shield, a shape. The server says when it begins and ends. */
export class BuffManager extends Singleton {
  /** The player's own, told before his character stood on a map. */
  private readonly early: { told: Told; at: number }[] = [];
  private sweep = 0;

  override _init(): void {
    this.sweep = TimeManager.doLoop(() => BuffManager.checkResetBuffs(), SWEEP);
    // The server tells the player's own buffs anew after both.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => BuffManager.resetSelfBuffs());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => BuffManager.resetSelfBuffs());
    this.on.addEvent(EventType.MAP_ENTER, () => this.catchUp());
  }

  override destroy(): void {
    TimeManager.clearTimer(this.sweep);
  }

  static updateBuff(told: Told, isArena = false): void {
    const thing = ThingManager.instance.getThing(told.id, isArena);
    if (thing) change({ thing, isArena }, told.buffs);
    else if (told.id === GlobalData.selfId && !isArena) {
      BuffManager.getInstance().early.push({ told, at: SvrTimeUtils.clientTime });
    }
  }

  /** The same without actions and events: it was there before. */
  static resumeBuff(id: string, buffs: readonly BuffMsg[], isArena = false): void {
    const thing = ThingManager.instance.getThing(id, isArena);
    if (thing) change({ thing, isArena, isResumed: true }, buffs);
  }

  /** The player has none any more, or only these. */
  static resetSelfBuffs(told?: Told): void {
    const thing = ownPlayer();
    if (thing) removeAll(thing, [...thing.buffData.keys()]);
    if (told) BuffManager.updateBuff(told);
  }

  static hasBuff(id: string, templateId: string | number, isArena = false): Buff | false {
    const thing = ThingManager.instance.getThing(id, isArena);
    return thing?.buffData.get(`${templateId}`) ?? false;
  }

  static getBuffByTemplateId(id: string, templateId: string | number): boolean {
    return BuffManager.hasBuff(id, templateId) !== false;
  }

  static checkBuffByTemplateId(id: string, templateId: string | number): boolean {
    return BuffManager.getBuffByTemplateId(id, templateId);
  }

  static dealThingColor(thing: Thing): void {
    thing.setColors(colorOf(thing));
  }

  /** The server has forgotten to end some of the player's own. */
  static checkResetBuffs(): void {
    const thing = ownPlayer();
    if (!thing?.isValid) return;
    const late = [...thing.buffData].filter(
      ([, { model, buffEnd }]) => model.lastTime !== FOREVER && SvrTimeUtils.clientTime - buffEnd > GRACE,
    );
    removeAll(
      thing,
      late.map(([id]) => id),
    );
  }

  /** Time has passed since they were told. */
  private catchUp(): void {
    for (const { told, at } of this.early.splice(0)) {
      const passed = SvrTimeUtils.clientTime - at;
      const buffs = told.buffs.map((record) =>
        record.letfTime > 0 ? { ...record, letfTime: Math.max(1, record.letfTime - passed) } : record,
      );
      if (told.id === GlobalData.selfId) BuffManager.updateBuff({ id: told.id, buffs });
    }
  }
}

function change(place: Place, records: readonly BuffMsg[]): void {
  const { thing, isResumed, isArena } = place;
  const isTinted = records.map((record) => apply(place, record)).includes(true);
  if (isTinted) BuffManager.dealThingColor(thing);
  if (isResumed) return;
  if (isArena) {
    for (const { tId } of records)
      events.emit(EventType.UPDATE_ROBOT_BUFF_EFF, thing.id, buffTable.get(tId)?.skillId ?? 0);
    return;
  }
  tell(
    thing,
    records.map(({ tId, type }) => ({ tId, type: type === ENDED ? 0 : BEGUN })),
  );
}

function removeAll(thing: Thing, ids: readonly string[]): void {
  if (!ids.length) return;
  const isTinted = ids.map((id) => remove({ thing }, thing.buffData.get(id)!)).includes(true);
  if (isTinted) BuffManager.dealThingColor(thing);
  tell(
    thing,
    ids.map((tId) => ({ tId, type: 0 })),
  );
}

const tell = (thing: Thing, changes: readonly { tId: string; type: number }[]): void =>
  events.emit(EventType.UPDATE_BUFF, thing.id, changes);

/** Tells whether it has to do with the colour of whoever has it. */
function apply(place: Place, record: BuffMsg): boolean {
  const { buffData } = place.thing;
  const { tId, type, releaserId } = record;
  if (type !== ENDED) return add(place, record);
  const buff = buffData.get(tId);
  if (buff) return remove(place, buff, releaserId);
  MyLog.log('本来就没有此buff', tId);
  return false;
}

function add(place: Place, { tId, uuid, layer, letfTime, releaserId, skillUUID }: BuffMsg): boolean {
  const { thing, isResumed, isArena } = place;
  const model = buffTable.get(tId);
  if (!model) return false;
  const now = SvrTimeUtils.clientTime;
  const lastTime = isArena && letfTime > 0 ? letfTime * ARENA : letfTime;
  const end = now + lastTime;
  const buff: Buff = {
    uuid,
    model,
    count: layer,
    lastTime,
    addTime: now,
    buffEnd: end,
    lock: lastTime,
    lockEnd: end,
    runes: thing.isOwn ? runesOf(model.skillId) : undefined,
  };
  const isTinted = alter(place, buff, () => thing.buffData.set(tId, buff));
  if (flagOf(buff, 'EFFECT') > 0) showBeginning(place, buff, skillUUID, releaserId);
  if (isResumed) return isTinted;
  act(thing, model.buffAct);
  const breaksOff = thing.isOwn && GlobalData.playerData.isBattleStart && model.addedMagic.includes('breakCollect');
  if (breaksOff) worldServices.breakGathering();
  return isTinted;
}

function remove(place: Place, buff: Buff, releaserId = ''): boolean {
  const { thing, isArena } = place;
  const { model } = buff;
  thing.removeBuffEff(`${model.id}remove`);
  if (model.removeGm === 'changeSkin') {
    ThingManager.instance.getThing(releaserId, isArena)?.spineComp.changeSkin('default');
  }
  const isTinted = alter(place, buff, () => thing.buffData.delete(model.id));
  if (flagOf(buff, 'EFFECT') > 0) showEnd(place, buff);
  act(thing, model.removeAct);
  return isTinted;
}

const runesOf = (skillId: number) => ({
  move: SkillManager.getFuwenAttrChangeValue(skillId, 'buffEffMove'),
  attack: SkillManager.getFuwenAttrChangeValue(skillId, 'buffEffAttack'),
});

function act(thing: Thing, acts: readonly string[]): void {
  if (acts.length && !thing.isDead()) thing.doMulAction(acts, thing.node.x, thing.node.y);
}

/** One more or one less: what all together do to him now. */
function alter({ thing, isResumed, isArena }: Place, buff: Pick<Buff, 'model'>, run: () => void): boolean {
  const { model } = buff;
  const [wasLarge, hadTrail] = [hasFlag(thing, 'KUANGBAO'), hasFlag(thing, 'TRAIL')];
  run();
  const [isLarge, hasTrail] = [hasFlag(thing, 'KUANGBAO'), hasFlag(thing, 'TRAIL')];
  if (Number(model.id) === BUFF_IDS.CombatState) thing.IsCombat = thing.buffData.has(model.id);
  if (!model.pars.length && !model.pars_0.length) return false;
  mark(thing);
  if (isLarge !== wasLarge) thing.tweenScale(isLarge ? BERSERK.scale : 1, BERSERK.seconds);
  if (hasTrail && !hadTrail) SkillTrailEffect.playEff(thing.id, isArena);
  else if (hadTrail && !hasTrail) ThingManager.instance.removeTrailEff(thing.id, isArena);
  if (!isArena) {
    if (!thing.canSelected()) loseTarget(thing.id);
    if (!isResumed) events.emit(EventType.UPDATE_BUFF_EFF, thing.id, model.skillId);
  }
  return flagOf(buff, 'COLOR') !== 0;
}
