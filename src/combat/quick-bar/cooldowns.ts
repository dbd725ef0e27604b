import { SkillStatus } from '../../core/constants/codes';
import type { LearnedSkill } from '../skills/learned-skill';
import { isChannel } from '../skills/skill-table';

/** Why a skill on the bar has to wait: for its next charge, its own cooldown, or the cooldown that all skills share. */
export type WaitReason = 'charge' | 'cooldown' | 'public';

interface CastOnBar {
  /** `SkillStatus` of the cast. */
  status: number;
  skillType: number;
  hasCharges: boolean;
  /** Whether the cast was of this skill. Otherwise it was of another skill, which only starts the shared cooldown. */
  isOwn: boolean;
  /** Milliseconds left of the skill's own cooldown, and of the shared one. */
  left: number;
  shared: number;
}

const { Normal, StartSing } = SkillStatus;

/** Returns why a skill has to wait after a cast. `undefined`: its display stays as it is. */
export function waitReasonAfter({
  status,
  skillType,
  hasCharges,
  isOwn,
  left,
  shared,
}: CastOnBar): WaitReason | undefined {
  // A cast with a bar starts its cooldown when the bar is full.
  if (status === StartSing && !isChannel(skillType)) return left < shared ? 'public' : undefined;
  if (hasCharges) return 'charge';
  const hasEnded = status !== StartSing && status !== Normal;
  return left > shared || (isOwn && hasEnded) ? 'cooldown' : 'public';
}

/** Restores the charges whose time has come, also several at once. */
export function restoreSkillCharges(skill: LearnedSkill, most: number, cooldown: number, now: number): void {
  while (skill.releaseNum < most && skill.cdEndTime <= now) {
    skill.releaseNum++;
    if (skill.releaseNum < most) skill.cdEndTime += cooldown;
  }
}
