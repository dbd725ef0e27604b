/*
 * Applies decisions about a guild's members, leader, notice, entry terms and level. The guild
 * comes from ruledBy, called with the number of the request, and the target member from below.
 * Conditions are tested before anything is altered; then appoint, release or raise does the work,
 * and the guild's log and the listeners of guildMoments learn of it. Both ways to a new leader end
 * in crown, which expects its caller to have done the checks.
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
import { post } from '../mail.ts';
import { personOf, somebody } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { Event, type Guild, Job } from './guild.ts';
import { appoint, guildMoments, memberOf, raise, release } from './guilds.ts';
import { awayFor } from './presence.ts';
import { below, ruledBy } from './rights.ts';

const NO_JOB = addReason(11317, 'You can only promote members to a rank below your own.');
const PRESENT = addReason(11318, 'Your leader has to stay away for seven days first.');
const YOURSELF = addReason(11319, 'You lead the guild already.');
const HIGHEST = addReason(11320, 'The guild has reached its highest level.');
const POOR = addReason(11321, 'The guild does not have enough funds.');
const TOO_LONG = addReason(11322, 'That notice is too long.');

/** Of a notice. */
const LETTERS = 300;
/** Milliseconds after which a leader has left his guild alone. */
const ABSENCE = 7 * DAY;

/**
 * An unknown id stands in for the name, so the texts built from it never lack a word.
 */
const nameById = (id: string): string => {
  const role = somebody(id);
  return role ? nameOf(role) : id;
};

/** Whoever lives here knows it anyway. */
function write(id: string, guild: Guild, title: string, text: string): void {
  // An id that belongs to nobody ends the same way as one that personOf knows: no letter.
  const role = personOf(id) ? undefined : somebody(id);
  if (role) post(role, { box: 1, sender: guild.name, title, text });
}

export function giveJob(role: Role, id: string, job: number): void {
  const guild = ruledBy(role, 241);
  const member = below(role, guild, id);
  // Ranks count downwards, 1 being above 2. A character with job 3 can therefore give 4 but not 3,
  // and a number without a title is turned down as well.
  if (job <= memberOf(role)!.job || !LanguageConst.familyTitle[job]) refuse(NO_JOB);
  appoint(guild, member, job);
  announce(role, CHANNEL_TAG.GUILD, CHAT_APPOINTMENT, [nameOf(role), nameById(id), `${job}`]);
  guild.write(Event.APPOINTED, nameById(id), LanguageConst.familyTitle[job], nameOf(role), '');
  guildMoments.changes.tell(guild, role);
}

export function expel(role: Role, id: string): void {
  const guild = ruledBy(role, 243);
  // The member it returns isn't needed, only the check.
  below(role, guild, id);
  guild.write(Event.EXPELLED, nameById(id), nameOf(role));
  release(guild, id);
  const text = `${nameOf(role)} has taken your name off the list of ${guild.name}. There are other guilds, and other tables.`;
  write(id, guild, 'You are no longer in the guild', text);
  // Skipped for characters without a connected player, who still have the letter.
  somebody(id)?.player?.push(MsgId.S2C_248);
}

/** He takes the place of whoever leads them, who is one of the officers from then on. */
function crown(guild: Guild, id: string): void {
  // Reads guild.leader while it is still the old one; in the opposite order, the newcomer could be
  // the one made an officer.
  appoint(guild, guild.leader, Job.OFFICER);
  // The id has to be in guild.members already, as nothing here tests it.
  appoint(guild, guild.members.get(id)!, Job.LEADER);
  guild.write(Event.TOOK_OVER, nameById(id), guild.name);
  // No doer is named, so the listener in news.ts sends nothing at once, and the members hear of it
  // when the guild's pause has run out.
  guildMoments.changes.tell(guild);
}

export function handOver(role: Role, id: string): void {
  const guild = ruledBy(role, 245);
  below(role, guild, id);
  crown(guild, id);
}

/** Whoever leads a guild and doesn't come any more loses his place to whoever pays for it. */
export function impeach(role: Role): void {
  const guild = ruledBy(role, 247);
  // Held in a variable because the letter below is meant for the old leader, after crown has
  // replaced him.
  const { leader } = guild;
  if (leader.id === role.id) refuse(YOURSELF);
  if (awayFor(leader.id) < ABSENCE) refuse(PRESENT);
  // If the payment throws, crown is never reached and the leader stays.
  bagsOf(role).change((draft) => draft.spend(role, `${COST_MONEY_TYPE.GOLD}`, Number(guildRules.tanHeConsume)));
  crown(guild, role.id);
  const text = `You were away for so long that ${nameOf(role)} leads ${guild.name} now. You are one of the officers, and your chair is still yours.`;
  write(leader.id, guild, 'Somebody else leads the guild', text);
}

export function writeNotice(role: Role, text: string): void {
  const guild = ruledBy(role, 237);
  // A text of exactly 300 passes. The length counts UTF-16 units, so many emoji count as two.
  if (text.length > LETTERS) refuse(TOO_LONG);
  guild.notice = text;
  guildMoments.changes.tell(guild, role);
}

export function setTerms(role: Role, auto: number, limitLv: number): void {
  const guild = ruledBy(role, 249);
  // 0 switches automatic admission on, and any other number switches it off.
  guild.isAutomatic = auto === 0;
  // Compared as text with the entries of the table; a level not found there keeps the former
  // limit.
  if (guildRules.joinLevel.split(',').includes(`${limitLv}`)) guild.limitLv = limitLv;
  guildMoments.changes.tell(guild, role);
}

/** Leader and officers raise it, from its funds. */
export function raiseLevel(role: Role): Guild {
  const guild = ruledBy(role, 238);
  // Taken before the raise, so this is the price of leaving the present level. No price means that
  // there is no next one.
  const { cost } = guild.level;
  if (!cost) refuse(HIGHEST);
  if (guild.money < cost) refuse(POOR);
  raise(guild);
  // Written after the raise, so that the entry shows guild.lv as it is then.
  guild.write(Event.RISEN, LanguageConst.familyTitle[memberOf(role)!.job]!, nameOf(role), `${guild.lv}`);
  guildMoments.changes.tell(guild, role);
  return guild;
}
