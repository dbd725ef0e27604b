import type { Command } from '../core/cmd-utils';
import { questions } from '../core/questions';
import type { Node } from '../engine/node';
import type { Point } from './geometry/thing-utils';
import type { SkillRow } from './things/skill-row';
import type { TrapEffect } from './things/tables';
import type { Thing } from './things/thing';
import type { ThingBase } from './things/thing-base';
import type { ThingTrap } from './things/thing-trap';

interface Effect {
  dispose(): void;
}

/** The few things that the world asks of higher rooms. Each has a harmless answer until the feature that knows replaces it. */
export const worldServices = questions({
  /** The row of a skill at a level, by both in one: "10000001". */
  skillRow: (_levelId: string): SkillRow | undefined => undefined,
  /** Milliseconds in which no other skill can follow. */
  publicCooldown: (_skillId: number): number => 0,
  /** The player has asked for a dash: the server may have him elsewhere already. */
  isDashDue: (): boolean => false,
  /** Whether walking ends the cast. */
  canBreakSkill: (_levelId: string): boolean => false,
  breakSkill: (): void => {},
  /** Dashes and the like may end a gathering. */
  breakGathering: (): void => {},
  /** Whether the player begins to gather it. */
  gather: (_thing: Thing): boolean => false,
  targetFound: (_thing: Thing): void => {},
  /** The player has come to an NPC. The command is what he was sent there for. */
  checkNpcTask: (_npcId: string, _command: Command | null): void => {},
  startAutoFight: (): void => {},
  /** All can see where a blow is about to fall. */
  isBlowAwaited: (): boolean => false,
  /** The monster that is best to hunt now; empty: none. */
  recommendedMonster: (): string => '',

  /** What a trap shows, as long as it lies there. */
  playTrapEffects: (_trap: ThingTrap, _effects: readonly TrapEffect[], _parent: Node, _at: Point): Effect[] => [],
  /** A number that floats over whoever was healed. */
  showHealing: (_thing: ThingBase, _gain: number): void => {},

  /** By how much a mount lifts the name plate of its owner. */
  mountHeight: ({ isRiding }: { readonly isRiding: boolean }, _mountId: string): number => (isRiding ? 40 : 0),
  /** In a raid, those of the player's own team with himself. All others go without names: there are too many. */
  ownRaidTeam: (): ReadonlySet<string> | undefined => undefined,
  /** The picture of a military rank; empty: none. */
  rankPicture: (_rankId: string, _race: number): string => '',
  /** Who is raising the flag on a battlefield. */
  flagBearer: (): string => '',
});
