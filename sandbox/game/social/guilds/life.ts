import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { gainExperience, restoreHealth } from '../../characters/strength.ts';
import { LAST_LEVEL } from '../../combat/rules.ts';
import { pickRandom, randomBelow, shuffled } from '../../items/luck.ts';
import { svrTime } from '../../server/clock.ts';
import { Refusal } from '../../server/refusals.ts';
import { worldUpdates } from '../../world/world.ts';
import {
  absentSince,
  charactersInPlay,
  isOnMap,
  isSimulatedOnline,
  isUsuallyOnline,
  type SimulatedPlayer,
  simulatedPlayerOf,
  simulatedPlayers,
} from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { donateGear, takeGear } from './bank/people.ts';
import { fightBoss } from './bosses/people.ts';
import { donate, donationsLeft } from './donations.ts';
import './founding.ts';
import { playersOf, startGuildChat } from './gossip.ts';
import { type Guild, Job } from './guild.ts';
import { guildOf, guilds, memberOf } from './guilds.ts';
import {
  acceptApplicants,
  answerInvitation,
  invitations,
  joinOrApply,
  leaveGuild,
  rejectApplicants,
} from './joining.ts';
import { hasRight, requireRight } from './rights.ts';

/**
 * Milliseconds between two actions in a guild, two idle chats and two applications, and until an officer answers an
 * application.
 */
const INTERVAL_MS = { deed: MINUTE, chat: 2 * MINUTE, application: 5 * MINUTE, answer: MINUTE } as const;
/** Number of simulated players who stay without a guild, so that somebody can apply. */
const MIN_WITHOUT_GUILD = 15;
/** Lowest level of guild members, and the largest number of applicants who wait at once. */
const MIN_LEVEL = 16;
const MAX_APPLICANTS = 6;
/** Guilds with fewer members than this lose nobody; below this number of free places simulated members make room. */
const [SMALL, TIGHT] = [8, 3];

