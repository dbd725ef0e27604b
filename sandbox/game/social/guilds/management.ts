/*
 * Carries out what ranking members may order in a guild: new ranks, expulsion, a change of leader,
 * the notice, the terms for joining and the guild's level. Each exported function first gets the
 * guild from requireRight, which throws a refusal if the rank doesn't allow the numbered request.
 * The other checks follow, so a refusal from them leaves the guild unchanged. After that come the
 * change itself, any log entry or mail, and the notice to the listeners of guildMoments.
 */
import { CHANNEL_TAG, CHAT_APPOINTMENT, COST_MONEY_TYPE } from '../../../../src/core/constants/codes.ts';
import { LanguageConst } from '../../../../src/core/texts/language-const.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { guildRules } from '../../../tables/guild.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { announce } from '../chat/say.ts';
import { mailItems } from '../mail.ts';
import { findCharacter, simulatedPlayerOf } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { type Guild, GuildEvent, Job } from './guild.ts';
import { guildMoments, memberOf, payAndRaiseLevel, removeMember, setRank } from './guilds.ts';
import { offlineMs } from './presence.ts';
import { requireLowerRank, requireRight } from './rights.ts';

/**
 * Also given for a job number that has no title.
 */
const NO_JOB = addReason(11317, 'You can only promote members to a rank below your own.');
const PRESENT = addReason(11318, 'Your leader has to stay away for seven days first.');
const YOURSELF = addReason(11319, 'You lead the guild already.');
const HIGHEST = addReason(11320, 'The guild has reached its highest level.');
const POOR = addReason(11321, 'The guild does not have enough funds.');
const TOO_LONG = addReason(11322, 'That notice is too long.');

const MAX_NOTICE_LENGTH = 300;
/** Milliseconds offline after which members can replace the leader. */
const LEADER_ABSENT_MS = 7 * DAY;

/**
 * Falls back to the id if no character is found, so that log entries still have something to show.
 */
const nameById = (id: string): string => {
  const role = findCharacter(id);
  return role ? nameOf(role) : id;
};

/** Sends mail to a member. Simulated members get none. */
function sendGuildMail(id: string, guild: Guild, title: string, text: string): void {
  const role = simulatedPlayerOf(id) ? undefined : findCharacter(id);
  if (role) mailItems(role, { box: 1, sender: guild.name, title, text });
}

export function changeRank(role: Role, id: string, job: number): void {
  const guild = requireRight(role, 241);
  const member = requireLowerRank(role, guild, id);
  // A smaller job number is a higher rank. requireLowerRank has checked the member's present rank,
  // and this checks the new one: someone with job 2 can give job 3, but neither 2 nor 1.
  if (job <= memberOf(role)!.job || !LanguageConst.familyTitle[job]) refuse(NO_JOB);
  setRank(guild, member, job);
  announce(role, CHANNEL_TAG.GUILD, CHAT_APPOINTMENT, [nameOf(role), nameById(id), `${job}`]);
  guild.addLogEntry(GuildEvent.APPOINTED, nameById(id), LanguageConst.familyTitle[job], nameOf(role), '');
  guildMoments.changes.tell(guild, role);
}

export function expelMember(role: Role, id: string): void {
  const guild = requireRight(role, 243);
  // Called only for its refusals. They also keep members from expelling themselves, because
  // nobody's rank is lower than their own.
  requireLowerRank(role, guild, id);
  guild.addLogEntry(GuildEvent.EXPELLED, nameById(id), nameOf(role));
  removeMember(guild, id);
  const text = `${nameOf(role)} has taken your name off the list of ${guild.name}. There are other guilds, and other tables.`;
  sendGuildMail(id, guild, 'You are no longer in the guild', text);
  // Reaches only a character with a connected player; the mail above doesn't depend on that.
  findCharacter(id)?.player?.push(MsgId.S2C_248);
}

/** Makes a member the leader. The old leader becomes an officer. */
function makeLeader(guild: Guild, id: string): void {
  // The old leader has to step down first. After the next call, guild.leader could already be the
  // new leader, who would then be demoted.
  setRank(guild, guild.leader, Job.OFFICER);
  // The id must belong to a member: one caller checks it with requireLowerRank, the other passes a
  // character of this very guild.
  setRank(guild, guild.members.get(id)!, Job.LEADER);
  guild.addLogEntry(GuildEvent.TOOK_OVER, nameById(id), guild.name);
  guildMoments.changes.tell(guild);
}

export function handOverLeadership(role: Role, id: string): void {
  const guild = requireRight(role, 245);
  requireLowerRank(role, guild, id);
  makeLeader(guild, id);
}

/** Replaces a leader who has been offline for too long. The new leader pays for this. */
export function replaceAbsentLeader(role: Role): void {
  const guild = requireRight(role, 247);
  // Kept from before the change, because the mail at the end goes to the old leader.
  const { leader } = guild;
  if (leader.id === role.id) refuse(YOURSELF);
  // Exactly seven days is enough. A real player whose departure isn't recorded counts as away for
  // one day, so such a leader can't be replaced yet.
  if (offlineMs(leader.id) < LEADER_ABSENT_MS) refuse(PRESENT);
  // Paid after all the checks, so a refused attempt costs nothing, and before the leader changes.
  bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD}`, Number(guildRules.tanHeConsume)));
  makeLeader(guild, role.id);
  const text = `You were away for so long that ${nameOf(role)} leads ${guild.name} now. You are one of the officers, and your chair is still yours.`;
  sendGuildMail(leader.id, guild, 'Somebody else leads the guild', text);
}

export function writeNotice(role: Role, text: string): void {
  const guild = requireRight(role, 237);
  if (text.length > MAX_NOTICE_LENGTH) refuse(TOO_LONG);
  guild.notice = text;
  guildMoments.changes.tell(guild, role);
}

export function setJoinTerms(role: Role, auto: number, limitLv: number): void {
  const guild = requireRight(role, 249);
  guild.isAutomatic = auto === 0;
  // A level that isn't in the table's list is ignored without a refusal, and the other setting
  // still takes effect. With a list of "20,30", 30 is stored and 25 leaves the old limit.
  if (guildRules.joinLevel.split(',').includes(`${limitLv}`)) guild.limitLv = limitLv;
  guildMoments.changes.tell(guild, role);
}

/** Raises the guild's level. The guild's funds pay for this. */
export function raiseLevel(role: Role): Guild {
  const guild = requireRight(role, 238);
  const { cost } = guild.level;
  // Has to come before the comparison with the funds, which a missing cost would pass.
  if (!cost) refuse(HIGHEST);
  // Funds equal to the cost are enough.
  if (guild.money < cost) refuse(POOR);
  payAndRaiseLevel(guild);
  guild.addLogEntry(GuildEvent.RISEN, LanguageConst.familyTitle[memberOf(role)!.job]!, nameOf(role), `${guild.lv}`);
  guildMoments.changes.tell(guild, role);
  return guild;
}
