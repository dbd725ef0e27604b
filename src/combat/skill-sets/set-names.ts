import { SkillManager } from '../skills/skill-manager';

/** Names of a player's own skill sets, by index: his own names, or else the default ones. */
export function skillSetNames(own: readonly { intValue: number; strValue: string }[] = []): string[] {
  const names = new Map(own.map(({ intValue, strValue }) => [intValue, strValue]));
  return SkillManager.customProgramsCfg.map(({ skillOrderTxt }, set) => names.get(set) || skillOrderTxt);
}
