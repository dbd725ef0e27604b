import { SkillStatus } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SkillConditionChecker } from '../conditions/skill-condition-checker';
import type { EffectRequest } from '../effects/effect-request';
import { SkillEffectManager } from '../effects/skill-effect-manager';
import { CDManager } from '../skills/cd-manager';
import { SkillManager } from '../skills/skill-manager';
import { isChannel, type SkillDataRow } from '../skills/skill-table';
import { playCastSound, playPetsAction, playSkillAction } from './cast-display';
import { SkillControl } from './skill-control';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /**
     * The player has cast a skill. `shared`: milliseconds that other skills have to wait; `status`: `SkillStatus` of
     * the cast.
     */
    SKILL_CDSHOW: [skillId: number, shared: number, status: number];
  }
}

const { Normal, StartSing, InterSing } = SkillStatus;

/** Called when the server has accepted a cast of the player: starts its cooldown and shows it. */
export function doUseSkill(request: EffectRequest): void {
  const { skillCfg: row, thing, targetX, targetY, isArena } = request;
  if (row.releaseCon?.length) SkillManager.getInstance().releaseConditionSkill(row.id);
  const status = thing.getSkillStatus(row.id);
  // Ticks of a channel don't stop a running character. After other casts he goes on to where he was sent since the
  // request.
  if (status !== InterSing && thing.actions.isTravelling) thing.notifyStopMove(thing.logicX, thing.logicY);
  startCooldown(row, status);
  playCastSound(row, status);
  if (status !== InterSing) playSkillAction(thing, row, targetX, targetY);
  if (SkillConditionChecker.isDefaultSkill(row.id))
    SkillControl.getInstance().swingEnd = SkillControl.lastRequestTime + thing.cast.SkillTime * 1000;
  SkillEffectManager.playSkillEffect(request);
  playPetsAction(row, thing, isArena);
}

/** Starts the cooldown: of a spell when it takes effect, of a channel when it begins. */
function startCooldown(row: Readonly<SkillDataRow>, status: number): void {
  const skill = SkillManager.getSkill(row.id);
  if (!skill || row.cd < 0 || SkillConditionChecker.isDefaultSkill(row.id)) return;
  const { lastRequestTime } = SkillControl;
  if (isChannel(row.skillType) ? status === StartSing : status !== StartSing) {
    CDManager.getInstance().clearCDReset(row.id);
    if (skill.releaseNum > 0) skill.releaseNum--;
    skill.cdEndTime = lastRequestTime + SkillManager.getInstance().getFinalCD(row.id, skill);
  }
  if (status === StartSing || status === Normal) SkillControl.getInstance().lastUseSkillTime = lastRequestTime;
  EventCenter.instance.emit(EventType.SKILL_CDSHOW, row.id, SkillControl.getPublicSkillCD(row.id), status);
}
