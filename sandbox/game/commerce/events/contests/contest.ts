import type { CycleConstantRow } from '../../../../../src/commerce/events/cycle/tables.ts';
import { places } from '../../../../../src/commerce/events/ranks/places.ts';
import { DataFileName } from '../../../../../src/core/tables/data-file-name.ts';
import type { Body, Given } from '../../../../../src/net/bodies.ts';
import { Random } from '../../../../art/draw/random.ts';
import { tables } from '../../../../tables/tables.ts';
import type { Awards } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { makeItem } from '../../../items/goods.ts';
import { belongings } from '../../../login/entering.ts';
import { svrTime } from '../../../server/clock.ts';
import { atEndOf, settlePeriods } from '../../../server/periods.ts';
import { post } from '../../../social/mail.ts';
import { type Person, people } from '../../../social/people.ts';

const RIVALS = 40;

interface Entry {
  readonly role: Role;
  readonly value: number;
}

interface Options {
  isBetter: 'more' | 'less';
  /** What comes with the reward of a place. */
  letter: (place: number) => { sender: string; title: string; text: string };
  /** One for each band of places. */
  rewards: () => readonly Awards[];
  /** What somebody who lives here has reached on that day by then; nothing, if he hasn't played yet. */
  strangers: (person: Person, ms: number) => number | undefined;
}

/** The rewards of a contest, from their rows in the table. */
export function rewardsIn(prefix: string): readonly Awards[] {
  const rows = tables.get(DataFileName.LbConstData) as readonly CycleConstantRow[];
  return places.map((_, i) => rows.find(({ key }) => key === `${prefix}${i + 1}`)?.value ?? []);
}

/** Who plays a game best today. At midnight the best get their letters, and the next day begins empty. */
export class Contest {
  /** The best of each account, and who of it has reached that. */
  private entries = new Map<object, Entry>();
  /** The same ones every day: one gets to know them. */
  private readonly rivals: readonly Person[];

  constructor(
    name: string,
    private readonly options: Options,
  ) {
    const luck = new Map(people().map((person) => [person, new Random(`${person.id} ${name}`).next()]));
    const order = [...luck].sort(([, one], [, other]) => one - other);
    this.rivals = order.slice(0, RIVALS).map(([person]) => person);
    atEndOf('day', `contest ${name}`, (end) => this.settle(end));
  }

  /** Only what is better than his best counts. */
  enter(role: Role, value: number): void {
    // The day may be over, and nobody has asked for anything since.
    settlePeriods();
    const best = this.best(role);
    if (best === undefined || this.compare(value, best) < 0) this.entries.set(familyOf(role) ?? role, { role, value });
  }

  best = (role: Role): number | undefined => this.entries.get(familyOf(role) ?? role)?.value;

  list = (): Given<Body<'GuiNaRankPlayer'>>[] =>
    this.ranking(svrTime()).map(({ role, value: time }) => {
      const { id, name } = role.record;
      return { id, name, curTouxiang: belongings.avatar(role), time };
    });

  /** 0 without a result. */
  placeOf(role: Role): number {
    const entry = this.entries.get(familyOf(role) ?? role);
    return entry ? this.ranking(svrTime()).indexOf(entry) + 1 : 0;
  }

  private compare = (one: number, other: number): number =>
    this.options.isBetter === 'more' ? other - one : one - other;

  private ranking(ms: number): Entry[] {
    const others = this.rivals.flatMap((person): Entry[] => {
      const value = this.options.strangers(person, ms);
      if (value === undefined) return [];
      // Making him takes a moment: only lists need him.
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

  private settle(end: number): void {
    const { entries } = this;
    if (!entries.size) return;
    // As it stood in the last moment of that day.
    const ranking = this.ranking(end - 1);
    this.entries = new Map();
    const { letter, rewards } = this.options;
    for (const entry of entries.values()) {
      const place = ranking.indexOf(entry) + 1;
      const awards = rewards()[places.findIndex(([from, to]) => from <= place && place <= to)];
      if (!awards) continue;
      const items = awards.map(([id, count]) => makeItem(`${id}`, Number(count)));
      post(entry.role, { ...letter(place), box: 1, items });
    }
  }
}
