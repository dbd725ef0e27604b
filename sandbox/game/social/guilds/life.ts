import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { donations } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { learned, restore } from '../../characters/strength.ts';
import { LAST_LEVEL } from '../../combat/rules.ts';
import { below, pick, shuffled } from '../../items/luck.ts';
import { svrTime } from '../../server/clock.ts';
import { Refusal } from '../../server/refusals.ts';
import { clocks } from '../../world/world.ts';
import { absentees, hasTime, isAwake, isOutside, type Person, people, personOf, played } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { bringGear, takeGear } from './bank/people.ts';
import { fightBoss } from './bosses/people.ts';
import { donate, donationsLeft } from './donations.ts';
import './founding.ts';
import { gossip, playersOf } from './gossip.ts';
import { type Guild, Job } from './guild.ts';
import { guildOf, guilds, memberOf } from './guilds.ts';
import { answerInvitation, approve, invitations, join, leave, reject } from './joining.ts';
import { mayDo, ruledBy } from './rights.ts';

/** Milliseconds between two deeds in a guild, two talks about nothing, two applications, and until an officer answers one. */
const PAUSE = { deed: MINUTE, chat: 2 * MINUTE, application: 5 * MINUTE, answer: MINUTE } as const;
/** So many have none: there is always somebody to apply. */
const LONERS = 15;
/** Whoever can belong to one, and how many applicants wait at most. */
const LEVEL = 16;
const QUEUE = 6;
/** Smaller guilds lose nobody. With fewer free places a guild is tight. */
const [SMALL, TIGHT] = [8, 3];

/** Whether it was done. People ask for what they may not have, as players do. */
function attempt(deed: () => unknown): boolean {
  try {
    return deed() !== false;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

const membersOf = (guild: Guild): Person[] => [...guild.members.keys()].flatMap((id) => personOf(id) ?? []);

// What somebody does who is there

function give({ role }: Person): boolean {
  const kind = below(donations.length);
  if (!donationsLeft(role, kind)) return false;
  donate(role, kind);
  return true;
}

const fight = ({ role }: Person): boolean => fightBoss(role);

function rise({ role }: Person): boolean {
  const { netData } = role;
  if (role.record.lv >= LAST_LEVEL) return false;
  const gain = netData.getNumber(NET_ATT.net_maxExp) - netData.getNumber(NET_ATT.net_exp);
  role.become(attributes(learned(role, gain)));
  restore(role);
  const words = { name: nameOf(role), lv: `${role.record.lv}` };
  void gossip(guildOf(role)!, 'rises', { words, finder: personOf(role.id) });
  return true;
}

/** Those who went to bed early. */
const abed = new Set<Person>();

/** He is gone as soon as he has said good night. */
function sleep(person: Person): boolean {
  if (isOutside(person.id) || memberOf(person)!.job <= Job.OFFICER) return false;
  const lieDown = () => {
    absentees.set(person.id, svrTime());
    abed.add(person);
  };
  const farewell = gossip(guildOf(person)!, 'sleeps', { finder: person });
  if (farewell) void farewell.then(lieDown);
  else lieDown();
  return true;
}

/** They come again at their usual hour. */
function wake(): void {
  for (const person of abed) if (!hasTime(person)) absentees.delete(person.id);
  for (const person of abed) if (!absentees.has(person.id)) abed.delete(person);
}

/** What is done more often stands there more than once. */
const deeds: readonly ((person: Person) => boolean)[] = [
  give,
  give,
  give,
  fight,
  fight,
  ({ role }) => bringGear(role),
  ({ role }) => takeGear(role),
  rise,
  sleep,
];

/** The first who finds something to do. */
function act(guild: Guild): void {
  const present = shuffled(membersOf(guild).filter(isAwake));
  for (const deed of shuffled(deeds)) if (present.some((person) => attempt(() => deed(person)))) return;
}

// How they come and go

/** Those who have none. */
const loners = (): Person[] => people().filter((person) => person.lv >= LEVEL && !guildOf(person));

const freePlaces = ({ level, members }: Guild): number => level.maxCount - members.size;

/** Somebody tries another guild: one where players are and others find no place any more, or any when few are free. */
function moveOn(): void {
  const all = [...guilds.values()];
  const tight = all.find((guild) => freePlaces(guild) < TIGHT && playersOf(guild).length);
  if (!tight && loners().length >= LONERS) return;
  const guild = tight ?? pick(all.filter(({ members, isFull }) => members.size > SMALL && !isFull));
  const restless = guild && membersOf(guild).filter((one) => isAwake(one) && memberOf(one)!.job === Job.MEMBER);
  if (restless?.length) leave(pick(restless).role);
}

/** Somebody would like to join: where players are, if he can. */
function apply(): void {
  const open = [...guilds.values()].filter((guild) => !guild.isFull && guild.applicants.size < QUEUE);
  const lively = open.filter((guild) => playersOf(guild).length);
  const guild = pick(lively.length ? lively : open);
  const isBusy = ({ id }: Person) => open.some(({ applicants }) => applicants.has(id));
  const free = shuffled(loners()).filter((one) => isAwake(one) && !isBusy(one));
  if (guild) free.some(({ role }) => attempt(() => join(role, guild)));
  moveOn();
}

/** Whoever was invited comes, one at a time. */
function follow(guild: Guild): void {
  const invited = loners().filter((one) => isAwake(one) && invitations.get(one.id)?.has(guild.id));
  invited.some(({ role }) => attempt(() => answerInvitation(role, guild, true)));
}

/** Since when each applicant waits for an answer. */
const waiting = oneForEach((_guild: Guild) => new Map<string, number>());

/** Officers leave it to the player when he is one. */
function answerApplicants(guild: Guild, now: number): void {
  const since = waiting(guild);
  for (const id of since.keys()) if (!guild.applicants.has(id)) since.delete(id);
  for (const id of guild.applicants) if (!since.has(id)) since.set(id, now);
  const due = [...since.keys()].filter((id) => now - since.get(id)! >= PAUSE.answer);
  if (!due.length || playersOf(guild).some((role) => mayDo(role, MsgId.C2S_251))) return;
  const officer = membersOf(guild).find(({ id, role }) => !absentees.has(id) && mayDo(role, MsgId.C2S_251));
  const answer = guild.isFull ? reject : approve;
  if (officer) attempt(() => answer(ruledBy(officer.role, MsgId.C2S_251), due));
}

// All that goes on

/** When each guild does something again, or only talks, and when the next one applies somewhere. */
const plans = oneForEach((_guild: Guild) => ({ deed: { next: 0 }, chat: { next: 0 } }));
const applications = { next: 0 };

/** Whether it is time for it. The first time comes by chance, so that not all guilds do something at once. */
function isDue(plan: { next: number }, now: number, pause: number): boolean {
  if (plan.next && now < plan.next) return false;
  const isFirst = !plan.next;
  plan.next = now + pause * (isFirst ? Math.random() : 0.7 + 0.6 * Math.random());
  return !isFirst;
}

export function live(now: number): void {
  wake();
  for (const guild of guilds.values()) {
    const { deed, chat } = plans(guild);
    if (isDue(deed, now, PAUSE.deed)) {
      act(guild);
      follow(guild);
    }
    if (isDue(chat, now, PAUSE.chat)) void gossip(guild, 'idle');
    answerApplicants(guild, now);
  }
  if (isDue(applications, now, PAUSE.application)) apply();
}

const SECOND = 1000;
let last = 0;
clocks.add('guild life', (now) => {
  if (process.env.TESTING || now - last < SECOND || !played().length) return;
  last = now;
  live(now);
});
