import type { Command } from '../core/cmd-utils';
import { declareServices } from '../core/declare-services';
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

/**
 * Functions that the world needs from modules above it. Each has a harmless default until a feature provides the real
 * one.
 */
export const worldServices = declareServices({
  /** Row of a skill at a level: "10000001" is the skill 10000 at level 1. */
  skillRow: (_levelId: string): SkillRow | undefined => undefined,
  /** Milliseconds after a skill in which no other one can be cast. */
  publicCooldown: (_skillId: number): number => 0,
  /** Whether the player has requested a dash, so that the server may have him elsewhere already. */
  isDashDue: (): boolean => false,
  /** Whether walking interrupts the skill. */
  canBreakSkill: (_levelId: string): boolean => false,
  breakSkill: (): void => {},
  /** Ends gathering. Called for dashes and other actions. */
  breakGathering: (): void => {},
  /** Starts to gather an object. Returns whether the player can do so. */
  gather: (_thing: Thing): boolean => false,
  targetFound: (_thing: Thing): void => {},
  /** Called when the player has reached an NPC. `command`: what the player was sent there for. */
  checkNpcTask: (_npcId: string, _command: Command | null): void => {},
  startAutoFight: (): void => {},
  /** Whether the ground shows where an attack is about to hit. */
  isAttackAnnounced: (): boolean => false,
  /** Id of the monster that the player should hunt at the moment. Empty: none. */
  recommendedMonster: (): string => '',

  /** Shows the effects of a trap, as long as the trap exists. */
  playTrapEffects: (_trap: ThingTrap, _effects: readonly TrapEffect[], _parent: Node, _at: Point): Effect[] => [],
  /** Shows a number above an entity that was healed. */
  showHealing: (_thing: ThingBase, _gain: number): void => {},

  /** Pixels by which a mount raises the name plate of its rider. */
  mountHeight: ({ isRiding }: { readonly isRiding: boolean }, _mountId: string): number => (isRiding ? 40 : 0),
  /**
   * Ids of the players in the player's own raid team, himself included. All others have no names in a raid, because
   * there are too many of them. `undefined` outside raids.
   */
  ownRaidTeam: (): ReadonlySet<string> | undefined => undefined,
  /** Path of the picture of a military rank. Empty: none. */
  rankPicture: (_rankId: string, _race: number): string => '',
  /** Id of the player who is capturing the flag on a battleground. */
  flagBearer: (): string => '',
});