/** Runs an action and returns whether it was done. Simulated players get the same refusals as real ones. */
function attempt(deed: () => unknown): boolean {
  try {
    return deed() !== false;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

const simulatedMembersOf = (guild: Guild): SimulatedPlayer[] =>
  [...guild.members.keys()].flatMap((id) => simulatedPlayerOf(id) ?? []);

// Actions of online members

function donateMoney({ role }: SimulatedPlayer): boolean {
  const kind = randomBelow(donations.length);
  if (!donationsLeft(role, kind)) return false;
  donate(role, kind);
  return true;
}

const fightGuildBoss = ({ role }: SimulatedPlayer): boolean => fightBoss(role);

function gainLevel({ role }: SimulatedPlayer): boolean {
  const { netData } = role;
  if (role.record.lv >= LAST_LEVEL) return false;
  const gain = netData.getNumber(NET_ATT.net_maxExp) - netData.getNumber(NET_ATT.net_exp);
  role.setAttributes(attributes(gainExperience(role, gain)));
  restoreHealth(role);
  const words = { name: nameOf(role), lv: `${role.record.lv}` };
  void startGuildChat(guildOf(role)!, 'rises', { words, finder: simulatedPlayerOf(role.id) });
  return true;
}

/** Simulated players who have gone offline early today. */
const offlineEarly = new Set<SimulatedPlayer>();

/** A member says good night and then goes offline. */
function goOffline(person: SimulatedPlayer): boolean {
  if (isOnMap(person.id) || memberOf(person)!.job <= Job.OFFICER) return false;
  const lieDown = () => {
    absentSince.set(person.id, svrTime());
    offlineEarly.add(person);
  };
  const farewell = startGuildChat(guildOf(person)!, 'sleeps', { finder: person });
  if (farewell) void farewell.then(lieDown);
  else lieDown();
  return true;
}

/** Lets simulated players come online again at their usual hour. */
function comeOnline(): void {
  for (const person of offlineEarly) if (!isUsuallyOnline(person)) absentSince.delete(person.id);
  for (const person of offlineEarly) if (!absentSince.has(person.id)) offlineEarly.delete(person);
}

/** Possible actions. Those that should happen more often are listed several times. */
const actions: readonly ((person: SimulatedPlayer) => boolean)[] = [
  donateMoney,
  donateMoney,
  donateMoney,
  fightGuildBoss,
  fightGuildBoss,
  ({ role }) => donateGear(role),
  ({ role }) => takeGear(role),
  gainLevel,
  goOffline,
];

/** Lets the first member who finds something to do act. */
function runAction(guild: Guild): void {
  const present = shuffled(simulatedMembersOf(guild).filter(isSimulatedOnline));
  for (const deed of shuffled(actions)) if (present.some((person) => attempt(() => deed(person)))) return;
}

// Joining and leaving

/** Simulated players without a guild. */
const playersWithoutGuild = (): SimulatedPlayer[] =>
  simulatedPlayers().filter((person) => person.lv >= MIN_LEVEL && !guildOf(person));

const freePlaces = ({ level, members }: Guild): number => level.maxCount - members.size;

/**
 * A simulated member leaves his guild: to make room for others where players are, or so that somebody can apply again.
 */
function leaveSomeGuild(): void {
  const all = [...guilds.values()];
  const tight = all.find((guild) => freePlaces(guild) < TIGHT && playersOf(guild).length);
  if (!tight && playersWithoutGuild().length >= MIN_WITHOUT_GUILD) return;
  const guild = tight ?? pickRandom(all.filter(({ members, isFull }) => members.size > SMALL && !isFull));
  const restless =
    guild && simulatedMembersOf(guild).filter((one) => isSimulatedOnline(one) && memberOf(one)!.job === Job.MEMBER);
  if (restless?.length) leaveGuild(pickRandom(restless).role);
}

/** A simulated player applies to a guild, if possible to one with players. */
function applySomewhere(): void {
  const open = [...guilds.values()].filter((guild) => !guild.isFull && guild.applicants.size < MAX_APPLICANTS);
  const lively = open.filter((guild) => playersOf(guild).length);
  const guild = pickRandom(lively.length ? lively : open);
  const isBusy = ({ id }: SimulatedPlayer) => open.some(({ applicants }) => applicants.has(id));
  const free = shuffled(playersWithoutGuild()).filter((one) => isSimulatedOnline(one) && !isBusy(one));
  if (guild) free.some(({ role }) => attempt(() => joinOrApply(role, guild)));
  leaveSomeGuild();
}

/** Lets one of the simulated players whom the guild has invited join it. */
function acceptInvitation(guild: Guild): void {
  const invited = playersWithoutGuild().filter(
    (one) => isSimulatedOnline(one) && invitations.get(one.id)?.has(guild.id),
  );
  invited.some(({ role }) => attempt(() => answerInvitation(role, guild, true)));
}

/** Time since which each applicant is waiting. */
const waitingSince = oneForEach((_guild: Guild) => new Map<string, number>());

/** Simulated officers answer applicants, unless a player is an officer. */
function answerApplicants(guild: Guild, now: number): void {
  const since = waitingSince(guild);
  for (const id of since.keys()) if (!guild.applicants.has(id)) since.delete(id);
  for (const id of guild.applicants) if (!since.has(id)) since.set(id, now);
  const due = [...since.keys()].filter((id) => now - since.get(id)! >= INTERVAL_MS.answer);
  if (!due.length || playersOf(guild).some((role) => hasRight(role, MsgId.C2S_251))) return;
  const officer = simulatedMembersOf(guild).find(
    ({ id, role }) => !absentSince.has(id) && hasRight(role, MsgId.C2S_251),
  );
  const answer = guild.isFull ? rejectApplicants : acceptApplicants;
  if (officer) attempt(() => answer(requireRight(officer.role, MsgId.C2S_251), due));
}

// Timing

/** Times of the next action and the next idle chat of each guild, and of the next application. */
const nextTimes = oneForEach((_guild: Guild) => ({ deed: { next: 0 }, chat: { next: 0 } }));
const nextApplication = { next: 0 };

/**
 * Whether a pause is over, and starts the next one. The first one is random, so that the guilds don't all act at once.
 */
function isDue(plan: { next: number }, now: number, pause: number): boolean {
  if (plan.next && now < plan.next) return false;
  const isFirst = !plan.next;
  plan.next = now + pause * (isFirst ? Math.random() : 0.7 + 0.6 * Math.random());
  return !isFirst;
}

export function updateGuildLife(now: number): void {
  comeOnline();
  for (const guild of guilds.values()) {
    const { deed, chat } = nextTimes(guild);
    if (isDue(deed, now, INTERVAL_MS.deed)) {
      runAction(guild);
      acceptInvitation(guild);
    }
    if (isDue(chat, now, INTERVAL_MS.chat)) void startGuildChat(guild, 'idle');
    answerApplicants(guild, now);
  }
  if (isDue(nextApplication, now, INTERVAL_MS.application)) applySomewhere();
}

const SECOND = 1000;
let last = 0;
worldUpdates.add('guild life', (now) => {
  if (process.env.TESTING || now - last < SECOND || !charactersInPlay().length) return;
  last = now;
  updateGuildLife(now);
});
