import { SkillStatus } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { SkillKind, SkillPicture } from '../../ui/kit/medallion';
import { SkillControl } from '../casting/skill-control';
import { SkillConditionChecker } from '../conditions/skill-condition-checker';
import { ownPlayer } from '../own';
import { CDManager } from '../skills/cd-manager';
import { roundDown } from '../skills/changed-skill';
import { AUTO_CAST_SKILL_TYPE, type LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { currentSkill } from '../skills/skill-now';
import { restoreSkillCharges, waitReasonAfter } from './cooldowns';
import type { SkillCell } from './skill-cell';

const { Normal, StartSing } = SkillStatus;

/** Picture of a skill. `icon`: by default the one that the player's own version of the skill has. */
export const skillPicture = (
  { id, model }: Pick<LearnedSkill, 'id' | 'model'>,
  icon = SkillManager.getRealSkillIcon(id),
): SkillPicture => ({
  kind: model.colour as SkillKind,
  picture: DownLoadManager.getRemoteUrl(SkillManager.getSkillIcon(icon)),
});

/** Learned skill in a slot of the quick bar. Its button shows the cooldown and the number of charges. */
export class SkillOnBar {
  readonly picture: SkillPicture;
  /** Whether the button is highlighted when the cooldown ends. */
  private highlightsEnd = false;

  constructor(
    readonly skill: LearnedSkill,
    private readonly face: SkillCell,
  ) {
    this.picture = face.skill = skillPicture(skill);
    face.isAuto = skill.type === AUTO_CAST_SKILL_TYPE;
    face.sweep.onEnd = face.charging.onEnd = () => this.onCooldownEnd();
    this.countCharges();
    if (this.cooldownLeft > 0) this.showCooldown();
    this.showCharges();
    this.showPrice();
  }

  /** Called when the player has cast this skill or another one. `shared`: milliseconds of the shared cooldown. */
  onCast(skillId: number, shared: number, status: number): void {
    const { skill, face } = this;
    const { id, model } = skill;
    const isOwn = skillId === id;
    if (CDManager.getInstance().cdIsReseted(id)) skill.cdEndTime = SvrTimeUtils.getSvrTime();
    const isBegun = status === StartSing || status === Normal;
    const pause = isOwn ? shared : isBegun ? SkillControl.getPublicSkillCD(id) : 0;
    const wait = waitReasonAfter({
      status: ownPlayer()?.getSkillStatus(id) ?? Normal,
      skillType: model.skillType,
      hasCharges: this.maxCharges > 1,
      isOwn,
      left: this.cooldownLeft,
      shared: pause,
    });
    if (wait === 'public' && model.waitPCD === 1 && pause > 0) face.sweep.startCountdown(pause, pause);
    if ((wait === 'charge' || wait === 'cooldown') && this.cooldownLeft > 0) this.showCooldown();
    this.showCharges();
  }

  /** Called when the server changes the cooldown by `change` milliseconds, or ends it. */
  onCooldownChange(skillId: number, change = 0): void {
    const { skill, face } = this;
    if (skillId !== skill.id || !face.sweep.isOn) return;
    const now = SvrTimeUtils.getSvrTime();
    skill.cdEndTime = change ? skill.cdEndTime + change : now;
    face.sweep.startCountdown(Math.max(skill.cdEndTime - now, 0), this.cooldown);
  }

  showPrice(): void {
    const { id, model } = this.skill;
    const power = GlobalData.playerData.getNetNumber(NET_ATT.net_currMp);
    this.face.missingCostShare = SkillConditionChecker.checkExpend(id)
      ? 0
      : 1 - power / (currentSkill(model).expend[1] ?? 1);
  }

  private get cooldownLeft(): number {
    return this.skill.cdEndTime - SvrTimeUtils.getSvrTime();
  }

  private get cooldown(): number {
    return SkillManager.getInstance().getFinalCD(this.skill.id, this.skill);
  }

  private get maxCharges(): number {
    const manager = SkillManager.getInstance();
    return manager.getTalentRelCount(this.skill.id) + manager.getFuwenRelCount(this.skill.id) + 1;
  }

  private countCharges(): void {
    const { skill } = this;
    const manager = SkillManager.getInstance();
    manager.updateTalentRelCount(skill.id, roundDown(SkillManager.getSkillAttrChangeValue(skill.id, 'skillCount')));
    manager.updateFuwenRelCount(skill.id, roundDown(SkillManager.getFuwenAttrChangeValue(skill.id, 'skillCount')));
    if (this.cooldownLeft <= 0) skill.releaseNum = this.maxCharges;
  }

  /** Shows the cooldown. As long as a charge is left, the skill stays bright, and only a ring fills round it. */
  private showCooldown(): void {
    const { face, skill } = this;
    const isBright = this.maxCharges > 1 && skill.releaseNum > 0;
    (isBright ? face.sweep : face.charging).stop();
    (isBright ? face.charging : face.sweep).startCountdown(this.cooldownLeft, this.cooldown);
    this.highlightsEnd = true;
  }

  private onCooldownEnd(): void {
    const { skill, face, maxCharges } = this;
    restoreSkillCharges(skill, maxCharges, this.cooldown, SvrTimeUtils.getSvrTime());
    if (this.highlightsEnd && (maxCharges > 1 || this.cooldownLeft <= 0)) face.shine();
    this.highlightsEnd = false;
    if (skill.releaseNum < maxCharges && this.cooldownLeft > 0) this.showCooldown();
    this.showCharges();
  }

  private showCharges(): void {
    const { releaseNum } = this.skill;
    this.face.charges = this.maxCharges > 1 && releaseNum > 0 ? releaseNum : undefined;
  }
}
