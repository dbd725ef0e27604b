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
import { wholeOf } from '../skills/changed-skill';
import { AUTO, type LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { skillNow } from '../skills/skill-now';
import { regain, waitAfter } from './cooldowns';
import type { SkillCell } from './skill-cell';

const { Normal, StartSing } = SkillStatus;

/** `icon`: that of the skill as the player has it, unless it is somebody else's. */
export const skillPicture = (
  { id, model }: Pick<LearnedSkill, 'id' | 'model'>,
  icon = SkillManager.getRealSkillIcon(id),
): SkillPicture => ({
  kind: model.colour as SkillKind,
  picture: DownLoadManager.getRemoteUrl(SkillManager.getSkillIcon(icon)),
});

/** A learned skill in a slot: its medallion tells how long it must rest, and how often it can still be cast. */
export class SkillOnBar {
  readonly picture: SkillPicture;
  /** It will be noticed when it is ready again. */
  private isAwaited = false;

  constructor(
    readonly skill: LearnedSkill,
    private readonly face: SkillCell,
  ) {
    this.picture = face.skill = skillPicture(skill);
    face.isAuto = skill.type === AUTO;
    face.sweep.onEnd = face.charging.onEnd = () => this.onEnd();
    this.countCharges();
    if (this.left > 0) this.rest();
    this.showCharges();
    this.showPrice();
  }

  /** The player has cast this skill or another one, which he can't follow with the next before `shared` milliseconds. */
  onCast(skillId: number, shared: number, status: number): void {
    const { skill, face } = this;
    const { id, model } = skill;
    const isOwn = skillId === id;
    if (CDManager.getInstance().cdIsReseted(id)) skill.cdEndTime = SvrTimeUtils.getSvrTime();
    const isBegun = status === StartSing || status === Normal;
    const pause = isOwn ? shared : isBegun ? SkillControl.getPublicSkillCD(id) : 0;
    const wait = waitAfter({
      status: ownPlayer()?.getSkillStatus(id) ?? Normal,
      skillType: model.skillType,
      hasCharges: this.most > 1,
      isOwn,
      left: this.left,
      shared: pause,
    });
    if (wait === 'public' && model.waitPCD === 1 && pause > 0) face.sweep.run(pause, pause);
    if ((wait === 'charge' || wait === 'cooldown') && this.left > 0) this.rest();
    this.showCharges();
  }

  /** The server lets it rest longer or shorter, or not at all. */
  onChange(skillId: number, change = 0): void {
    const { skill, face } = this;
    if (skillId !== skill.id || !face.sweep.isOn) return;
    const now = SvrTimeUtils.getSvrTime();
    skill.cdEndTime = change ? skill.cdEndTime + change : now;
    face.sweep.run(Math.max(skill.cdEndTime - now, 0), this.cooldown);
  }

  showPrice(): void {
    const { id, model } = this.skill;
    const power = GlobalData.playerData.getNetNumber(NET_ATT.net_currMp);
    this.face.lacking = SkillConditionChecker.checkExpend(id) ? 0 : 1 - power / (skillNow(model).expend[1] ?? 1);
  }

  private get left(): number {
    return this.skill.cdEndTime - SvrTimeUtils.getSvrTime();
  }

  private get cooldown(): number {
    return SkillManager.getInstance().getFinalCD(this.skill.id, this.skill);
  }

  /** How many charges it can hold. */
  private get most(): number {
    const manager = SkillManager.getInstance();
    return manager.getTalentRelCount(this.skill.id) + manager.getFuwenRelCount(this.skill.id) + 1;
  }

  private countCharges(): void {
    const { skill } = this;
    const manager = SkillManager.getInstance();
    manager.updateTalentRelCount(skill.id, wholeOf(SkillManager.getSkillAttrChangeValue(skill.id, 'skillCount')));
    manager.updateFuwenRelCount(skill.id, wholeOf(SkillManager.getFuwenAttrChangeValue(skill.id, 'skillCount')));
    if (this.left <= 0) skill.releaseNum = this.most;
  }

  /** As long as there is a charge left, the skill stays bright. */
  private rest(): void {
    const { face, skill } = this;
    const isBright = this.most > 1 && skill.releaseNum > 0;
    (isBright ? face.sweep : face.charging).stop();
    (isBright ? face.charging : face.sweep).run(this.left, this.cooldown);
    this.isAwaited = true;
  }

  private onEnd(): void {
    const { skill, face, most } = this;
    regain(skill, most, this.cooldown, SvrTimeUtils.getSvrTime());
    if (this.isAwaited && (most > 1 || this.left <= 0)) face.shine();
    this.isAwaited = false;
    if (skill.releaseNum < most && this.left > 0) this.rest();
    this.showCharges();
  }

  private showCharges(): void {
    const { releaseNum } = this.skill;
    this.face.charges = this.most > 1 && releaseNum > 0 ? releaseNum : undefined;
  }
}
