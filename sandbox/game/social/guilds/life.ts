import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { gainExperience, restoreHealth } from '../../characters/strength.ts';
import { LAST_LEVEL } from '../../combat/rules.ts';
import { pickRandom, randomBelow, shuffled } from '../../items/random.ts';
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
} from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { donateGear, takeGear } from './bank/simulated-members.ts';
import { fightBoss } from './bosses/simulated-members.ts';
import { donate, donationsLeft } from './donations.ts';
import './simulated-guilds.ts';
import { type Guild, Job } from './guild.ts';
import { playersOf, startGuildChat } from './guild-chat.ts';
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
 * Milliseconds between two actions in a guild, between two idle chats and between two applications; and milliseconds
 * until an officer answers an application.
 */
const INTERVAL_MS = { deed: MINUTE, chat: 2 * MINUTE, application: 5 * MINUTE, answer: MINUTE } as const;
/** Number of simulated players who stay without a guild, so that some can apply to players' guilds. */
const MIN_WITHOUT_GUILD = 15;
/** Lowest level of guild members, and the most applicants who wait at the same time. */
const MIN_LEVEL = 16;
const MAX_APPLICANTS = 6;
/**
 * Number of members below which nobody leaves a guild, and number of free places below which simulated members leave to
 * make room.
 */
const [SMALL, TIGHT] = [8, 3];

/**
 * Runs an action of a simulated player. Returns false if the action was refused, by the same rules as for real players.
 */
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

// Actions of simulated members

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

/** Lets a simulated member say good night in the chat and then go offline. */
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

/** Lets simulated players who have gone offline early come online again at their usual hour. */
function comeOnline(): void {
  for (const person of offlineEarly) if (!isUsuallyOnline(person)) absentSince.delete(person.id);
  for (const person of offlineEarly) if (!absentSince.has(person.id)) offlineEarly.delete(person);
}

/** Possible actions of simulated members. Frequent actions are listed several times. */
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

/** Lets one online member do a random action: the first member and action for which there is something to do. */
function runAction(guild: Guild): void {
  const present = shuffled(simulatedMembersOf(guild).filter(isSimulatedOnline));
  for (const deed of shuffled(actions)) if (present.some((person) => attempt(() => deed(person)))) return;
}

// Joining and leaving

const playersWithoutGuild = (): SimulatedPlayer[] =>
  simulatedPlayers().filter((person) => person.lv >= MIN_LEVEL && !guildOf(person));

const freePlaces = ({ level, members }: Guild): number => level.maxCount - members.size;

/** Lets a simulated member leave a guild, to make room where real players are, or so that somebody can apply again. */
function leaveSomeGuild(): void {
  const all = [...guilds.values()];
  const tight = all.find((guild) => freePlaces(guild) < TIGHT && playersOf(guild).length);
  if (!tight && playersWithoutGuild().length >= MIN_WITHOUT_GUILD) return;
  const guild = tight ?? pickRandom(all.filter(({ members, isFull }) => members.size > SMALL && !isFull));
  const restless =
    guild && simulatedMembersOf(guild).filter((one) => isSimulatedOnline(one) && memberOf(one)!.job === Job.MEMBER);
  if (restless?.length) leaveGuild(pickRandom(restless).role);
}

/** Lets a simulated player apply to a guild, if possible to a guild with real players. */
function applySomewhere(): void {
  const open = [...guilds.values()].filter((guild) => !guild.isFull && guild.applicants.size < MAX_APPLICANTS);
  const lively = open.filter((guild) => playersOf(guild).length);
  const guild = pickRandom(lively.length ? lively : open);
  const isBusy = ({ id }: SimulatedPlayer) => open.some(({ applicants }) => applicants.has(id));
  const free = shuffled(playersWithoutGuild()).filter((one) => isSimulatedOnline(one) && !isBusy(one));
  if (guild) free.some(({ role }) => attempt(() => joinOrApply(role, guild)));
  leaveSomeGuild();
}

/** Lets one of the invited simulated players join the guild. */
function acceptInvitation(guild: Guild): void {
  const invited = playersWithoutGuild().filter(
    (one) => isSimulatedOnline(one) && invitations.get(one.id)?.has(guild.id),
  );
  invited.some(({ role }) => attempt(() => answerInvitation(role, guild, true)));
}

/** Time at which each applicant has begun to wait. */
const waitingSince = oneForEach((_guild: Guild) => new Map<string, number>());

/** Lets simulated officers answer applicants, unless a real player can answer them. */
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

// Times of the next actions

/** Times of the next action and the next idle chat in each guild, and time of the next application. */
const nextTimes = oneForEach((_guild: Guild) => ({ deed: { next: 0 }, chat: { next: 0 } }));
const nextApplication = { next: 0 };

/**
 * Returns whether the time of an action has come, and sets the next time. The first time is random, so that the guilds
 * don't all act at once.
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
