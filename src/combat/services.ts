import { declareServices } from '../core/declare-services';
import type { Component } from '../engine/component';

/**
 * Functions that fights need from higher modules, with defaults until a feature provides them. Skills are given by
 * their ids.
 */
export const combatServices = declareServices({
  /** Bonus of talents, or of runes, for a property of a skill, such as "attackSpeed". */
  talentChange: (_skillId: number, _key: string): number => 0,
  runeChange: (_skillId: number, _key: string): number => 0,
  /** Number of the talent page in use. */
  talentPage: (): number => 0,
  /** Talents that the character has learned on a page. */
  talentsOf: (_page: number): readonly { name: string; picture: string }[] => [],
  /** Icon of a skill, if it differs from the one in the skill table; "" otherwise. */
  skillIcon: (_skillId: number): string => '',
  /** Uses one item with that id, or tells the player why it can't be used. */
  useItem: (_id: string): void => {},
  canRaiseSkill: (_skillId: number): boolean => false,
  canEnableRune: (_skillId: number): boolean => false,
  canRaiseRune: (_skillId: number): boolean => false,
  manualTriggerGuide: (_group: string, _flag: boolean): void => {},
  /** Advice for a defeated character, shown in the revival dialog. */
  waysToGrow: (): Component | undefined => undefined,
});
