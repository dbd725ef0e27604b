/** Where the duel stands: guilds sign up, they fight, and then they rest. */
export const GuildBattleStage = { sign: 0, battle: 1, truce: 2 } as const;
