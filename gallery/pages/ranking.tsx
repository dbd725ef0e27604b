import { make } from '../../src/engine/make';
import { Column } from '../../src/ui/kit/box';
import { type Ranked, RankRow } from '../../src/ui/kit/rank-row';
import { Podium } from '../../src/ui/model/podium';
import { List } from '../../src/ui/widgets/list';
import type { Page } from '../page';
import { picture } from '../pictures';

const names = ['Aldith', 'Bramwell', 'Thora', 'Osric', 'Elowen the Unforgettable'];
const places = (): Ranked[] =>
  names.map((name, i) => ({
    ...{ name, rank: i === 4 ? 214 : i + 1, level: 60 - i, vocation: 1, power: 84_210 - i * 4_000, note: 'Fury' },
    head: picture('portrait/player/human_warrior'),
  }));

/** The second has no title, and nobody is third. */
const makeWinners = () =>
  [
    { name: 'Aldith', title: picture('waiguan/title_gold_Keeper_of_the_Gate'), vocation: 1 },
    { name: 'Bramwell', vocation: 6 },
  ].map(({ vocation, ...winner }) => ({ ...winner, look: { playerMsg: { race: 1, vocation } } }));

/** The first three of a ranking, all who follow, and the player's own place. */
class Ranking extends Column {
  private readonly list = new List<RankRow, Ranked>({ cell: RankRow, gap: 10 });
  private readonly own = new RankRow<Ranked>();

  view = () => {
    Object.assign(this, { gap: 14, grow: 1 });
    const all = places();
    this.list.setData(all);
    this.own.own = true;
    this.own.dataSource = { ...all[4]!, rank: 'Not Ranked!' };
    return [make(Podium, { winners: makeWinners() }), this.list, this.own];
  };
}

export const page: Page = { title: 'Ranking', place: 48, make: () => <Ranking /> };
