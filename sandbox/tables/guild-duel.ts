import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BracketRow, DuelEndRow, DuelJobRow, Rewards, TierRow, VaultRow } from '../../src/pvp/guildduel/tables.ts';
import type { GuildConstRow } from '../../src/social/guild/tables.ts';
import { honourCoin } from './arenas.ts';
import { GEAR_BOX } from './guild-bosses.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

export const contribution = '20001';

const rewards = (...all: readonly (readonly [item: string, count: number])[]): Rewards =>
  all.map(([item, count]) => [item, `${count}`]);

export const duelRules = {
  /** Minimum level of a guild, and number of its members who must have been online lately. */
  guildBattleLv: 3,
  guildBattlePlayers: 10,
  /** Minimum number of members who have signed up. With fewer the guild doesn't fight. */
  guildJoinCount: 5,
} as const;
addRows<GuildConstRow>(
  DataFileName.GongHuiZhanConstData,
  Object.entries(duelRules).map(([id, value]) => ({ id, value: `${value}` })),
);

/** Jobs of members in a duel besides fighting. */
export const DuelJob = { COMMANDER: 1, VANGUARD: 2, GUARDIAN: 3 } as const;
addRows<DuelJobRow>(DataFileName.GuildPKJobData, [
  { id: DuelJob.COMMANDER, name: 'Commander', icon: 'guildPK_job1' },
  { id: DuelJob.VANGUARD, name: 'Vanguard', icon: 'guildPK_job2' },
  { id: DuelJob.GUARDIAN, name: 'Guardian', icon: 'guildPK_job3' },
]);

const names = ['Bronze', 'Iron', 'Steel', 'Silver', 'Gold', 'Jade', 'Amber', 'Pearl', 'Ember', 'Starlight', 'Unicorn'];

/** Tiers of guilds by their rank points. The weekly rewards depend on a member's job. */
export const tiers = names.map((rankName, i): TierRow => {
  const share = (part: number) =>
    rewards(
      [contribution, Math.round((100 + 40 * i) * part)],
      [goods.boundDiamonds, Math.round((20 + 10 * i) * part)],
      [goods.refineStone, Math.ceil((2 + i) * part)],
    );
  return {
    id: i + 1,
    rankName,
    guildRank: i + 1,
    score: 100 * i,
    leaderRewards: share(2),
    viceRewards: share(1.5),
    memberRewards: share(1),
  };
});
addRows<TierRow>(DataFileName.GongHuiZhanData, tiers);

/** Rewards of a duel for all members, by the tier of their guild. */
export const resultRewards = tiers.map(({ guildRank }): DuelEndRow => {
  const share = (part: number) =>
    rewards(
      [contribution, Math.round((40 + 10 * guildRank) * part)],
      [goods.boundGold, Math.round((2000 + 500 * guildRank) * part)],
    );
  return { guildRank, victory: share(2), draw: share(1.5), defeat: share(1) };
});
addRows<DuelEndRow>(DataFileName.GongHuiZhanResultData, resultRewards);

/** Rewards for the members who contributed most, by their position in percent. */
export const rankRewards = (
  [
    [0, 1, 400, 60],
    [1, 5, 300, 40],
    [5, 10, 240, 30],
    [10, 20, 180, 20],
    [20, 50, 120, 10],
    [50, 100, 80, 5],
  ] as const
).map(
  ([from, to, coins, diamonds], i): BracketRow => ({
    id: i + 1,
    rewardRange: [from, to],
    rewards: rewards([honourCoin, coins], [goods.boundDiamonds, diamonds]),
  }),
);
addRows<BracketRow>(DataFileName.GuildPKPersonRankData, rankRewards);

/** Rewards of a fight for the attacker. */
export const fightRewards = {
  victory: [
    [contribution, 20],
    [honourCoin, 20],
  ],
  defeat: [
    [contribution, 8],
    [honourCoin, 8],
  ],
} as const;

/** Contents of the boxes in the vault: each box holds one item of a row. `type` 2: there is only one such box. */
export const vaultRewards: readonly VaultRow[] = [
  { id: 1, type: 1, rewards: rewards([goods.refineStone, 6], [goods.refineStone, 12], [goods.enhancementStone, 10]) },
  { id: 2, type: 1, rewards: rewards([goods.runeTicket, 2], [goods.runeFragment, 30], [goods.runeFragment, 60]) },
  { id: 3, type: 1, rewards: rewards([GEAR_BOX, 1], [GEAR_BOX, 2]) },
  { id: 4, type: 2, rewards: rewards(['I0020035', 1]) },
];
addRows<VaultRow>(DataFileName.GuildPKBaokuData, vaultRewards);

addHelpText('guild_pk', 'Guild Duel', [
  '<color=#F1FF57>Sign up</color>',
  `On Mondays and Thursdays the leader or an officer registers the guild. It needs Lv ${duelRules.guildBattleLv}, and ${duelRules.guildBattlePlayers} members who have played within three days. Then each member signs up. At least ${duelRules.guildJoinCount} of you must do so.`,
  '',
  '<color=#F1FF57>Teams</color>',
  'You fight with your own characters, in three teams of up to three. Your first team meets your opponent’s first team, and so on. Whoever wins more rounds has won.',
  '',
  '<color=#F1FF57>Jobs</color>',
  'Commanders deal 10% more damage, but whoever beats one wins two extra stars. Vanguards have two extra challenges. Guardians take 10% less damage.',
  '',
  '<color=#F1FF57>Battle</color>',
  'On Tuesdays and Fridays each of you has three challenges. You choose how strong your opponent is: the stronger, the more stars a victory brings, from one to four. You also win a star when your defense holds, and lose one when it fails. Whoever is beaten three times is out.',
  '',
  '<color=#F1FF57>Truce</color>',
  'The guild with more stars has won, and gains rank points. Every 100 of them are a tier. All who signed up open a box in the vault, and one more after a victory. The best 10% of them open another one.',
  'You get the rewards for your tier at the end of Sunday, if your guild was in a battle that week.',
]);
