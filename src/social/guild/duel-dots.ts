import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { anybody } from '../../net/ask';
import { look } from '../../net/look';
import { type Answers, MsgId } from '../../net/message-proto';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import type { GuildConstRow } from './tables';

const duelConstTable = table<GuildConstRow>(DataFileName.GongHuiZhanConstData);
export const getGuildBattleConst = (key: string): string | undefined => duelConstTable.get(key)?.value;

/** Where the duel of guilds stands. */
const Phase = { SIGN_UP: 0, BATTLE: 1, TRUCE: 2 } as const;

/** What is still to be done for the duel of guilds: each has its red dot. */
export const duelDots = {
  isShowPKSignRed: false,
  /** Nobody stands in the own formation, or in that of the guild. */
  isShowBuZhenRed: false,
  isShowLeaderBuZhenRed: false,
  /** The vault can still be opened. */
  isShowBaokuRed: false,
};

/** Another character plays now. */
export function forgetDuel(): void {
  for (const dot of Object.keys(duelDots)) duelDots[dot as keyof typeof duelDots] = false;
}

/** `job`: the player's own. */
export function judgeDuel(activity: Answers[1101], lv: number, job: number, selfId: string): void {
  const { activityPhase, isLeaderJoinActivity, isApplyGuildBattle, activeMembers } = activity;
  const isOfficer = job === 1 || job === 2;
  if (activityPhase === Phase.TRUCE) checkVault();
  if (activityPhase !== Phase.SIGN_UP) return;
  if (isLeaderJoinActivity !== 1) {
    const isReady =
      lv >= Number(getGuildBattleConst('guildBattleLv')) &&
      activeMembers >= Number(getGuildBattleConst('guildBattlePlayers'));
    duelDots.isShowPKSignRed = isReady && isOfficer;
    RedPointManager.run('checkGuildPKSign');
  } else if (isApplyGuildBattle === 1) {
    checkOwnTeams(selfId);
    if (isOfficer) checkGuildTeams();
  }
}

/** The guild is registered: nothing is left to do for its officers there. */
export function hearRegistered({ isLeaderJoinActivity }: Pick<Answers[1102], 'isLeaderJoinActivity'>): void {
  if (isLeaderJoinActivity !== 1 || !duelDots.isShowPKSignRed) return;
  duelDots.isShowPKSignRed = false;
  RedPointManager.run('checkGuildPKSign');
}

export function checkOwnTeams(selfId: string): void {
  look(anybody, MsgId.C2S_1103, { str: selfId }, judgeOwnTeams);
}

export function judgeOwnTeams({ guildPlayerArrayList }: Answers[1103]): void {
  duelDots.isShowBuZhenRed = !guildPlayerArrayList.some((team) =>
    team.guildPlayerArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKBuZhen');
}

export function checkGuildTeams(): void {
  look(anybody, MsgId.C2S_1105, {}, judgeGuildTeams);
}

export function judgeGuildTeams({ guildLeaderArrayList }: Answers[1105]): void {
  duelDots.isShowLeaderBuZhenRed = !guildLeaderArrayList.some((team) =>
    team.guildLeaderArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKLeaderBuZhen');
}

export function checkVault(): void {
  duelDots.isShowBaokuRed = false;
  look(anybody, MsgId.C2S_1116, {}, ({ isBoxOpen, surplusOpenTime }) =>
    judgeVault(isBoxOpen === 1 ? surplusOpenTime : 0),
  );
}

/** `openings`: those that the player has left. */
export function judgeVault(openings: number): void {
  duelDots.isShowBaokuRed = openings > 0;
  RedPointManager.run('checkGuildPKBaoKuRed');
}
