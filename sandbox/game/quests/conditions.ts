import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Role } from '../characters/role.ts';
import { totalExperienceOf } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';

/** Parameters of a condition, as they stand beside its name in the design tables. */
export type ConditionParameters = readonly (string | number)[];

/** A character's level and experience, to measure later how far he has come since. */
export const progressOf = (role: Role) => ({
  lv: role.netData.getNumber(NET_ATT.net_lv),
  learnt: totalExperienceOf(role).count,
});

/** How the progress of a task with this condition is counted. */
interface Condition {
  /** Index of the parameter that holds the required number. */
  need: number;
  /** The deed that counts, such as "killed M100001". "killed" alone matches any monster. */
  deed?: (pars: ConditionParameters) => string;
  /** The same deed counts only once: talking to two different people, not twice to one. */
  isOnceEach?: true;
  /**
   * Returns the progress for conditions that aren't counted by deeds. `before` is the character's progress when he
   * accepted the task.
   */
  measure?: (role: Role, pars: ConditionParameters, before: ReturnType<typeof progressOf>) => number;
  /** Takes what the character has to hand in. */
  pay?: (role: Role, pars: ConditionParameters) => void;
}

/** Conditions by their names in the design tables. */
export const conditions: Readonly<Record<string, Condition>> = {
  F_KillMonsterByTid: { need: 1, deed: ([id]) => `killed ${id}` },
  F_KillMonster: { need: 0, deed: () => 'killed' },
  /** Monsters of one map. */
  F_KillInMap: { need: 0, deed: ([, mapId]) => `hunted ${mapId}` },
  /** Without an id anything that can be gathered counts. */
  F_Gather: { need: 0, deed: ([, id]) => (id ? `gathered ${id}` : 'gathered') },
  /** Quests of one type, such as side quests. */
  F_FinishTaskMType: { need: 1, deed: ([type]) => `delivered quest ${type}` },
  F_FinishTaskById: { need: 1, deed: ([id]) => `delivered ${id}` },
  /** Talking to anybody, or to people of one map. */
  F_Talk: { need: 0, isOnceEach: true, deed: ([, mapId]) => (mapId ? `talked ${mapId}` : 'talked') },
  /** Gaining this much experience, or a level. */
  F_Learn: {
    need: 0,
    measure(role, [need], before) {
      const { lv, learnt } = progressOf(role);
      return lv > before.lv ? Number(need) : learnt - before.learnt;
    },
  },
  /** Claiming rewards of the adventure guide in one zone. */
  F_Claim: { need: 0, deed: ([, zone]) => `claimed ${zone}` },
  /**
   * Leading newcomers through a dungeon: any, a different one each time, or several at once; and dying before they do.
   */
  F_Lead: { need: 0, deed: () => 'led' },
  F_LeadOthers: { need: 0, isOnceEach: true, deed: () => 'led' },
  F_LeadMany: { need: 0, deed: () => 'guided several' },
  F_Shield: { need: 0, deed: () => 'shielded' },
  /** In the battleground "valley": battles, victories, raised flags, defeated players, collected blessings. */
  F_Battle: { need: 0, deed: () => 'fought in the valley' },
  F_BattleWon: { need: 0, deed: () => 'won in the valley' },
  F_Flag: { need: 0, deed: () => 'raised a flag' },
  F_Fell: { need: 0, deed: () => 'felled somebody' },
  F_Blessing: { need: 0, deed: () => 'blessed in the valley' },
  F_ArenaFight: { need: 0, deed: () => 'fought in the arena' },
  F_ArenaWon: { need: 0, deed: () => 'won in the arena' },
  /** Dungeons of one kind, by the first letters of their map ids. */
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
