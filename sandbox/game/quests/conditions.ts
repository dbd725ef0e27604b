import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Role } from '../characters/role.ts';
import { totalExperienceOf } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';

/** Parameters of a condition, as the design tables list them after the condition's name. */
export type ConditionParameters = readonly (string | number)[];

/** Returns a character's level and experience, to measure the progress from this moment on. */
export const progressOf = (role: Role) => ({
  lv: role.netData.getNumber(NET_ATT.net_lv),
  learnt: totalExperienceOf(role).count,
});

/** Rules for counting the progress of tasks with this condition. */
interface Condition {
  /** Index of the parameter that holds the required number. */
  need: number;
  /** Action that counts, such as "killed M100001". "killed" alone matches any monster. */
  deed?: (pars: ConditionParameters) => string;
  /** Set if the same action counts only once, such as talking to the same NPC twice. */
  isOnceEach?: true;
  /**
   * Returns the progress for conditions that don't count actions. `before`: the character's progress when the task was
   * accepted.
   */
  measure?: (role: Role, pars: ConditionParameters, before: ReturnType<typeof progressOf>) => number;
  /** Takes the items or money that the character has to hand in. */
  pay?: (role: Role, pars: ConditionParameters) => void;
}

/** Conditions by their names in the design tables. */
export const conditions: Readonly<Record<string, Condition>> = {
  F_KillMonsterByTid: { need: 1, deed: ([id]) => `killed ${id}` },
  F_KillMonster: { need: 0, deed: () => 'killed' },
  /** Killing monsters of one map. */
  F_KillInMap: { need: 0, deed: ([, mapId]) => `hunted ${mapId}` },
  /** Gathering things with this id; without an id, gathering anything. */
  F_Gather: { need: 0, deed: ([, id]) => (id ? `gathered ${id}` : 'gathered') },
  /** Finishing quests of one type, such as side quests. */
  F_FinishTaskMType: { need: 1, deed: ([type]) => `delivered quest ${type}` },
  F_FinishTaskById: { need: 1, deed: ([id]) => `delivered ${id}` },
  /** Talking to NPCs: to any, or to those of one map. */
  F_Talk: { need: 0, isOnceEach: true, deed: ([, mapId]) => (mapId ? `talked ${mapId}` : 'talked') },
  /** Gaining this much experience, or one level. */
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
   * Leading newcomers through a dungeon: any newcomer, a different one each time, or several at once; and dying before
   * the newcomers do.
   */
  F_Lead: { need: 0, deed: () => 'led' },
  F_LeadOthers: { need: 0, isOnceEach: true, deed: () => 'led' },
  F_LeadMany: { need: 0, deed: () => 'guided several' },
  F_Shield: { need: 0, deed: () => 'shielded' },
  /** Actions in the battleground "valley": battles, victories, raised flags, defeated players, gathered blessings. */
  F_Battle: { need: 0, deed: () => 'fought in the valley' },
  F_BattleWon: { need: 0, deed: () => 'won in the valley' },
  F_Flag: { need: 0, deed: () => 'raised a flag' },
  F_Fell: { need: 0, deed: () => 'felled somebody' },
  F_Blessing: { need: 0, deed: () => 'blessed in the valley' },
  F_ArenaFight: { need: 0, deed: () => 'fought in the arena' },
  F_ArenaWon: { need: 0, deed: () => 'won in the arena' },
  /** Finishing dungeons of one kind, given by the first letters of their map ids. */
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
