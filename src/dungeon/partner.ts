import { setNames } from '../combat/skill-sets/set-names';
import type { Component } from '../engine/component';
import { anybody, ask } from '../net/ask';
import type { Body } from '../net/bodies';
import type { MsgId } from '../net/message-proto';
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
  /** Where whoever is in can be taken out again in the list itself. */
  remove?(button: Component, partner: Partner): void;
  /** He fights with another skill set, now or when he has joined. */
  change(button: Component, partner: Partner, set: number, isIn: boolean, done: () => void): void;
  /** The skill set that was chosen for him. */
  setOf(partner: Partner): number;
}

export function partnersOf({ players, skillPrograms }: Body<'Partners'>): Partner[] {
  return players.flatMap((player, i) => {
    const member = memberOf(player);
    if (!member) return [];
    return { ...member, gearLevel: player.playerMsg?.equiplv ?? 0, sets: setNames(skillPrograms[i]?.list) };
  });
}

/** Who would come into a room, or to the yard. */
export const askWho =
  (id: (typeof MsgId)['C2S_327' | 'C2S_1072' | 'C2S_717']): PartnerSource['ask'] =>
  (hear) => {
    const hearNobody = () => hear([]);
    ask(anybody, id, {}, (partners) => hear(partnersOf(partners)), hearNobody);
  };
