import { DAY } from '../../../../src/core/time/time-display.ts';
import { hash } from '../../../art/draw/random.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { restore } from '../../characters/strength.ts';
import { luggage } from '../../characters/veterans.ts';
import { dress } from '../../items/outfits.ts';
import { svrTime } from '../../server/clock.ts';
import { absentees, type Person, people } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { Event, type Guild, Job } from './guild.ts';
import { admit, contribute, foundGuild, memberOf, release, wearColours } from './guilds.ts';
import { invite } from './joining.ts';

interface Charter {
  name: string;
  lv: number;
  /** Of people who live here. */
  members: number;
  officers?: number;
  elites?: number;
  /** Asked of newcomers. */
  limitLv?: number;
  isAutomatic?: true;
  notice: string;
}

/** Of an account that finds a place in a guild: enough to give his share, and for some of its skills. */
const SAVINGS = { net_bind_money: 48_000, net_bind_gold: 1500 };
const CONTRIBUTION = 1860;

/** Whoever can belong to a guild. */
const LEVEL = 16;

// biome-ignore format: a table, one row to a line
const charters: readonly Charter[] = [
  { name: 'Lanternwatch', lv: 6, members: 60, officers: 3, elites: 8, notice: 'The third boss is next. Bring soup.' },
  { name: 'The Wet Boots', lv: 1, members: 35, officers: 2, elites: 3, notice: 'Leave them at the door. All of them.' },
  { name: 'The Good Chairs', lv: 4, members: 19, officers: 2, elites: 3, notice: 'Sit down first, then complain.' },
  { name: 'Second Breakfast', lv: 3, members: 10, officers: 1, elites: 2, notice: 'Has anybody seen our leader?' },
  { name: 'Quiet Hammers', lv: 5, members: 10, officers: 1, elites: 2, limitLv: 40, notice: 'From level 40. Knock softly.' },
  { name: 'Late Again', lv: 2, members: 10, officers: 1, elites: 2, isAutomatic: true, notice: 'Come in, we have not begun either.' },
  { name: "Nobody's Fault", lv: 3, members: 10, officers: 1, elites: 2, notice: 'It was like that when we came.' },
  { name: 'Oakhollow Choir', lv: 4, members: 10, officers: 1, elites: 2, notice: 'Practice at dusk. Wolves welcome.' },
];

/** Neighbours in the alphabet are in different guilds, and the same ones after every start. */
const free = people()
  .filter(({ lv }) => lv >= LEVEL)
  .toSorted((a, b) => hash(`guild ${a.name}`) - hash(`guild ${b.name}`));

/** The strongest of them leads. */
function gather({ members: count, limitLv = 1 }: Charter): Person[] {
  const members = free.filter(({ lv }) => lv >= limitLv).slice(0, count);
  for (const one of members) free.splice(free.indexOf(one), 1);
  return members.toSorted((a, b) => b.lv - a.lv);
}

function establish(charter: Charter): Guild {
  const { name, lv, officers = 0, elites = 0, limitLv = 1, isAutomatic = false, notice } = charter;
  const [leader, ...others] = gather(charter);
  const guild = foundGuild(name, leader!.id);
  Object.assign(guild, { lv, limitLv, isAutomatic, notice, money: Math.round(4000 * lv ** 1.8) });
  guild.write(Event.FOUNDED, leader!.name, name);
  for (const [i, { id }] of others.entries())
    admit(guild, id, i < officers ? Job.OFFICER : i < officers + elites ? Job.ELITE : Job.MEMBER);
  // Who has been there for long has given more.
  for (const member of guild.members.values()) {
    member.given = 20 * (1 + (hash(`${member.id} given`) % (60 * lv)));
    member.week = 10 * (hash(`${member.id} week`) % 12);
  }
  return guild;
}

const [lanternwatch, wetBoots, chairs, breakfast] = charters.map(establish) as [Guild, Guild, Guild, Guild];
absentees.set(breakfast.leader.id, svrTime() - 9 * DAY);

/** Those who have found their place: an account has the same characters on every server. */
const settled = new Set<string>();

/** Accounts that find a place in a guild, on the first server that they enter. */
function settle(role: Role, guild: Guild, job: number): void {
  if (settled.has(nameOf(role))) return;
  settled.add(nameOf(role));
  if (job === Job.LEADER) {
    const before = guild.leader;
    before.job = Job.OFFICER;
    // Where all places are taken, the last one gives his to whoever leads them.
    if (guild.isFull) release(guild, [...guild.members.keys()].at(-1)!);
  }
  admit(guild, role.id, job);
  // He has been there for long.
  contribute(role, CONTRIBUTION);
  role.become(attributes(SAVINGS));
  memberOf(role)!.week = 0;
  wearColours(role);
}

/** Who fights needs gear. */
function arm(role: Role): void {
  dress(role, gearLevelAt(role.record.lv), GearQuality.RARE);
  restore(role);
}
luggage.teams = arm;

export function settleInArms(role: Role, job: number): void {
  arm(role);
  settle(role, lanternwatch, job);
}
luggage.leader = (role) => settleInArms(role, Job.LEADER);
luggage.member = (role) => settleInArms(role, Job.MEMBER);
/** The first of his characters. */
luggage.eight = (role) => {
  arm(role);
  if (nameOf(role) === 'Corin') settle(role, chairs, Job.LEADER);
};
luggage.loner = (role) => {
  for (const guild of [wetBoots, breakfast]) inviteFrom(guild, role);
};

function inviteFrom(guild: Guild, role: Role): void {
  const inviter = people().find(({ id }) => id === [...guild.members.keys()][1])!;
  invite(guild, inviter.role, role);
}
