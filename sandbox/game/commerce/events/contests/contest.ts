import type { CycleConstantRow } from '../../../../../src/commerce/events/cycle/tables.ts';
import { rankRanges } from '../../../../../src/commerce/events/ranks/rank-ranges.ts';
import { DataFileName } from '../../../../../src/core/tables/data-file-name.ts';
import type { Body, PartialBody } from '../../../../../src/net/bodies.ts';
import { Random } from '../../../../art/draw/random.ts';
import { tables } from '../../../../tables/tables.ts';
import type { Awards } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { makeItem } from '../../../items/item.ts';
import { characterData } from '../../../login/character-data.ts';
import { svrTime } from '../../../server/clock.ts';
import { atEndOf, settlePeriods } from '../../../server/periods.ts';
import { mailItems } from '../../../social/mail.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../../../social/simulated-players.ts';

const RIVAL_COUNT = 40;

interface Entry {
  readonly role: Role;
  readonly value: number;
}

interface ContestOptions {
  isBetter: 'more' | 'less';
  /** Mail that comes with the reward for a rank. */
  mailFor: (place: number) => { sender: string; title: string; text: string };
  /** Rewards for each range of ranks. */
  rewards: () => readonly Awards[];
  /** Best result of a simulated player on the day of `ms`, up to that time; undefined if there is none yet. */
  simulatedResult: (person: SimulatedPlayer, ms: number) => number | undefined;
}

/** Reads the rewards of a contest from the table of constants. */
export function rewardsIn(prefix: string): readonly Awards[] {
  const rows = tables.get(DataFileName.LbConstData) as readonly CycleConstantRow[];
  return rankRanges.map((_, i) => rows.find(({ key }) => key === `${prefix}${i + 1}`)?.value ?? []);
}

/**
 * Daily contest for the best result in a game. At midnight the best players get rewards by mail, and the results are
 * deleted.
 */
export class Contest {
  /** Best result of each account, with the character who has reached it. */
  private entries = new Map<object, Entry>();
  /** Simulated players who take part. They are the same every day, so that players get to know them. */
  private readonly rivals: readonly SimulatedPlayer[];

  constructor(
    name: string,
    private readonly options: ContestOptions,
  ) {
    const luck = new Map(simulatedPlayers().map((person) => [person, new Random(`${person.id} ${name}`).next()]));
    const order = [...luck].sort(([, one], [, other]) => one - other);
    this.rivals = order.slice(0, RIVAL_COUNT).map(([person]) => person);
    atEndOf('day', `contest ${name}`, (end) => this.rewardDay(end));
  }

  /** Records a result, if it is better than the account's best result today. */
  addResult(role: Role, value: number): void {
    // Ends yesterday's contest first, if nobody has sent a request since midnight.
    settlePeriods();
    const best = this.best(role);
    if (best === undefined || this.compare(value, best) < 0) this.entries.set(familyOf(role) ?? role, { role, value });
  }

  best = (role: Role): number | undefined => this.entries.get(familyOf(role) ?? role)?.value;

  list = (): PartialBody<Body<'GuiNaRankPlayer'>>[] =>
    this.ranking(svrTime()).map(({ role, value: time }) => {
      const { id, name } = role.record;
      return { id, name, curTouxiang: characterData.avatar(role), time };
    });

  /** Rank of the account; 0 without a result. */
  placeOf(role: Role): number {
    const entry = this.entries.get(familyOf(role) ?? role);
    return entry ? this.ranking(svrTime()).indexOf(entry) + 1 : 0;
  }

  private compare = (one: number, other: number): number =>
    this.options.isBetter === 'more' ? other - one : one - other;

  private ranking(ms: number): Entry[] {
    const others = this.rivals.flatMap((person): Entry[] => {
      const value = this.options.simulatedResult(person, ms);
      if (value === undefined) return [];
      // A getter, as creating the character takes time and only lists need it.
      return [
        {
          value,
          get role() {
            return person.role;
          },
        },
      ];
    });
    return [...this.entries.values(), ...others].sort((one, other) => this.compare(one.value, other.value));
  }

  private rewardDay(end: number): void {
    const { entries } = this;
    if (!entries.size) return;
    // Ranking in the last moment of that day.
    const ranking = this.ranking(end - 1);
    this.entries = new Map();
    const { mailFor: letter, rewards } = this.options;
    for (const entry of entries.values()) {
      const place = ranking.indexOf(entry) + 1;
      const awards = rewards()[rankRanges.findIndex(([from, to]) => from <= place && place <= to)];
      if (!awards) continue;
      const items = awards.map(([id, count]) => makeItem(`${id}`, Number(count)));
      mailItems(entry.role, { ...letter(place), box: 1, items });
    }
  }
}
