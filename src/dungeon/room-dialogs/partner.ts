import { SkillManager } from '../../combat/skills/skill-manager';
import type { Component } from '../../engine/component';
import type { Body } from '../../net/bodies';
import { memberOf, type TeamMember } from './team-member';

/** Somebody who would come along although nobody plays him. */
export interface Partner extends TeamMember {
  gearLevel: number;
  /** The names of the skill sets with which he can fight. */
  sets: readonly string[];
}

/** Who could come along, and what is done with them. Each deed has the button that asks for it. */
export interface PartnerSource {
  /** Hears nobody when there is none. */
  ask(hear: (partners: readonly Partner[]) => void): void;
  add(button: Component, partner: Partner, done: () => void): void;
  /** He fights with another skill set, now or when he has joined. */
  change(button: Component, partner: Partner, set: number, isIn: boolean, done: () => void): void;
  /** The skill set that was chosen for him. */
  setOf(partner: Partner): number;
}

/** Not every partner has as many sets as there are. */
export const setFor = ({ sets }: Partner, chosen: number): number => (chosen < sets.length ? chosen : 0);

export function partnersOf({ players, skillPrograms }: Body<'Partners'>): Partner[] {
  return players.flatMap((player, i) => {
    const member = memberOf(player);
    if (!member) return [];
    const own = new Map(skillPrograms[i]?.list.map(({ intValue, strValue }) => [intValue, strValue]));
    const open = SkillManager.customProgramsCfg.filter(({ unclock }) => unclock <= member.level);
    const sets = open.map(({ skillOrderTxt }, set) => own.get(set) || skillOrderTxt);
    return { ...member, gearLevel: player.playerMsg?.equiplv ?? 0, sets };
  });
}
