import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { type Answers, MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { unboundSender } from '../../net/send-request';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import type { GuildConstRow } from './tables';

const duelConstTable = table<GuildConstRow>(DataFileName.GongHuiZhanConstData);
export const getGuildBattleConst = (key: string): string | undefined => duelConstTable.get(key)?.value;

/** Phases of the guild duel: sign-up, battle, and truce. */
export const GuildBattleStage = { sign: 0, battle: 1, truce: 2 } as const;
/** Captions for the countdown of each phase. */
export const phaseCaptions = ['Signup:', 'Battle:', 'Truce:'] as const;

/** State of the guild duel, as far as the player knows it. */
class DuelState {
  activity?: Answers[1101];
  /** Server time in milliseconds at which the next phase begins. */
  phaseEnd = 0;
  /** Ids of the characters in each team of the player's own formation. */
  teams?: string[][];
  /** Fight that is shown: the fighters and logs of its rounds, and the index of the current round. */
  fighters: Answers[1109] | null = null;
  logs: Answers[1113] | null = null;
  round = 0;

  /** Whether an officer can register the guild for the duel. */
  isShowPKSignRed = false;
  /** Whether the player's own formation is empty, and that of the guild. */
  isShowBuZhenRed = false;
  isShowLeaderBuZhenRed = false;
  /** Whether the player can still open boxes in the vault. */
  isShowBaokuRed = false;

  get redDotCount(): number {
    const { isShowPKSignRed, isShowBuZhenRed, isShowLeaderBuZhenRed, isShowBaokuRed } = this;
    return [isShowPKSignRed, isShowBuZhenRed, isShowLeaderBuZhenRed, isShowBaokuRed].filter(Boolean).length;
  }
}

export const duel = new DuelState();

/** Clears the duel's state for another character. */
export const resetDuel = (): void => void Object.assign(duel, new DuelState());

const isOfficer = (job: number): boolean => job === 1 || job === 2;

/** Updates the red dot for officers who can register the guild. The guild's level may arrive after the duel's state. */
export function updateSignUpDot(lv: number, job: number): void {
  const { activityPhase, isLeaderJoinActivity, activeMembers = 0 } = duel.activity ?? {};
  const isReady =
    lv >= Number(getGuildBattleConst('guildBattleLv')) &&
    activeMembers >= Number(getGuildBattleConst('guildBattlePlayers'));
  const isOpen = activityPhase === GuildBattleStage.sign && isLeaderJoinActivity !== 1;
  duel.isShowPKSignRed = isOpen && isReady && isOfficer(job);
  RedPointManager.run('checkGuildPKSign');
}

/** Updates the duel's state and its red dots. `job`: the player's job in the guild. */
export function updateDuel(activity: Answers[1101], lv: number, job: number, selfId: string): void {
  const { activityPhase, isLeaderJoinActivity, isApplyGuildBattle, closeTime } = activity;
  duel.activity = activity;
  duel.phaseEnd = SvrTimeUtils.svrCurTime + closeTime * 1000;
  const isSigning = activityPhase === GuildBattleStage.sign;
  const isSigned = isSigning && isLeaderJoinActivity === 1 && isApplyGuildBattle === 1;
  updateSignUpDot(lv, job);
  if (isSigned) requestOwnTeams(selfId);
  else duel.isShowBuZhenRed = false;
  if (isSigned && isOfficer(job)) requestGuildTeams();
  else duel.isShowLeaderBuZhenRed = false;
  if (activityPhase === GuildBattleStage.truce) requestVault();
  else duel.isShowBaokuRed = false;
  for (const check of ['BuZhen', 'LeaderBuZhen', 'BaoKuRed']) RedPointManager.run(`checkGuildPK${check}`);
}

/** Stores the player's own formation. Formations of other players hold `joinPlayerInfo`, and are ignored. */
export function storeOwnTeams({ guildPlayerArrayList }: Answers[1103]): void {
  const slots = guildPlayerArrayList.map(({ guildPlayerArrayInfo }) => guildPlayerArrayInfo);
  if (slots.flat().some(({ joinPlayerInfo }) => joinPlayerInfo)) return;
  duel.teams = slots.map((team) => team.map(({ playerId }) => playerId));
}

export function requestOwnTeams(selfId: string): void {
  queryServer(unboundSender, MsgId.C2S_1103, { str: selfId }, updateOwnTeamsDot);
}

export function updateOwnTeamsDot({ guildPlayerArrayList }: Answers[1103]): void {
  duel.isShowBuZhenRed = !guildPlayerArrayList.some((team) =>
    team.guildPlayerArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKBuZhen');
}

export function requestGuildTeams(): void {
  queryServer(unboundSender, MsgId.C2S_1105, {}, updateGuildTeamsDot);
}

export function updateGuildTeamsDot({ guildLeaderArrayList }: Answers[1105]): void {
  duel.isShowLeaderBuZhenRed = !guildLeaderArrayList.some((team) =>
    team.guildLeaderArrayInfo.some(({ playerId }) => playerId !== ''),
  );
  RedPointManager.run('checkGuildPKLeaderBuZhen');
}

export function requestVault(): void {
  duel.isShowBaokuRed = false;
  queryServer(unboundSender, MsgId.C2S_1116, {}, ({ isBoxOpen, surplusOpenTime }) =>
    updateVaultDot(isBoxOpen === 1 ? surplusOpenTime : 0),
  );
}

/** Updates the red dot of the vault. `openings`: number of boxes that the player can still open. */
export function updateVaultDot(openings: number): void {
  duel.isShowBaokuRed = openings > 0;
  RedPointManager.run('checkGuildPKBaoKuRed');
}
