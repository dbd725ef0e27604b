import { SkillStatus, SkillType } from '../../core/constants/codes';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { RequestBody } from '../../net/message-proto';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { ownPlayer } from '../own';
import { roundDown } from '../skills/changed-skill';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { findDirAttackPixelPos } from '../targets/attack-positions';
import { getRangeTarget } from '../targets/range-target';
import type { Casts } from './casts';

interface CastOptions {
  row: Readonly<SkillDataRow>;
  target?: Thing;
  casts: Casts;
  onRefused?: (code: number) => void;
  /** `SkillStatus` of the cast: by default `StartSing`, and `InterSing` for each later tick of a channel. */
  sing?: number;
}

type CastRequestBody = RequestBody<typeof MsgId.C2S_111>;

const { Normal, StartSing, EndSing, InterSing, Interrupted } = SkillStatus;
const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;
/** Share of health at or below which the caster always heals himself first. */
const LOW_HEALTH_SHARE = 0.2;

/** Requests a cast from the server. Spells and channels send a second request when they end. */
export function requestSkill({ row, target, casts, onRefused, sing = StartSing }: CastOptions): void {
  const own = ownPlayer();
  if (!own) return;
  const { id, realId, skillType } = row;
  const from = { x: own.node.x, y: own.node.y };
  const aim = aimPointOf(row, target, from, own.LoRDir);
  if (row.needTarget && sing === StartSing && aim.x !== from.x) {
    const side = ThingUtils.getDirLOrR(from.x, from.y, aim.x, aim.y);
    own.notifyTurnDir(side, side);
  }
  const release = row.releaseRule === 1 ? aim : from;
  const castingTime = SkillManager.getInstance().getCastingTime(own, realId);
  const isSung = skillType === YINGCHANG || skillType === YINDAO;
  const lasts = isSung || skillType === YINDAO2;
  const body: CastRequestBody = {
    skillId: realId,
    mapId: GlobalData.playerData.curMapId,
    attackSpeed: GlobalData.playerData.atkSpeed / 1000,
    dir: own.LoRDir,
    selfX: from.x,
    selfY: from.y,
    releaseX: release.x,
    releaseY: release.y,
    targetX: aim.x,
    targetY: aim.y,
    targetId: target?.id,
    targetList: targetIdsOf(row, target, release, own),
    startSing: isSung ? StartSing : lasts ? sing : Normal,
    castingTime,
    transient: lasts ? 1 : undefined,
  };

  const end = (isBroken: boolean): void => {
    const caster = ownPlayer();
    const skill = SkillManager.getSkill(id);
    if (skill) skill.intervalEndTime = 0;
    caster?.setSkillStatus(id, isBroken ? Interrupted : EndSing);
    if (!isSung) return;
    const transient = caster && SkillManager.getInstance().getNeedSing(caster, realId) ? 1 : 0;
    casts.recordSentEnd(id);
    NetClient.sendMsgCallBack(
      MsgId.C2S_111,
      { ...body, startSing: isBroken ? Interrupted : EndSing, transient },
      (_answer, code) => code && casts.handleAnswer(id, true),
    );
  };

  // Until the server has answered the end of the last spell, power and target may be outdated. A refusal then can be
  // retried.
  const isGuess = casts.isCastResultAwaited();

  if (sing !== InterSing) {
    casts.updateRequestStack(id, true);
    casts.updateSkillStack(id, skillType, true, castingTime, end);
  }
  NetClient.sendMsgCallBack(MsgId.C2S_111, body, (_answer, code) => {
    if (!code || sing === InterSing) return;
    casts.handleRefusal(id);
    if (isGuess) casts.updateRequestStack(id, false);
    onRefused?.(code);
  });
}

/**
 * Returns the point at which a skill is aimed. Without a target, it lies towards the player's last touch on the ground.
 */
function aimPointOf(row: Readonly<SkillDataRow>, target: Thing | undefined, from: Point, dir: number): Point {
  if (row.mainAttrScope === 'T0') return SkillManager.resetTargetPos(row.id, from, dir);
  if (target) return { x: target.node.x, y: target.node.y };
  const { x, y } = GlobalConfig.mouseScenePos;
  const length = Math.hypot(x - from.x, y - from.y);
  if (!length) return from;
  return findDirAttackPixelPos(from, { x: (x - from.x) / length, y: (y - from.y) / length }, row.distance);
}

/** Returns the ids of the entities that the skill may hit, the most important one first. */
function targetIdsOf(row: Readonly<SkillDataRow>, target: Thing | undefined, release: Point, own: Thing): string[] {
  const { id, mainAttrScope: scope } = row;
  if (!scope) return [];
  const found: Thing[] = [];
  const pars = SkillManager.getChangedRangePars(id, row.mainAttrScopePars);
  const most =
    getRangeTarget(target, scope, pars, release, scope !== 'T0', found) +
    roundDown(SkillManager.getBonusOfTalentsAndRunes(id, 'targetAdd'));
  if (scope !== 'T3' && scope !== 'T5') return found.slice(0, most).map((thing) => thing.id);
  const weakest = found.sort((a, b) => healthShareOf(a) - healthShareOf(b)).slice(0, most);
  if (healthShareOf(own) <= LOW_HEALTH_SHARE && !weakest.includes(own)) weakest[0] = own;
  return weakest.map((thing) => thing.id);
}

const healthShareOf = (thing: Thing): number => {
  const bag = thing.getData();
  return bag.getNumber(NET_ATT.net_currHp) / (bag.getNumber(NET_ATT.net_maxHp) || 1);
};
