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
import { clearTarget } from '../../world/things/target';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ownPlayer } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { SkillTrailEffect } from '../trails/skill-trail-effect';
import { showBuffEnd, showBuffStart } from './buff-look';
import { buffFlagValue, buffTintOf, hasBuffFlag, updateFlagAttributes } from './flags';

const { instance: events } = EventCenter;

type BuffMsg = Body<'BuffMsg'>;
type BuffUpdate = Pick<Body<'BuffResp'>, 'id' | 'buffs'>;

/** Entity whose buffs change, and how the change is handled. */
interface BuffContext {
  thing: Thing;
  /** Whether the buffs existed before, as after a reconnect. No actions are played then, and no events are emitted. */
  isResumed?: boolean;
  isArena?: boolean;
}

const BUFF_TYPE_ENDED = 1;
/** Type of a change in `UPDATE_BUFF`: the buff has begun. */
const BUFF_CHANGE_BEGUN = 1;
const ENDLESS_DURATION = -1;
/** Milliseconds per unit of time in messages about arenas. */
const ARENA_TIME_UNIT_MS = 100;
/**
 * Seconds between two checks for overdue buffs of the player, and milliseconds that the server has to end them itself.
 */
const OVERDUE_CHECK_SECONDS = 3;
const MAX_BUFF_OVERDUE_MS = 3000;
/** Scale of a character with the berserk buff, and seconds until he has grown to it. */
const BERSERK_GROWTH = { scale: 1.3, seconds: 0.3 };

/** Keeps the buffs of all entities. The server reports when a buff begins and ends. */
export class BuffManager extends Singleton {
  /** Messages about the player's own buffs that came before his character was on a map. */
  private readonly earlyUpdates: { update: BuffUpdate; at: number }[] = [];
  private checkTimer = 0;

  override _init(): void {
    this.checkTimer = TimeManager.doLoop(() => BuffManager.checkResetBuffs(), OVERDUE_CHECK_SECONDS);
    // After both events, the server sends the player's own buffs again.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => BuffManager.resetSelfBuffs());
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => BuffManager.resetSelfBuffs());
    this.on.addEvent(EventType.MAP_ENTER, () => this.applyEarlyUpdates());
  }

  override destroy(): void {
    TimeManager.clearTimer(this.checkTimer);
  }

  static updateBuff(update: BuffUpdate, isArena = false): void {
    const thing = ThingManager.instance.getThing(update.id, isArena);
    if (thing) applyBuffChanges({ thing, isArena }, update.buffs);
    else if (update.id === GlobalData.selfId && !isArena) {
      BuffManager.getInstance().earlyUpdates.push({ update, at: SvrTimeUtils.clientTime });
    }
  }

  /** Applies buffs that existed before, without playing actions or emitting events. */
  static resumeBuff(id: string, buffs: readonly BuffMsg[], isArena = false): void {
    const thing = ThingManager.instance.getThing(id, isArena);
    if (thing) applyBuffChanges({ thing, isArena, isResumed: true }, buffs);
  }

  /** Removes all buffs of the player's character, then adds those of the message, if any. */
  static resetSelfBuffs(update?: BuffUpdate): void {
    const thing = ownPlayer();
    if (thing) removeBuffs(thing, [...thing.buffData.keys()]);
    if (update) BuffManager.updateBuff(update);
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
    thing.setColors(buffTintOf(thing));
  }

  /** Removes buffs of the player that are overdue, since the server has failed to end them. */
  static checkResetBuffs(): void {
    const thing = ownPlayer();
    if (!thing?.isValid) return;
    const late = [...thing.buffData].filter(
      ([, { model, buffEnd }]) =>
        model.lastTime !== ENDLESS_DURATION && SvrTimeUtils.clientTime - buffEnd > MAX_BUFF_OVERDUE_MS,
    );
    removeBuffs(
      thing,
      late.map(([id]) => id),
    );
  }

  /** Applies the early messages. Time that has passed since then is taken off the buffs. */
  private applyEarlyUpdates(): void {
    for (const { update, at } of this.earlyUpdates.splice(0)) {
      const passed = SvrTimeUtils.clientTime - at;
      const buffs = update.buffs.map((record) =>
        record.letfTime > 0 ? { ...record, letfTime: Math.max(1, record.letfTime - passed) } : record,
      );
      if (update.id === GlobalData.selfId) BuffManager.updateBuff({ id: update.id, buffs });
    }
  }
}

function applyBuffChanges(context: BuffContext, records: readonly BuffMsg[]): void {
  const { thing, isResumed, isArena } = context;
  const isTinted = records.map((record) => applyBuffRecord(context, record)).includes(true);
  if (isTinted) BuffManager.dealThingColor(thing);
  if (isResumed) return;
  if (isArena) {
    for (const { tId } of records)
      events.emit(EventType.UPDATE_ROBOT_BUFF_EFF, thing.id, buffTable.get(tId)?.skillId ?? 0);
    return;
  }
  emitChanges(
    thing,
    records.map(({ tId, type }) => ({ tId, type: type === BUFF_TYPE_ENDED ? 0 : BUFF_CHANGE_BEGUN })),
  );
}

