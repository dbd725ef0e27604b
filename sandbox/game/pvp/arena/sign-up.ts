/*
 * Signs characters up for the 1v1 or the team arena, lets the player choose a skill set for each
 * fighter, and describes the fighters to the client. The characters of an account share one entry
 * per arena, which joins `arena.entries` with the first sign-up. A skill set can be chosen only
 * for a character who is already in that entry.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { skillSetsOf } from '../../dungeon/companions/partners.ts';
import { familyOf } from '../../growth/account.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import { describeFighter } from './describe.ts';
import { MIN_LEVEL } from './simulated-contestants.ts';
import { sendStatus } from './status.ts';
import { canFightTeams } from './teams.ts';

const TOO_YOUNG = addReason(11904, `The arena opens with level ${MIN_LEVEL}.`);
const TOO_EARLY = addReason(
  11905,
  'Teams fight once the server is 15 days old and one of your characters has level 50.',
);
const ELSEWHERE = addReason(11906, 'This character has signed up already.');
const COMPLETE = addReason(11907, 'No more of your characters can sign up this week.');
const NOT_SIGNED_UP = addReason(11908, 'This character has not signed up.');
const NO_SET = addReason(11909, 'This character has no such set of skills.');

const TOO_FEW = addReason(11915, `You need three characters. Each needs Lv ${MIN_LEVEL} and can't be in 1v1.`);

/** Milliseconds after signing up until the first simulated player attacks. */
const FIRST_ATTACK_MS = 10 * MINUTE;

/** Whether the account has enough characters for a team. Those who have signed up for 1v1 don't count. */
const canFormTeam = (role: Role): boolean =>
  familyOf(role)!.filter((one) => one.record.lv >= MIN_LEVEL && !local.entryOf(one).has(one)).length >= cross.size;

/**
 * Throws the refusal for the first condition that fails, before anything has been changed.
 */
function requireCanSignUp(arena: Arena, role: Role): void {
  if (role.record.lv < MIN_LEVEL) refuse(TOO_YOUNG);
  if (arena === cross && !canFightTeams(role)) refuse(TOO_EARLY);
  // Looks at both arenas, so a character can be in only one of them at a time. Other code relies
  // on this when it takes the first arena that has the character.
  if (arenas.some((one) => one.entryOf(role).has(role))) refuse(ELSEWHERE);
  // Deleted characters aren't among `fighters`, so their places can be filled again.
  if (arena.entryOf(role).fighters.length >= arena.size) refuse(COMPLETE);
  // Team members who have signed up already still count here, and so does `role` itself. Otherwise
  // the second and third member would be refused.
  if (arena === cross && !canFormTeam(role)) refuse(TOO_FEW);
}

export function signUp(arena: Arena, role: Role): void {
  requireCanSignUp(arena, role);
  const entry = arena.entryOf(role);
  entry.signUp({ role, program: -1 });
  // Has to run before the entry is added, because a missing entry marks the first sign-up. Later
  // team members therefore don't postpone an attack that is already due.
  if (!arena.entries.has(entry)) entry.attackedAt = Date.now() + FIRST_ATTACK_MS;
  // The end of the day resets and rewards only entries in this collection.
  arena.entries.add(entry);
  sendStatus(role);
}

function chooseSet(arena: Arena, role: Role, id: string, program: number): void {
  const entry = arena.entryOf(role);
  // `role` only leads to the account's entry. The fighter may be another character of the same
  // team, found by `id`.
  const fighter = entry.fighters.find((one) => one.role.id === id) ?? refuse(NOT_SIGNED_UP);
  if (!skillSetsOf(fighter).some(({ intValue }) => intValue === program)) refuse(NO_SET);
  // Signing up the same character again replaces the fighter in place, so the order of the team
  // stays the same. That matters because the entry takes its id from the first fighter.
  entry.signUp({ role: fighter.role, program });
}

const describeFighters = (arena: Arena, role: Role) => ({
  arenaRankPlayer: arena.entryOf(role).fighters.map((fighter) => ({
    ...describeFighter(fighter.role),
    skillPrograms: { list: skillSetsOf(fighter) },
    fan: fighter.program,
  })),
});

on(MsgId.C2S_632, ({ role }) => describeFighters(local, role));
on(MsgId.C2S_962, ({ role }) => describeFighters(cross, role));
on(MsgId.C2S_633, ({ role }) => signUp(local, role));
on(MsgId.C2S_963, ({ role }) => signUp(cross, role));
on(MsgId.C2S_645, ({ role }, { intValue, strValue }) => chooseSet(local, role, strValue, intValue));
on(MsgId.C2S_973, ({ role }, { intValue, strValue }) => chooseSet(cross, role, strValue, intValue));
