import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { natureOf } from '../../../tables/dungeons/natures.ts';
import { WEIGHT } from '../../../tables/dungeons/tricks.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { Duty } from '../../combat/duty.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { powerOf } from '../../combat/resources.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { isLoose, isTooMuch } from './prey.ts';
import { dazes, taunts } from './remedies.ts';
import { isBoss, isGuard, type Scene, victimOf } from './scene.ts';
import { reaction } from './watchfulness.ts';

/** The part of his mana that a healer keeps for others, and that all keep to break a cast. */
const RESERVE = { healer: 0.5, others: 0.2 };
/** Milliseconds: what rests so long is worth being kept for a cast that has to be broken. */
const SAVED = 14_000;
/** Milliseconds that others leave to the guard, who breaks it at once if he can. */
const MANNERS = 900;

const canBeBroken = ({ row, heads }: Boss): boolean =>
  natureOf(row).moves.some((move) => move.breaks && (!move.isHeroic || heads > 0));

/** Blows that weigh on a guard until another one takes over. */
const MOST = 3;
const weightOn = ({ fight }: Fighter): number => fight.buffs.get(WEIGHT)?.count ?? 0;

/** It is his turn to take over from the guard who has it so far: of all others he bears least. */
function isRelief(self: Character, target: Monster, { friends }: Scene): boolean {
  const victim = victimOf(target);
  if (!victim || victim === self || weightOn(victim) < MOST) return false;
  const others = friends.filter((one) => one !== victim && isGuard(one));
  return others.toSorted((one, other) => weightOn(one) - weightOn(other))[0] === self;
}

/** What somebody keeps until it is needed. */
export class Patience {
  /** Until when a cast can be broken, and when he begins with it. */
  private until = 0;
  private at = 0;

  constructor(
    private readonly self: Character,
    private readonly duty: number,
  ) {}

  /** Whether he strikes with it now. */
  isOver(row: ChangedSkill, target: Monster, scene: Scene): boolean {
    if (row.motivation !== SkillMotivation.ENEMY && row.mainAttrScope !== 'T0') return false;
    if (taunts(row)) return this.duty === Duty.GUARD && this.isNeeded(target, scene);
    const breaks = isBoss(target) && canBeBroken(target);
    if (!dazes(row) && this.isTooDear(row, breaks)) return false;
    return !breaks || !(dazes(row) || row.cd >= SAVED) || this.isBreaking(target, scene);
  }

  /** He has to turn somebody to himself. */
  private isNeeded(target: Monster, scene: Scene): boolean {
    const { self } = this;
    return scene.foes.some(isLoose) || isTooMuch(target, self) || isRelief(self, target, scene);
  }

  /** There is a cast to break, and he has seen it. */
  isBreaking(target: Monster, { friends, now }: Scene): boolean {
    const until = isBoss(target) && target.interruptibleUntil(now);
    if (!until) return false;
    if (this.until !== until) {
      const isFirst = this.duty === Duty.GUARD || !friends.some((one) => isGuard(one));
      this.until = until;
      this.at = now + reaction() + (isFirst ? 0 : MANNERS);
    }
    return now >= this.at;
  }

  private isTooDear({ expend }: ChangedSkill, breaks: boolean): boolean {
    const { self, duty } = this;
    const part = duty === Duty.HEALER ? RESERVE.healer : breaks ? RESERVE.others : 0;
    return !!expend[1] && powerOf(self) < part * self.read(NET_ATT.net_maxMp);
  }
}