function removeBuffs(thing: Thing, ids: readonly string[]): void {
  if (!ids.length) return;
  const isTinted = ids.map((id) => removeBuff({ thing }, thing.buffData.get(id)!)).includes(true);
  if (isTinted) BuffManager.dealThingColor(thing);
  emitChanges(
    thing,
    ids.map((tId) => ({ tId, type: 0 })),
  );
}

const emitChanges = (thing: Thing, changes: readonly { tId: string; type: number }[]): void =>
  events.emit(EventType.UPDATE_BUFF, thing.id, changes);

/** Adds or removes a buff. Returns whether the tint of the entity may have changed. */
function applyBuffRecord(context: BuffContext, record: BuffMsg): boolean {
  const { buffData } = context.thing;
  const { tId, type, releaserId } = record;
  if (type !== BUFF_TYPE_ENDED) return addBuff(context, record);
  const buff = buffData.get(tId);
  if (buff) return removeBuff(context, buff, releaserId);
  MyLog.log('本来就没有此buff', tId);
  return false;
}

function addBuff(context: BuffContext, { tId, uuid, layer, letfTime, releaserId, skillUUID }: BuffMsg): boolean {
  const { thing, isResumed, isArena } = context;
  const model = buffTable.get(tId);
  if (!model) return false;
  const now = SvrTimeUtils.clientTime;
  const lastTime = isArena && letfTime > 0 ? letfTime * ARENA_TIME_UNIT_MS : letfTime;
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
    runes: thing.isOwn ? runeEffectsOf(model.skillId) : undefined,
  };
  const isTinted = changeBuffs(context, buff, () => thing.buffData.set(tId, buff));
  if (buffFlagValue(buff, 'EFFECT') > 0) showBuffStart(context, buff, skillUUID, releaserId);
  if (isResumed) return isTinted;
  playBuffActions(thing, model.buffAct);
  const breaksOff = thing.isOwn && GlobalData.playerData.isBattleStart && model.addedMagic.includes('breakCollect');
  if (breaksOff) worldServices.breakGathering();
  return isTinted;
}

function removeBuff(context: BuffContext, buff: Buff, releaserId = ''): boolean {
  const { thing, isArena } = context;
  const { model } = buff;
  thing.removeBuffEff(`${model.id}remove`);
  if (model.removeGm === 'changeSkin') {
    ThingManager.instance.getThing(releaserId, isArena)?.spineComp.changeSkin('default');
  }
  const isTinted = changeBuffs(context, buff, () => thing.buffData.delete(model.id));
  if (buffFlagValue(buff, 'EFFECT') > 0) showBuffEnd(context, buff);
  playBuffActions(thing, model.removeAct);
  return isTinted;
}

const runeEffectsOf = (skillId: number) => ({
  move: SkillManager.getFuwenAttrChangeValue(skillId, 'buffEffMove'),
  attack: SkillManager.getFuwenAttrChangeValue(skillId, 'buffEffAttack'),
});

function playBuffActions(thing: Thing, acts: readonly string[]): void {
  if (acts.length && !thing.isDead()) thing.doMulAction(acts, thing.node.x, thing.node.y);
}

/**
 * Applies a change to the buffs of an entity, then updates the entity's flags, size and trail. Returns whether the buff
 * has a tint.
 */
function changeBuffs({ thing, isResumed, isArena }: BuffContext, buff: Pick<Buff, 'model'>, run: () => void): boolean {
  const { model } = buff;
  const [wasLarge, hadTrail] = [hasBuffFlag(thing, 'KUANGBAO'), hasBuffFlag(thing, 'TRAIL')];
  run();
  const [isLarge, hasTrail] = [hasBuffFlag(thing, 'KUANGBAO'), hasBuffFlag(thing, 'TRAIL')];
  if (Number(model.id) === BUFF_IDS.CombatState) thing.IsCombat = thing.buffData.has(model.id);
  if (!model.pars.length && !model.pars_0.length) return false;
  updateFlagAttributes(thing);
  if (isLarge !== wasLarge) thing.tweenScale(isLarge ? BERSERK_GROWTH.scale : 1, BERSERK_GROWTH.seconds);
  if (hasTrail && !hadTrail) SkillTrailEffect.playEff(thing.id, isArena);
  else if (hadTrail && !hasTrail) ThingManager.instance.removeTrailEff(thing.id, isArena);
  if (!isArena) {
    if (!thing.canSelected()) clearTarget(thing.id);
    if (!isResumed) events.emit(EventType.UPDATE_BUFF_EFF, thing.id, model.skillId);
  }
  return buffFlagValue(buff, 'COLOR') !== 0;
}
