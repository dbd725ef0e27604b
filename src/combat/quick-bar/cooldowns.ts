import { SkillStatus } from '../../core/constants/codes';
import type { LearnedSkill } from '../skills/learned-skill';
import { isChannel } from '../skills/skill-table';

/** What a skill on the bar waits for: its next charge, its own cooldown, or the one that all share. */
export type Wait = 'charge' | 'cooldown' | 'public';

interface Cast {
  /** How far the cast of this skill has come. */
  status: number;
  skillType: number;
  hasCharges: boolean;
  /** Whether this skill was cast, and not another one. */
  isOwn: boolean;
  /** Milliseconds that are left of its cooldown, and those of the shared one. */
  left: number;
  shared: number;
}

const { Normal, StartSing } = SkillStatus;

/** What a skill shows after a cast. Nothing: what it showed before goes on. */
export function waitAfter({ status, skillType, hasCharges, isOwn, left, shared }: Cast): Wait | undefined {
  // A cast with a bar takes its cooldown when the bar is full.
  if (status === StartSing && !isChannel(skillType)) return left < shared ? 'public' : undefined;
  if (hasCharges) return 'charge';
  const hasEnded = status !== StartSing && status !== Normal;
  return left > shared || (isOwn && hasEnded) ? 'cooldown' : 'public';
}

/** Gives back the charges whose time has come, also when nobody looked for a while. */
export function regain(skill: LearnedSkill, most: number, cooldown: number, now: number): void {
  while (skill.releaseNum < most && skill.cdEndTime <= now) {
    skill.releaseNum++;
    if (skill.releaseNum < most) skill.cdEndTime += cooldown;
  }
}
