import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { countItem, giveItem } from '../characters/bag.ts';
import type { Role } from '../characters/role.ts';

/** What stands in the tables beside the name of a condition. */
type Pars = readonly (string | number)[];

/** Somebody has to do something so often, or to be or have so much. */
interface Condition {
  /** Which of the parameters is the number. */
  need: number;
  /** What he has to do, such as "killed M100001". "killed" alone is any of them. */
  deed?: (pars: Pars) => string;
  measure?: (role: Role, pars: Pars) => number;
  /** What it costs him in the end. */
  pay?: (role: Role, pars: Pars) => void;
}

/** By their names in the tables. */
export const conditions: Readonly<Record<string, Condition>> = {
  F_KillMonsterByTid: { need: 1, deed: ([id]) => `killed ${id}` },
  F_KillMonster: { need: 0, deed: () => 'killed' },
  F_Gather: { need: 0, deed: ([, id]) => `gathered ${id}` },
  F_CopyMapSucc: { need: 1, deed: ([mapId]) => `finished ${mapId}` },
  F_PlayerLevel: { need: 0, measure: ({ netData }) => netData.getNumber(NET_ATT.net_lv) },
  F_BringItem: {
    need: 0,
    measure: (role, [, id]) => countItem(role, `${id}`),
    pay: (role, [count, id]) => giveItem(role, `${id}`, -Number(count)),
  },
};
