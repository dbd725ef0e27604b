import { DAY } from '../../../../src/core/time/time-display.ts';
import { hash } from '../../../art/draw/random.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { restoreHealth } from '../../characters/strength.ts';
import { accountOutfitters } from '../../characters/test-accounts.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { svrTime } from '../../server/clock.ts';
import { absentSince, type SimulatedPlayer, simulatedPlayers } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { type Guild, GuildEvent, Job } from './guild.ts';
import { addContribution, addMember, foundGuild, memberOf, removeMember, updateGuildAttributes } from './guilds.ts';
import { inviteToGuild } from './joining.ts';

interface GuildPlan {
  name: string;
  lv: number;
  /** Number of simulated members in the guild. */
  members: number;
  officers?: number;
  elites?: number;
  /** Lowest level at which players can join the guild. */
  limitLv?: number;
  isAutomatic?: true;
  notice: string;
}

/** Money and contribution of test accounts that begin in a guild. Enough to donate and to learn some guild skills. */
const START_MONEY = { net_bind_money: 48_000, net_bind_gold: 1500 };
const START_CONTRIBUTION = 1860;

/** Lowest level of guild members. */
const MIN_LEVEL = 16;

// biome-ignore format: a table, one row to a line
const guildPlans: readonly GuildPlan[] = [
  { name: 'Lanternwatch', lv: 6, members: 60, officers: 3, elites: 8, notice: 'The third boss is next. Bring soup.' },
  { name: 'The Wet Boots', lv: 1, members: 35, officers: 2, elites: 3, notice: 'Leave them at the door. All of them.' },
  { name: 'The Good Chairs', lv: 4, members: 19, officers: 2, elites: 3, notice: 'Sit down first, then complain.' },
  { name: 'Second Breakfast', lv: 3, members: 10, officers: 1, elites: 2, notice: 'Has anybody seen our leader?' },
  { name: 'Quiet Hammers', lv: 5, members: 10, officers: 1, elites: 2, limitLv: 40, notice: 'From level 40. Knock softly.' },
  { name: 'Late Again', lv: 2, members: 10, officers: 1, elites: 2, isAutomatic: true, notice: 'Come in, we have not begun either.' },
  { name: "Nobody's Fault", lv: 3, members: 10, officers: 1, elites: 2, notice: 'It was like that when we came.' },
  { name: 'Oakhollow Choir', lv: 4, members: 10, officers: 1, elites: 2, notice: 'Practice at dusk. Wolves welcome.' },
];

/** Simulated players who can still join a guild, in a mixed order that is the same after every start. */
const withoutGuild = simulatedPlayers()
  .filter(({ lv }) => lv >= MIN_LEVEL)
  .toSorted((a, b) => hash(`guild ${a.name}`) - hash(`guild ${b.name}`));

/** Takes the members of a new guild from the list, the strongest first. The strongest member leads the guild. */
function takeMembers({ members: count, limitLv = 1 }: GuildPlan): SimulatedPlayer[] {
  const members = withoutGuild.filter(({ lv }) => lv >= limitLv).slice(0, count);
  for (const one of members) withoutGuild.splice(withoutGuild.indexOf(one), 1);
  return members.toSorted((a, b) => b.lv - a.lv);
}

function createGuild(charter: GuildPlan): Guild {
  const { name, lv, officers = 0, elites = 0, limitLv = 1, isAutomatic = false, notice } = charter;
  const [leader, ...others] = takeMembers(charter);
  const guild = foundGuild(name, leader!.id);
  Object.assign(guild, { lv, limitLv, isAutomatic, notice, money: Math.round(4000 * lv ** 1.8) });
  guild.addLogEntry(GuildEvent.FOUNDED, leader!.name, name);
  for (const [i, { id }] of others.entries())
    addMember(guild, id, i < officers ? Job.OFFICER : i < officers + elites ? Job.ELITE : Job.MEMBER);
  // Gives members a contribution, as if they had been in the guild for a while.
  for (const member of guild.members.values()) {
    member.given = 20 * (1 + (hash(`${member.id} given`) % (60 * lv)));
    member.week = 10 * (hash(`${member.id} week`) % 12);
  }
  return guild;
}

const [lanternwatch, wetBoots, chairs, breakfast] = guildPlans.map(createGuild) as [Guild, Guild, Guild, Guild];
absentSince.set(breakfast.leader.id, svrTime() - 9 * DAY);

/** Names of test characters who are in a guild already. On other servers the same characters begin without a guild. */
const placedCharacters = new Set<string>();

/** Puts a character of a test account into a guild, on the first server that the character enters. */
function placeInGuild(role: Role, guild: Guild, job: number): void {
  if (placedCharacters.has(nameOf(role))) return;
  placedCharacters.add(nameOf(role));
  if (job === Job.LEADER) {
    const before = guild.leader;
    before.job = Job.OFFICER;
    // If the guild is full, its last member leaves.
    if (guild.isFull) removeMember(guild, [...guild.members.keys()].at(-1)!);
  }
  addMember(guild, role.id, job);
  // Gives the character the contribution of a member of long standing.
  addContribution(role, START_CONTRIBUTION);
  role.setAttributes(attributes(START_MONEY));
  memberOf(role)!.week = 0;
  updateGuildAttributes(role);
}

/** Gives the character good gear and full health. */
function equip(role: Role): void {
  wearFullSet(role, gearLevelAt(role.record.lv), GearQuality.RARE);
  restoreHealth(role);
}
accountOutfitters.teams = equip;

export function equipAndPlace(role: Role, job: number): void {
  equip(role);
  placeInGuild(role, lanternwatch, job);
}
accountOutfitters.leader = (role) => equipAndPlace(role, Job.LEADER);
accountOutfitters.member = (role) => equipAndPlace(role, Job.MEMBER);
/** Only the account's first character leads the guild. */
accountOutfitters.eight = (role) => {
  equip(role);
  if (nameOf(role) === 'Corin') placeInGuild(role, chairs, Job.LEADER);
};
accountOutfitters.loner = (role) => {
  for (const guild of [wetBoots, breakfast]) inviteTo(guild, role);
};

function inviteTo(guild: Guild, role: Role): void {
  const inviter = simulatedPlayers().find(({ id }) => id === [...guild.members.keys()][1])!;
  inviteToGuild(guild, inviter.role, role);
}
