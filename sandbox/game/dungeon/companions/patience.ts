import type { ChangedSkill } from '../../../../src/combat/skills/changed-skill.ts';
import { SkillMotivation } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import { WEIGHT } from '../../../tables/dungeons/team-moves.ts';
import type { Boss } from '../../combat/boss/boss.ts';
import { Duty } from '../../combat/duty.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { powerOf } from '../../combat/resources.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { isLoose, isSecondOnGuard } from './choose-monster.ts';
import { interruptsCasts, taunts } from './choose-support.ts';
import { isBoss, isGuard, type Scene, targetOf } from './scene.ts';
import { randomReactionMs } from './watchfulness.ts';

/** Share of mana that a healer keeps for heals, and that everybody else keeps for interrupting casts. */
const MANA_RESERVES = { healer: 0.5, others: 0.2 };
/** Milliseconds: skills with a longer cooldown are saved for casts that have to be interrupted. */
const SAVED_COOLDOWN_MS = 14_000;
/** Milliseconds that companions wait, so that the guard can interrupt a cast first. */
const GUARD_FIRST_MS = 900;

const hasInterruptibleMoves = ({ row, heads }: Boss): boolean =>
  behaviourOf(row).moves.some((move) => move.breaks && (!move.isHeroic || heads > 0));

/** Stacks of the debuff "weight" on a guard at which another guard takes over. */
const MAX_WEIGHT = 3;
const weightOn = ({ fight }: Fighter): number => fight.buffs.get(WEIGHT)?.count ?? 0;

/**
 * Whether this guard should take over the boss from the current guard: the guard with the fewest stacks of "weight"
 * does.
 */
function shouldTakeOver(self: Character, target: Monster, { friends }: Scene): boolean {
  const victim = targetOf(target);
  if (!victim || victim === self || weightOn(victim) < MAX_WEIGHT) return false;
  const others = friends.filter((one) => one !== victim && isGuard(one));
  return others.toSorted((one, other) => weightOn(one) - weightOn(other))[0] === self;
}

/** Decides when a companion uses skills that are worth saving. */
export class Patience {
  /** End of the cast that can be interrupted, and the time at which the companion tries to interrupt. */
  private until = 0;
  private at = 0;

  constructor(
    private readonly self: Character,
    private readonly duty: number,
  ) {}

  /** Whether the companion should use the skill now. */
  shouldUse(row: ChangedSkill, target: Monster, scene: Scene): boolean {
    if (row.motivation !== SkillMotivation.ENEMY && row.mainAttrScope !== 'T0') return false;
    if (taunts(row)) return this.duty === Duty.GUARD && this.mustTaunt(target, scene);
    const breaks = isBoss(target) && hasInterruptibleMoves(target);
    if (!interruptsCasts(row) && this.exceedsReserve(row, breaks)) return false;
    return !breaks || !(interruptsCasts(row) || row.cd >= SAVED_COOLDOWN_MS) || this.shouldInterrupt(target, scene);
  }

  /** Whether the companion has to make an enemy attack the companion. */
  private mustTaunt(target: Monster, scene: Scene): boolean {
    const { self } = this;
    return scene.foes.some(isLoose) || isSecondOnGuard(target, self) || shouldTakeOver(self, target, scene);
  }

  /** Whether the companion has noticed a cast that should be interrupted. */
  shouldInterrupt(target: Monster, { friends, now }: Scene): boolean {
    const until = isBoss(target) && target.interruptibleUntil(now);
    if (!until) return false;
    if (this.until !== until) {
      const isFirst = this.duty === Duty.GUARD || !friends.some((one) => isGuard(one));
      this.until = until;
      this.at = now + randomReactionMs() + (isFirst ? 0 : GUARD_FIRST_MS);
    }
    return now >= this.at;
  }

  private exceedsReserve({ expend }: ChangedSkill, breaks: boolean): boolean {
    const { self, duty } = this;
    const part = duty === Duty.HEALER ? MANA_RESERVES.healer : breaks ? MANA_RESERVES.others : 0;
    return !!expend[1] && powerOf(self) < part * self.read(NET_ATT.net_maxMp);
  }
}
