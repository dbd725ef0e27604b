/*
 * Sends cast requests and turns the server's answers into cast state, animations and effects. An
 * answer enters through useSkillResp, which finds the caster and the table row, packs them into
 * one CastResult and passes it to the handler for its source, then to the display of hits. The
 * player's own casts also live in the casts of SkillControl, which requests receive and
 * recordAnswer updates before anything is shown. Display then splits: showOwnCast serves the
 * player outside afk mode, showOtherCast the rest, arenas included.
 */
import { DIR, SkillStatus, SkillType, ThingType } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { ThingUtils } from '../../world/geometry/thing-utils';
import type { CastProgress } from '../../world/things/cast';
import { trapTable } from '../../world/things/tables';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { ThingTrap } from '../../world/things/thing-trap';
import { SkillConditionChecker } from '../conditions/skill-condition-checker';
import type { EffectRequest } from '../effects/effect-request';
import { SkillEffectManager } from '../effects/skill-effect-manager';
import { findSprungTrap } from '../ground/sprung-trap';
import { isEnemy, ownPlayer } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { isChannel, type SkillDataRow } from '../skills/skill-table';
import { playCastSound, playPetsAction, playSkillAction } from './cast-display';
import { requestSkill } from './cast-request';
import { type CastResult, showHits } from './hits';
import { doUseSkill } from './own-cast';
import { SkillControl } from './skill-control';

const { Normal, StartSing, EndSing, InterSing, Interrupted } = SkillStatus;
const { NORMAL_ATK, SHUNFUA, YINDAO2 } = SkillType;
const { DIR_LEFT, DIR_RIGHT } = DIR;
/** Causes of a cast's result, as the server's answer gives them in `source`. */
const CAUSED_BY_SKILL = 0;
const CAUSED_BY_TRAP = 3;
export const TRAP_SKILL_ID = '25041001';

/** Requests casts from the server, and shows the casts of all entities in sight. */
export class SkillNetworkManager extends Singleton {
  doRequestSkill(row: Readonly<SkillDataRow>, target?: Thing, _isForced = false, sing: number = StartSing): void {
    requestSkill({ row, target, sing, casts: SkillControl.getInstance().casts });
  }

  useSkillResp(answer: CastResult['answer'], isArena = false): void {
    // An arena answer never counts as the player's own, even if its id equals selfId, so it leaves
    // the tracked casts alone.
    const isOwn = !isArena && answer.id === GlobalData.selfId;
    const caster = isOwn ? ownPlayer() : ThingManager.instance.getThing(answer.id, isArena);
    const row = SkillManager.getSkillConfig(answer.skillId);
    if (!row) MyLog.log(`没有取到${answer.skillId}的技能`);
    const isCast = answer.source === CAUSED_BY_SKILL;
    // Comes before the check of the caster, so that the answer is noted even if the player's
    // entity is dead or invalid and nothing will be shown.
    if (isOwn && row && isCast && !GlobalData.playerData.isAfk) recordAnswer(row.id, answer);
    if (!caster?.isValid || caster.isDead() || !row || row.skillRespSwitch === 1) return;
    const isFoe = caster.type === ThingType.THING_MONSTER && isEnemy(caster);
    const result: CastResult = { answer, caster, row, isCast, isOwn, isFoe, isArena };
    if (isCast) {
      // Must precede handleSkillSource, because castProgressOf reads the length of the cast back
      // from this value.
      caster.getData().setValue(NET_ATT.net_castingTime, answer.castingTime);
      caster.setSkillStatus(row.id, answer.startSing);
      this.handleSkillSource(result);
    }
    if (answer.source === CAUSED_BY_TRAP) this.handleTrapSource(result);
    this.handleCombatResult(result);
  }

  handleSkillSource(result: CastResult): void {
    const { answer, caster, row, isOwn, isFoe } = result;
    const { startSing } = answer;
    const bag = caster.getData();
    // For enemy monsters the casting time of the table replaces the one just stored from the
    // answer, again before the progress is built from it. A row without one gives 0.
    if (isFoe) bag.setValue(NET_ATT.net_castingTime, row.castingTime || 0);
    // A tick leaves the running progress untouched, a start replaces it, and the other statuses
    // clear it.
    if (startSing !== InterSing)
      caster.cast.progress = startSing === StartSing ? castProgressOf(row, caster) : undefined;
    // An interruption plays no action or effect, but useSkillResp still passes the result on to
    // the display of hits.
    if (startSing === Interrupted) {
      caster.onSkillInterrupt();
      return;
    }
    const isBegun = startSing === StartSing || startSing === Normal;
    if (isBegun && row.skillType !== NORMAL_ATK) bag.setValue(NET_ATT.net_curSkill, row.realId);
    if (isOwn && startSing === StartSing && SkillControl.getInstance().casts.skillStack.has(row.id))
      scheduleTick(row.id);
    if (startSing === EndSing && isChannel(row.skillType)) return;

    // In afk mode the player's casts are shown like those of others, just as recordAnswer is
    // skipped for them.
    if (isOwn && !GlobalData.playerData.isAfk) showOwnCast(result);
    else showOtherCast(result);
    if (!row.action?.length || isFoe) return;
    const isShort = row.skillType === NORMAL_ATK || row.skillType === SHUNFUA;
    // Short skills can raise the flag here but not clear it. The check of isPlaying has to follow
    // the display above, which may have started the animation, and showOwnCast resets the flag
    // when a cast begins.
    if (isShort) caster.IsSkillIng ||= caster.cast.isPlaying && !SkillConditionChecker.isDefaultSkill(row.id);
    // The answer to a tick may arrive after the end of the channel.
    else if (startSing !== InterSing) caster.IsSkillIng = startSing !== EndSing;
  }

