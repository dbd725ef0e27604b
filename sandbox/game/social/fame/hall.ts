import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { firsts } from '../../../tables/fame.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { players } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { describeRole } from '../../world/played-characters.ts';
import { charactersInPlay, type SimulatedPlayer } from '../simulated-players.ts';

const NOT_HIS = addReason(11350, 'Somebody else was the first.');
const UNKNOWN = addReason(11352, 'No player has that name.');
const CLAIMED = addReason(11351, 'You have claimed that reward already.');

/**
 * Holder of a record in the Hall of Fame. The character of a simulated player is only created when somebody looks at
 * it.
 */
export type Hero = Role | SimulatedPlayer;
export const roleOf = (hero: Hero): Role => ('role' in hero ? hero.role : hero);

/** Record that a character or a team has set. */
interface FameRecord {
  time: number;
  heroes: readonly Hero[];
  leaderId: string;
  /** State of the reward for each character who gets one: not sent yet (`news`), sent (`told`) or claimed. */
  rewards: Map<string, 'news' | 'told' | 'claimed'>;
}

export const recordRows = new Map(firsts.map((row) => [row.id, row]));
/** Records that were set, by the ids of their rows. */
const recordsById = new Map<string, FameRecord>();

/** Adds a record without rewards. For records from before the server's start. */
export function addRecord(id: string, heroes: readonly Hero[], time: number): void {
  recordsById.set(id, { time, heroes, leaderId: heroes[0]!.id, rewards: new Map() });
}

/** Returns the holders of a record, the leader first; none if the record isn't set yet. */
export const heroesOf = (type: number, par: string): readonly Hero[] => {
  const deed = firsts.find(({ type1, jobLimit, finishConditionPars }) => {
    return type1 === type && !jobLimit && finishConditionPars[0] === par;
  });
  return recordsById.get(deed?.id ?? '')?.heroes ?? [];
};

/**
 * Sets a record if nobody has set it yet, and notifies all players. Returns whether the record is new. `heroes` begins
 * with the leader.
 */
export function setRecord(id: string, heroes: readonly Hero[], winners: readonly Role[]): boolean {
  if (!recordRows.has(id) || recordsById.has(id) || !heroes.length) return false;
  addRecord(id, heroes, svrTime());
  const { rewards } = recordsById.get(id)!;
  for (const role of winners) rewards.set(role.id, 'news');
  for (const role of charactersInPlay()) queueMicrotask(() => sendRecord(role, id));
  return true;
}

/** Sends a record to a player. Offline players get the record with the next full list. */
function sendRecord(role: Role, id: string): void {
  if (!role.player || !players.has(role.player)) return;
  const { rewards } = recordsById.get(id)!;
  role.player.push(MsgId.S2C_623, describe(role, id));
  if (rewards.get(role.id) === 'news') rewards.set(role.id, 'told');
}

/** Returns one of the holders of a record, or throws a refusal if no holder has this id. */
export const findHero = (id: string, heroId: string): Role =>
  roleOf(recordsById.get(id)?.heroes.find((hero) => hero.id === heroId) ?? refuse(UNKNOWN));

/** Describes the appearance of a record's holder, without the details of the gear. */
function appearanceOf(hero: Hero) {
  const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = describeRole(roleOf(hero));
  const shown = (worn: typeof equipList) => worn.map(({ tempId, huanHEquipId }) => ({ tempId, huanHEquipId }));
  return { playerMsg, currEquipUse, equipList: shown(equipList), cpEquipList: shown(cpEquipList) };
}

const STATE_NUMBER = { news: 2, told: 2, claimed: 3 };
const BY_OTHERS = 0;

function describe({ id: viewer }: Role, id: string): PartialBody<Answers[623]> {
  const { time, heroes, leaderId, rewards } = recordsById.get(id)!;
  const reward = rewards.get(viewer);
  const playerInfo = heroes.map(appearanceOf);
  return { id, state: reward ? STATE_NUMBER[reward] : BY_OTHERS, time, playerInfo, leaderId };
}

export function describeAll(role: Role): PartialBody<Answers[621]> {
  const ids = [...recordsById.keys()];
  const news = ids.filter((id) => recordsById.get(id)!.rewards.get(role.id) === 'news');
  for (const id of news) queueMicrotask(() => sendRecord(role, id));
  return { list: ids.map((id) => describe(role, id)) };
}

export function claimReward(role: Role, id: string): void {
  const rewards = recordsById.get(id)?.rewards;
  const reward = rewards?.get(role.id) ?? refuse(NOT_HIS);
  if (reward === 'claimed') refuse(CLAIMED);
  const [item, count] = recordRows.get(id)!.awards;
  bagsOf(role).change((draft) => draft.earn(role, item, Number(count)));
  rewards!.set(role.id, 'claimed');
}
