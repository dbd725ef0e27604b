import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Role } from '../characters/role.ts';
import { lessonsOf } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';

/** What stands in the tables beside the name of a condition. */
export type Pars = readonly (string | number)[];

/** How far a character has come. */
export const standingOf = (role: Role) => ({
  lv: role.netData.getNumber(NET_ATT.net_lv),
  learnt: lessonsOf(role).count,
});

/** Somebody has to do something so often, or to be or have so much. */
interface Condition {
  /** Which of the parameters is the number. */
  need: number;
  /** What he has to do, such as "killed M100001". "killed" alone is any of them. */
  deed?: (pars: Pars) => string;
  /** The same deed counts once: to talk to somebody, and to somebody else. */
  isOnceEach?: true;
  /** `before` is how far he was when he set out. */
  measure?: (role: Role, pars: Pars, before: ReturnType<typeof standingOf>) => number;
  /** What it costs him in the end. */
  pay?: (role: Role, pars: Pars) => void;
}

/** By their names in the tables. */
export const conditions: Readonly<Record<string, Condition>> = {
  F_KillMonsterByTid: { need: 1, deed: ([id]) => `killed ${id}` },
  F_KillMonster: { need: 0, deed: () => 'killed' },
  /** Those of a map. */
  F_KillInMap: { need: 0, deed: ([, mapId]) => `hunted ${mapId}` },
  /** Without an id, anything that can be gathered. */
  F_Gather: { need: 0, deed: ([, id]) => (id ? `gathered ${id}` : 'gathered') },
  /** Quests of that type, such as side quests. */
  F_FinishTaskMType: { need: 1, deed: ([type]) => `delivered quest ${type}` },
  F_FinishTaskById: { need: 1, deed: ([id]) => `delivered ${id}` },
  /** People anywhere, or those of a map. */
  F_Talk: { need: 0, isOnceEach: true, deed: ([, mapId]) => (mapId ? `talked ${mapId}` : 'talked') },
  /** So much experience, or a level. */
  F_Learn: {
    need: 0,
    measure(role, [need], before) {
      const { lv, learnt } = standingOf(role);
      return lv > before.lv ? Number(need) : learnt - before.learnt;
    },
  },
  /** Rewards of the adventure guide, in a zone. */
  F_Claim: { need: 0, deed: ([, zone]) => `claimed ${zone}` },
  /** Newcomers whom he brings through a dungeon: any, others each time, or two at once; and to fall before they do. */
  F_Lead: { need: 0, deed: () => 'led' },
  F_LeadOthers: { need: 0, isOnceEach: true, deed: () => 'led' },
  F_LeadMany: { need: 0, deed: () => 'guided several' },
  F_Shield: { need: 0, deed: () => 'shielded' },
  /** In the valley: battles, flags, whoever falls, and what lies there. */
  F_Battle: { need: 0, deed: () => 'fought in the valley' },
  F_BattleWon: { need: 0, deed: () => 'won in the valley' },
  F_Flag: { need: 0, deed: () => 'raised a flag' },
  F_Fell: { need: 0, deed: () => 'felled somebody' },
  F_Blessing: { need: 0, deed: () => 'blessed in the valley' },
  F_ArenaFight: { need: 0, deed: () => 'fought in the arena' },
  F_ArenaWon: { need: 0, deed: () => 'won in the arena' },
  /** Dungeons of a kind, by how the ids of their maps begin. */
  F_CopyMapSuccType: { need: 1, deed: ([kind]) => `finished kind ${kind}` },
  F_CopyMapSucc: { need: 1, deed: ([mapId]) => `finished ${mapId}` },
  F_CopyMapAny: { need: 0, deed: () => 'finished kind' },
  F_KillRare: { need: 0, deed: () => 'felled a rare boss' },
  F_Order: { need: 0, deed: () => 'handed in an order' },
  F_Eat: { need: 0, deed: () => 'ate' },
  F_EquipStreng: { need: 0, deed: () => 'enhanced' },
  F_Guild: { need: 0, measure: ({ netData }) => Math.min(1, netData.getNumber(NET_ATT.net_guild_job)) },
  F_PlayerLevel: { need: 0, measure: ({ netData }) => netData.getNumber(NET_ATT.net_lv) },
  F_BringItem: {
    need: 0,
    measure: (role, [, id]) => bagsOf(role).count(`${id}`),
    pay: (role, [count, id]) => bagsOf(role).change((draft) => draft.take(`${id}`, Number(count))),
  },
};
