import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { firsts } from '../../../tables/fame.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { players } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { seenOf } from '../../world/visitors.ts';
import { type Person, played } from '../people.ts';

const NOT_HIS = addReason(11350, 'Somebody else was the first.');
const UNKNOWN = addReason(11352, 'No player has that name.');
const CLAIMED = addReason(11351, 'You have claimed that reward already.');

/** People who live here come into being when somebody looks at them. */
export type Hero = Role | Person;
export const roleOf = (hero: Hero): Role => ('role' in hero ? hero.role : hero);

/** Somebody was the first, or a party. */
interface Feat {
  time: number;
  heroes: readonly Hero[];
  leaderId: string;
  /** How it stands with those who get something for it. */
  rewards: Map<string, 'news' | 'told' | 'claimed'>;
}

export const deeds = new Map(firsts.map((row) => [row.id, row]));
/** By their ids, as soon as somebody has done them. */
const feats = new Map<string, Feat>();

/** Those who did it before anybody could look have had their rewards. */
export function remember(id: string, heroes: readonly Hero[], time: number): void {
  feats.set(id, { time, heroes, leaderId: heroes[0]!.id, rewards: new Map() });
}

/** Those who were the first to do something, the leader first. */
export const heroesOf = (type: number, par: string): readonly Hero[] => {
  const deed = firsts.find(({ type1, jobLimit, finishConditionPars }) => {
    return type1 === type && !jobLimit && finishConditionPars[0] === par;
  });
  return feats.get(deed?.id ?? '')?.heroes ?? [];
};

/** The leader comes first. Tells whether they were the first ones, and then everybody hears of it. */
export function achieve(id: string, heroes: readonly Hero[], winners: readonly Role[]): boolean {
  if (!deeds.has(id) || feats.has(id) || !heroes.length) return false;
  remember(id, heroes, svrTime());
  const { rewards } = feats.get(id)!;
  for (const role of winners) rewards.set(role.id, 'news');
  for (const role of played()) queueMicrotask(() => tell(role, id));
  return true;
}

/** Whoever has lost his connection hears of it when he asks for all. */
function tell(role: Role, id: string): void {
  if (!role.player || !players.has(role.player)) return;
  const { rewards } = feats.get(id)!;
  role.player.push(MsgId.S2C_623, describe(role, id));
  if (rewards.get(role.id) === 'news') rewards.set(role.id, 'told');
}

/** One of those who stand there for a deed. */
export const findHero = (id: string, heroId: string): Role =>
  roleOf(feats.get(id)?.heroes.find((hero) => hero.id === heroId) ?? refuse(UNKNOWN));

/** What his things can do is told to whoever looks at him. */
function figureOf(hero: Hero) {
  const { playerMsg, currEquipUse, equipList = [], cpEquipList = [] } = seenOf(roleOf(hero));
  const shown = (worn: typeof equipList) => worn.map(({ tempId, huanHEquipId }) => ({ tempId, huanHEquipId }));
  return { playerMsg, currEquipUse, equipList: shown(equipList), cpEquipList: shown(cpEquipList) };
}

const states = { news: 2, told: 2, claimed: 3 };
const BY_OTHERS = 0;

function describe({ id: viewer }: Role, id: string): Given<Answers[623]> {
  const { time, heroes, leaderId, rewards } = feats.get(id)!;
  const reward = rewards.get(viewer);
  const playerInfo = heroes.map(figureOf);
  return { id, state: reward ? states[reward] : BY_OTHERS, time, playerInfo, leaderId };
}

export function describeAll(role: Role): Given<Answers[621]> {
  const ids = [...feats.keys()];
  const news = ids.filter((id) => feats.get(id)!.rewards.get(role.id) === 'news');
  for (const id of news) queueMicrotask(() => tell(role, id));
  return { list: ids.map((id) => describe(role, id)) };
}

export function claim(role: Role, id: string): void {
  const rewards = feats.get(id)?.rewards;
  const reward = rewards?.get(role.id) ?? refuse(NOT_HIS);
  if (reward === 'claimed') refuse(CLAIMED);
  const [item, count] = deeds.get(id)!.awards;
  bagsOf(role).change((draft) => draft.earn(role, item, Number(count)));
  rewards!.set(role.id, 'claimed');
}