  /** Shows that an entity has stepped into a trap. */
  handleTrapSource({ answer, caster }: CastResult): void {
    const { skillId, targetX, targetY } = answer;
    // Other trap skills are matched to a trap by caster, skill and position. This one uses the
    // trap whose id SkillManager holds, and may also move the caster through the action in the
    // trap table.
    if (skillId !== TRAP_SKILL_ID) {
      findSprungTrap(caster, skillId, { x: targetX, y: targetY })?.playEndEffect();
      return;
    }
    const trap = ThingManager.instance.getThingBase(SkillManager.getInstance().skillTrapID);
    if (trap instanceof ThingTrap) trap.playUnionEffect();
    const action = trapTable.get(`trap${skillId}`)?.action;
    if (action?.length) caster.doMulAction(action, targetX, targetY);
  }

  handleCombatResult(result: CastResult): void {
    showHits(result);
  }
}

const castProgressOf = ({ name, skillType }: SkillDataRow, caster: Thing): CastProgress => ({
  name,
  isChannel: isChannel(skillType),
  begunAt: SvrTimeUtils.getSvrTime(),
  length: caster.getData().getNumber(NET_ATT.net_castingTime),
});

/** Notes the answer to a cast of the player, so that the next one can be requested. */
function recordAnswer(skillId: number, { startSing, castingTime }: CastResult['answer']): void {
  const { casts } = SkillControl.getInstance();
  // Answers to single ticks don't matter: the channel goes on.
  if (startSing === InterSing) return;
  // The flag is true for an ended or interrupted cast. A cast with status Normal passes false, yet
  // is removed below like those two, since only StartSing leaves something to wait for.
  casts.handleAnswer(skillId, startSing === EndSing || startSing === Interrupted);
  if (startSing === StartSing) casts.confirmStart(skillId, castingTime);
  else casts.removeEndedCast(skillId);
}

/**
 * Sets when a YINDAO2 channel may tick next, counted from the request and not from the answer.
 * With a request at 1000, an answer at 1150 and an interval of 400, the tick is due at 1400, so
 * network delay doesn't slow the channel.
 */
function scheduleTick(skillId: number): void {
  const skill = SkillManager.getSkill(skillId);
  if (skill?.model.skillType === YINDAO2)
    skill.intervalEndTime = SkillControl.lastRequestTime + SkillConditionChecker.getInterval(skill.model);
}

function effectRequestOf({ answer, caster, row, isArena }: CastResult): EffectRequest {
  const { targetId, dir, targetX, targetY, actors } = answer;
  const target = ThingManager.instance.getThing(targetId, isArena);
  return { skillCfg: row, thing: caster, attackThing: caster, dir, target, targetX, targetY, actors, isArena };
}

function showOwnCast(result: CastResult): void {
  const { answer, caster, row } = result;
  const { startSing, releaseX, releaseY, dir } = answer;
  SkillControl.onSkillUseSuccess(row.id);
  if (startSing === StartSing || startSing === Normal) {
    if (!SkillConditionChecker.isDefaultSkill(row.id))
      SkillControl.getInstance().lastClickSkill = SvrTimeUtils.getSvrTime();
    // The previous cast is over, even if the end of its animation is still visible.
    caster.IsSkillIng = false;
  }
  const request = effectRequestOf(result);
  // Replaces the target point before the side is worked out from it below. A coordinate of 0
  // counts as no release point.
  if (row.mainAttrScope === 'T0' && releaseX && releaseY) {
    Object.assign(request, { targetX: releaseX, targetY: releaseY });
  }
  // A horizontal direction from the server wins. Otherwise a skill that needs a target turns the
  // caster towards the target point, and the rest keep the present facing.
  const side =
    horizontalDirOf(dir) || (row.needTarget ? ThingUtils.getDirLOrR(caster.node.x, 0, request.targetX, 0) : 0);
  if (side) caster.notifyTurnDir(side, side);
  const { casts } = SkillControl.getInstance();
  // Remembers the entry of this very cast. If the stack holds a different entry when the animation
  // breaks, a newer cast of the same skill has begun, and the late break must not end it.
  const sung = casts.skillStack.get(row.id);
  doUseSkill({ ...request, onBreak: () => casts.skillStack.get(row.id) === sung && casts.endCast(row.id, true) });
  // Without a casting time the cast is over at once.
  if (!answer.castingTime) casts.update(false);
}

function showOtherCast(result: CastResult): void {
  const { answer, caster, row, isArena } = result;
  const { dir, releaseX, releaseY, startSing } = answer;
  const request = { ...effectRequestOf(result), releaseX, releaseY };
  const { target } = request;
  let side: number = ThingUtils.getLOrRByDir(dir);
  if (row.isReverseDir) side = side === DIR_LEFT ? DIR_RIGHT : DIR_LEFT;
  // In an arena the group decides the side and overrides the reversal above. A target other than
  // the caster then overrides the group, unless no side results from the two positions.
  if (caster.getData().getString(NET_ATT.net_arena_fenzu) === 'p2') side = DIR_LEFT;
  else if (isArena) side = DIR_RIGHT;
  if (isArena && target && target !== caster) side = ThingUtils.getDirLOrR(caster.node.x, 0, target.node.x, 0) || side;
  caster.notifyTurnDir(dir, side);
  // A tick doesn't restart the action, but its effect is still played below.
  if (startSing !== InterSing) playSkillAction(caster, row, request.targetX, request.targetY);
  // Outside arenas, only the player's own casts have a sound.
  if (isArena) playCastSound(row, startSing);
  SkillEffectManager.playSkillEffect(request);
  playPetsAction(row, caster, isArena);
}

const horizontalDirOf = (dir: number): number => (dir === DIR_LEFT || dir === DIR_RIGHT ? dir : 0);
