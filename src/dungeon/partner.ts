import { skillSetNames } from '../combat/skill-sets/set-names';
import type { Component } from '../engine/component';
import type { Body } from '../net/bodies';
import type { MsgId } from '../net/message-proto';
import { sendRequest, unboundSender } from '../net/send-request';
import { type TeamMember, toTeamMember } from './team-member';

/** Character who can join a team although nobody plays him. */
export interface Partner extends TeamMember {
  gearLevel: number;
  /** Names of the skill sets with which the partner can fight. */
  sets: readonly string[];
}

/**
 * Source of the partners in a list, with the actions of its rows. Each action gets the button that sends its request.
 */
export interface PartnerSource {
  /** Requests the partners. The callback gets an empty list if the server refuses. */
  ask(hear: (partners: readonly Partner[]) => void): void;
  add(button: Component, partner: Partner, done: () => void): void;
  /** Takes a partner out of the team. Only given where the list has a button for that. */
  remove?(button: Component, partner: Partner): void;
  /** Changes the skill set with which the partner fights, now or once the partner has joined. */
  changeSkillSet(button: Component, partner: Partner, set: number, isIn: boolean, done: () => void): void;
  /** Returns the skill set that was chosen for the partner. */
  skillSetOf(partner: Partner): number;
}

export function partnersOf({ players, skillPrograms }: Body<'Partners'>): Partner[] {
  return players.flatMap((player, i) => {
    const member = toTeamMember(player);
    if (!member) return [];
    return { ...member, gearLevel: player.playerMsg?.equiplv ?? 0, sets: skillSetNames(skillPrograms[i]?.list) };
  });
}

/** Makes the function that requests partners with the given message. */
export const partnerRequest =
  (id: (typeof MsgId)['C2S_327' | 'C2S_1072' | 'C2S_717']): PartnerSource['ask'] =>
  (hear) => {
    const hearNobody = () => hear([]);
    sendRequest(unboundSender, id, {}, (partners) => hear(partnersOf(partners)), hearNobody);
  };
