import type { Answers } from '../../../net/message-proto';
import { GuildBattleStage } from '../../../social/guild/duel';
import { GuildJob } from '../../../social/guild/guild-manager';

/** Something that a guild must have to sign up. */
export interface Need {
  text: string;
  has: number;
  wants: number;
}

/** What the one large button does. */
export interface Deed {
  name: 'button_guild_signup' | 'button_signup' | 'button_joinBattle' | 'button_notJoin' | 'button_xiuzhan' | 'bye';
  text: string;
  isOpen?: boolean;
}

/** What there is to say of the duel at this moment, and what can be done. */
export interface Panel {
  title?: string;
  words?: string;
  needs?: readonly Need[];
  clock: readonly [what: string, seconds: number];
  /** Members who have signed up, for officers. */
  signed?: number;
  /** The player has signed up: his teams are looked at. */
  isSigned?: boolean;
  /** Of the guild, as long as it fights. */
  stars?: number;
  deed: Deed;
  hasGuildFormation: boolean;
}

/** Of the player: his job in the guild, and what it takes to sign up and to fight. */
export interface Member {
  job: number;
  lv: number;
  wants: { lv: number; active: number; signed: number };
}

const HINT = 'Only Guild Master/Officer can register for events';

type Activity = Answers[1101];

export function panelOf(activity: Activity, member: Member): Panel {
  const isRegistered = activity.isLeaderJoinActivity === 1;
  const isOfficer = member.job === GuildJob.Leader || member.job === GuildJob.Officer;
  const isTruce = activity.activityPhase === GuildBattleStage.truce;
  const hasGuildFormation = isRegistered && isOfficer && !isTruce;
  if (isTruce) return { ...truceOf(activity), hasGuildFormation };
  const isSignUp = activity.activityPhase === GuildBattleStage.sign;
  const panel = isSignUp
    ? signUpOf(activity, member, isRegistered, isOfficer)
    : battleOf(activity, member, isRegistered);
  return { ...panel, hasGuildFormation };
}

type Part = Omit<Panel, 'hasGuildFormation'>;

function signUpOf(activity: Activity, { lv, wants }: Member, isRegistered: boolean, isOfficer: boolean): Part {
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
  if (!isOfficer) return { clock, words: HINT, deed: { name: 'button_signup', text: 'Sign up' } };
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

function battleOf(activity: Activity, { wants }: Member, isRegistered: boolean): Part {
  const { closeTime, nextJoinTime, isBye, guildJoinCount, guildStar } = activity;
  if (isRegistered && isBye === 1) {
    return {
      title: 'Guild Bye',
      words: 'All participants receive 70% Guild Stars based on rank for contribution ranks',
      clock: ['Next Registration:', nextJoinTime],
      deed: { name: 'bye', text: 'Auto-Win' },
    };
  }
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

const truceOf = ({ nextJoinTime }: Activity): Part => ({
  words: 'During truce, free transfers allowed. Leaders must register for next matchup',
  clock: ['Truce:', nextJoinTime],
  deed: { name: 'button_xiuzhan', text: 'Truce' },
});
