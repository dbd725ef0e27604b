import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { anybody } from '../../net/ask';
import { look } from '../../net/look';
import { type Answers, MsgId } from '../../net/message-proto';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import type { GuildConstRow } from './tables';

const duelConstTable = table<GuildConstRow>(DataFileName.GongHuiZhanConstData);
export const getGuildBattleConst = (key: string): string | undefined => duelConstTable.get(key)?.value;

/** Where the duel of the guilds stands: they sign up, they fight, and then they rest. */
export const GuildBattleStage = { sign: 0, battle: 1, truce: 2 } as const;
/** By stage: what ends in so many seconds. */
export const stageWords = ['Signup:', 'Battle:', 'Truce:'] as const;

/** All that the player knows of the duel. */
class Duel {
  activity?: Answers[1101];
  /** When the next one begins, in milliseconds of the server's clock. */
  phaseEnd = 0;
  /** Who stands where in the own formation. */
  teams?: string[][];
  /** Of the fight that is shown: who meets in its rounds, how they went, and which of them is on, from 0. */
  fighters: Answers[1109] | null = null;
  logs: Answers[1113] | null = null;
  round = 0;

  // What is still to be done. Each has its red dot.

  isShowPKSignRed = false;
  /** Nobody stands in the own formation, or in that of the guild. */
  isShowBuZhenRed = false;
  isShowLeaderBuZhenRed = false;
  /** The vault can still be opened. */
  isShowBaokuRed = false;

  get errands(): number {
    const { isShowPKSignRed, isShowBuZhenRed, isShowLeaderBuZhenRed, isShowBaokuRed } = this;
    return [isShowPKSignRed, isShowBuZhenRed, isShowLeaderBuZhenRed, isShowBaokuRed].filter(Boolean).length;
  }
}

export const duel = new Duel();

/** Another character plays now. */
export const forgetDuel = (): void => void Object.assign(duel, new Duel());

const isOfficer = (job: number): boolean => job === 1 || job === 2;

/** Whether an officer should register the guild. Its level may come later than the news of the duel. */
export function judgeSignUp(lv: number, job: number): void {
  const { activityPhase, isLeaderJoinActivity, activeMembers = 0 } = duel.activity ?? {};
  const isReady =
    lv >= Number(getGuildBattleConst('guildBattleLv')) &&
    activeMembers >= Number(getGuildBattleConst('guildBattlePlayers'));
  const isOpen = activityPhase === GuildBattleStage.sign && isLeaderJoinActivity !== 1;
  duel.isShowPKSignRed = isOpen && isReady && isOfficer(job);
  RedPointManager.run('checkGuildPKSign');
}

/** Each answer says what is left to do now. `job`: the player's own. */
export function judgeDuel(activity: Answers[1101], lv: number, job: number, selfId: string): void {
  const { activityPhase, isLeaderJoinActivity, isApplyGuildBattle, closeTime } = activity;
  duel.activity = activity;
  duel.phaseEnd = SvrTimeUtils.svrCurTime + closeTime * 1000;
  const isSigning = activityPhase === GuildBattleStage.sign;
  const isSigned = isSigning && isLeaderJoinActivity === 1 && isApplyGuildBattle === 1;
  judgeSignUp(lv, job);
  if (isSigned) checkOwnTeams(selfId);
  else duel.isShowBuZhenRed = false;
  if (isSigned && isOfficer(job)) checkGuildTeams();
  else duel.isShowLeaderBuZhenRed = false;
  if (activityPhase === GuildBattleStage.truce) checkVault();
  else duel.isShowBaokuRed = false;
  for (const check of ['BuZhen', 'LeaderBuZhen', 'BaoKuRed']) RedPointManager.run(`checkGuildPK${check}`);
}

/** Those of others tell who stands there. */
export function hearTeams({ guildPlayerArrayList }: Answers[1103]): void {
  const slots = guildPlayerArrayList.map(({ guildPlayerArrayInfo }) => guildPlayerArrayInfo);
  if (slots.flat().some(({ joinPlayerInfo }) => joinPlayerInfo)) return;
  duel.teams = slots.map((team) => team.map(({ playerId }) => playerId));
}

export function checkOwnTeams(selfId: string): void {
  look(anybody, MsgId.C2S_1103, { str: selfId }, judgeOwnTeams);
}

export function judgeOwnTeams({ guildPlayerArrayList }: Answers[1103]): void {
  duel.isShowBuZhenRed = !guildPlayerArrayList.some((team) =>
    team.guildPlayerArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKBuZhen');
}

export function checkGuildTeams(): void {
  look(anybody, MsgId.C2S_1105, {}, judgeGuildTeams);
}

export function judgeGuildTeams({ guildLeaderArrayList }: Answers[1105]): void {
  duel.isShowLeaderBuZhenRed = !guildLeaderArrayList.some((team) =>
    team.guildLeaderArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKLeaderBuZhen');
}

export function checkVault(): void {
  duel.isShowBaokuRed = false;
  look(anybody, MsgId.C2S_1116, {}, ({ isBoxOpen, surplusOpenTime }) =>
    judgeVault(isBoxOpen === 1 ? surplusOpenTime : 0),
  );
}

/** `openings`: those that the player has left. */
export function judgeVault(openings: number): void {
  duel.isShowBaokuRed = openings > 0;
  RedPointManager.run('checkGuildPKBaoKuRed');
}
