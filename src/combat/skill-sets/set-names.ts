import { SkillManager } from '../skills/skill-manager';

/** Of the sets that somebody arranges, by their places: as he calls them, or else as the game does. */
export function setNames(own: readonly { intValue: number; strValue: string }[] = []): string[] {
  const names = new Map(own.map(({ intValue, strValue }) => [intValue, strValue]));
  return SkillManager.customProgramsCfg.map(({ skillOrderTxt }, set) => names.get(set) || skillOrderTxt);
}
