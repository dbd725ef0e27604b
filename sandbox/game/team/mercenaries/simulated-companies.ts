import { hash } from '../../../art/draw/random.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { companies } from '../../../tables/mercenaries.ts';
import { classHasDuty, Duty, dutyOfPage } from '../../combat/duty.ts';
import { pageFor, plansOf } from '../../dungeon/companions/copy-character.ts';
import { PARTNER_MARK } from '../../dungeon/companions/partners.ts';
import { preparationSteps } from '../../server/preparation.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';
import { MercenaryCompany, type RegisteredPartner } from './company.ts';

/**
 * Level of the weakest company for each group of raids, and the levels by which each company of a group is above this
 * level.
 */
const levelsByPlace = [25, 32, 39, 50];
const levelsAbove = [0, 5, 8, 10, 11, 11, 12, 12, 13, 15, 18, 23];
const MAX_LEVEL = 60;
/** Number of simulated players with a similar level among whom the members are chosen. */
const CANDIDATE_COUNT = 40;

const DUTIES = [Duty.GUARD, Duty.HEALER, Duty.STRIKER, Duty.STRIKER, Duty.STRIKER];

/** Returns simulated players with a similar level, in an order that is the same after every start. */
function playersNear(name: string, lv: number): SimulatedPlayer[] {
  const distance = (one: SimulatedPlayer) => Math.abs(one.lv - lv);
  const near = simulatedPlayers()
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, CANDIDATE_COUNT);
  return near.sort((a, b) => hash(name + a.id) - hash(name + b.id));
}

function recruitMember(free: SimulatedPlayer[], duty: number, lv: number): RegisteredPartner {
  const place = free.findIndex(({ vocation }) => classHasDuty(duty, vocation));
  const [person] = free.splice(Math.max(0, place), 1);
  const { id, role, vocation } = person!;
  const skillSet = plansOf(role).findIndex((_, set) => dutyOfPage(vocation, pageFor(role, set, lv)) === duty);
  return { id: id + PARTNER_MARK, skillSet: Math.max(0, skillSet) };
}

function makeCompany(name: string, place: number, rank: number): MercenaryCompany {
  const lv = Math.min(MAX_LEVEL, levelsByPlace[place]! + levelsAbove[rank]!);
  const [owner, ...free] = playersNear(name, lv);
  const cards = rank / companies[place]!.length;
  const firm = new MercenaryCompany(`c${place + 1}${String.fromCharCode(97 + rank)}`, name, owner!.role, { lv, cards });
  const team = DUTIES.map((duty) => recruitMember(free, duty, lv));
  // Changes the order of the members, so that not every team begins with a tank.
  team.sort((a, b) => hash(`${name} ${a.id}`) - hash(`${name} ${b.id}`));
  for (const { id, raid } of allDungeons.values())
    if (raid?.place === place + 1 && !raid.isAbyss) firm.register(id, team);
  return firm;
}

let cachedCompanies: readonly MercenaryCompany[] | undefined;

/** Returns the companies of simulated players. They are created on first use. */
export function simulatedCompanies(): readonly MercenaryCompany[] {
  cachedCompanies ??= companies.flatMap((names, place) => names.map((name, rank) => makeCompany(name, place, rank)));
  return cachedCompanies;
}

// Creates the simulated companies in the background, after the simulated players who belong to them.
preparationSteps.push(() => {
  const next = simulatedCompanies().find(({ isCreated: isKnown }) => !isKnown);
  next?.teamFor(next.raids[0]!);
  return !!next;
});
