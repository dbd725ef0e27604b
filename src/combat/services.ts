import { questions } from '../core/questions';
import type { Component } from '../engine/component';

/** What fights ask of higher rooms, each with what holds until a feature answers. Skills are named by their ids. */
export const combatServices = questions({
  /** What talents, or runes, add to a property of a skill, such as "attackSpeed". */
  talentChange: (_skillId: number, _key: string): number => 0,
  runeChange: (_skillId: number, _key: string): number => 0,
  /** The talent page in use. */
  talentPage: (): number => 0,
  /** What the character has learned on a page of talents. */
  talentsOf: (_page: number): readonly { name: string; picture: string }[] => [],
  /** The icon of a skill, when it isn't the one of its row. */
  skillIcon: (_skillId: number): string => '',
  /** Uses one item with that id, or tells why it can't be. */
  useItem: (_id: string): void => {},
  canRaiseSkill: (_skillId: number): boolean => false,
  canEnableRune: (_skillId: number): boolean => false,
  canRaiseRune: (_skillId: number): boolean => false,
  manualTriggerGuide: (_group: string, _flag: boolean): void => {},
  /** Advice for a defeated character, to be shown with the ways back. */
  waysToGrow: (): Component | undefined => undefined,
});
