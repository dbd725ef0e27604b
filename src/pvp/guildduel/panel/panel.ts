/*
 * Works out from the activity message and the player's own data what the duel panel shows and
 * whether its main button can be tapped. panelFor first settles the phase and the player's rights,
 * then hands over to one builder each for sign-up, battle and truce. The builders return plain
 * content without side effects, and panelFor adds `hasGuildFormation`, which follows the same rule
 * in all phases.
 */
import type { Answers } from '../../../net/message-proto';
import { GuildBattleStage } from '../../../social/guild/duel';
import { GuildJob } from '../../../social/guild/guild-manager';

/** Requirement that a guild must meet to sign up. */
export interface Requirement {
  text: string;
  has: number;
  wants: number;
}

/** Action of the panel's main button. */
export interface PanelAction {
  name: 'button_guild_signup' | 'button_signup' | 'button_joinBattle' | 'button_notJoin' | 'button_xiuzhan' | 'bye';
  text: string;
  /**
   * Left out by most actions that can't be tapped, so a missing value counts as closed.
   */
  isOpen?: boolean;
}

/** Content of the duel panel for the current phase. */
export interface DuelPanel {
  title?: string;
  words?: string;
  needs?: readonly Requirement[];
  /**
   * The time comes unchanged from the activity: `closeTime` during sign-up and for a guild that
   * can fight, otherwise `nextJoinTime`.
   */
  clock: readonly [what: string, seconds: number];
  /** Number of members who have signed up; only officers see it. */
  signed?: number;
  /** Whether the player has signed up: his teams are checked for free places. */
  isSigned?: boolean;
  /** Stars of the guild during a battle. */
  stars?: number;
  deed: PanelAction;
  hasGuildFormation: boolean;
}

/** Data of the player: his job in the guild, the guild's level, and the requirements for signing up and fighting. */
export interface MemberData {
  job: number;
  lv: number;
  wants: { lv: number; active: number; signed: number };
}

const OFFICERS_ONLY_TEXT = 'Only Guild Master/Officer can register for events';

type DuelActivity = Answers[1101];

export function panelFor(activity: DuelActivity, member: MemberData): DuelPanel {
  const isRegistered = activity.isLeaderJoinActivity === 1;
  const isOfficer = member.job === GuildJob.Leader || member.job === GuildJob.Officer;
  const isTruce = activity.activityPhase === GuildBattleStage.truce;
  const hasGuildFormation = isRegistered && isOfficer && !isTruce;
  // Truce is settled first, so registration, byes and sign-ups have no effect on it. Below, any
  // phase other than sign-up is treated as battle.
  if (isTruce) return { ...trucePanel(activity), hasGuildFormation };
  const isSignUp = activity.activityPhase === GuildBattleStage.sign;
  const panel = isSignUp
    ? signUpPanel(activity, member, isRegistered, isOfficer)
    : battlePanel(activity, member, isRegistered);
  return { ...panel, hasGuildFormation };
}

/**
 * Leaves out the one field that panelFor adds itself, so the builders needn't know its rule.
 */
type PanelContent = Omit<DuelPanel, 'hasGuildFormation'>;

function signUpPanel(
  activity: DuelActivity,
  { lv, wants }: MemberData,
  isRegistered: boolean,
  isOfficer: boolean,
): PanelContent {
  const { closeTime, isApplyGuildBattle, guildJoinCount, activeMembers } = activity;
  const clock = ['Signup:', closeTime] as const;
  if (isRegistered) {
    const isSigned = isApplyGuildBattle === 1;
    return {
      clock,
      isSigned,
      signed: isOfficer ? guildJoinCount : undefined,
      deed: { name: 'button_signup', text: isSigned ? 'Signed' : 'Sign up', isOpen: !isSigned },
    };
  }
  if (!isOfficer) return { clock, words: OFFICERS_ONLY_TEXT, deed: { name: 'button_signup', text: 'Sign up' } };
  // Only an officer of an unregistered guild gets here. The button is open whatever `needs` says;
  // a caller learns from `has` and `wants` whether each requirement is met.
  return {
    clock,
    title: 'Guild Signup Requirements',
    needs: [
      { text: 'Guild Lv Req:', has: lv, wants: wants.lv },
      { text: 'Active Members Required:', has: activeMembers, wants: wants.active },
    ],
    deed: { name: 'button_guild_signup', text: 'Guild Registration', isOpen: true },
  };
}

function battlePanel(activity: DuelActivity, { wants }: MemberData, isRegistered: boolean): PanelContent {
  const { closeTime, nextJoinTime, isBye, guildJoinCount, guildStar } = activity;
  // Tested before the number of sign-ups, so a registered guild with a bye gets 'Auto-Win' even if
  // 0 members have signed up.
  if (isRegistered && isBye === 1) {
    return {
      title: 'Guild Bye',
      words: 'All participants receive 70% Guild Stars based on rank for contribution ranks',
      clock: ['Next Registration:', nextJoinTime],
      deed: { name: 'bye', text: 'Auto-Win' },
    };
  }
  // The limit is inclusive: with `wants.signed` at 5, a guild with 4 sign-ups ends here and one
  // with 5 goes on to the battle. An unregistered guild ends here whatever its count.
  if (!isRegistered || guildJoinCount < wants.signed) {
    return {
      title: 'Signup Period Ended',
      words: 'Insufficient registrations for event eligibility',
      clock: ['Next Registration CD:', nextJoinTime],
      deed: { name: 'button_notJoin', text: 'Cannot Participate' },
    };
  }
  return {
    clock: ['Matchup:', closeTime],
    stars: guildStar,
    deed: { name: 'button_joinBattle', text: 'Enter', isOpen: true },
  };
}

const trucePanel = ({ nextJoinTime }: DuelActivity): PanelContent => ({
  words: 'During truce, free transfers allowed. Leaders must register for next matchup',
  clock: ['Truce:', nextJoinTime],
  deed: { name: 'button_xiuzhan', text: 'Truce' },
});
