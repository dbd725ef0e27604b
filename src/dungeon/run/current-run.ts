import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { lookFrom, type PlayerLook } from '../../ui/model/user-model-comp';
import { ThingManager } from '../../world/things/thing-manager';

type PlayerStatistics = Body<'HurtTongjiResp_Member'>;
type KnownPlayer = Pick<Body<'PlayerMsg'>, 'id' | 'name' | 'lv' | 'vocation' | 'race' | 'touxiangId'>;
type RunMemberLook = Omit<PlayerLook, 'playerMsg'> & { playerMsg?: PlayerLook['playerMsg'] & KnownPlayer };

/** Whether the character moves through the run automatically: from boss to boss, or behind the leader. */
export function isGuided(): boolean {
  const { isFubenAutoGo, followTargetId } = GlobalData.playerData;
  return isFubenAutoGo || !!followTargetId;
}

/**
 * Current run as the server has described it. Kept for components that are created later, such as the result of the
 * run.
 */
class CurrentRun {
  bosses: Body<'CopyMapMonster'>['bossInfo'] = [];
  /** Members of the team with the player. Empty if the player is alone. */
  members: readonly RunMemberLook[] = [];
  /** All players in a raid. */
  raiders: readonly Body<'Raider'>[] = [];
  /** Floor of the great realm; 0 elsewhere. */
  floor = 0;
  /** Damage and healing of each player. */
  figures: readonly PlayerStatistics[] = [];
  leaderId = '';
  /** Number of chests that nobody has opened yet. */
  unopened = 0;
  private end = 0;

  /** Clears all data when another run begins. A player who revives at the entry is still in the same run. */
  reset(): void {
    Object.assign(this, new CurrentRun());
  }

  handleBosses({ bossInfo, leftime, leaderId, boxCount }: Body<'CopyMapMonster'>): void {
    Object.assign(this, { bosses: bossInfo, leaderId, unopened: boxCount });
    this.end = SvrTimeUtils.svrCurTime + leftime;
  }

  /**
   * Reads the teams of a raid. Only the player's own team counts as members. Looks are known only for players in sight.
   */
  handleTeams({ players }: Body<'TeamFuBenPlayer'>): void {
    const teams = players.map(({ teamGroup }) => teamGroup);
    const own = teams.find((team) => team.some(({ id }) => id === GlobalData.selfId)) ?? [];
    this.raiders = teams.flat();
    this.members = own.flatMap((raider) => {
      const bag = ThingManager.instance.getThing(raider.id)?.getData();
      if (!bag) return this.members.find(({ playerMsg }) => playerMsg?.id === raider.id) ?? [];
      const { playerMsg, ...worn } = lookFrom(bag);
      return { ...worn, playerMsg: { ...raider, ...playerMsg } };
    });
  }

  /** Returns a player of the team or raid. */
  findPlayer(wanted: string): KnownPlayer | undefined {
    const member = this.members.find(({ playerMsg }) => playerMsg?.id === wanted)?.playerMsg;
    const raider = this.raiders.find(({ id }) => id === wanted);
    return member ?? (raider && { ...raider, race: 0 });
  }

  /** Whether the player only watches: the character moves automatically, and some bosses are still alive. */
  get isWatched(): boolean {
    return isGuided() && this.bosses.some(({ death }) => death === 0);
  }

  /** Milliseconds until the dungeon closes. */
  get remainingMs(): number {
    return Math.max(0, this.end - SvrTimeUtils.svrCurTime);
  }

  describeRun() {
    if (!this.bosses.length) return null;
    return {
      bosses: this.bosses.map(({ tId, death }) => ({ id: tId, isDead: death === 1 })),
      left: this.remainingMs,
      floor: this.floor,
      members: this.members.map(({ playerMsg }) => GameUtils.getRealName(playerMsg?.name ?? '')),
    };
  }
}

export const currentRun = new CurrentRun();

EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => currentRun.reset());
for (const id of [MsgId.S2C_321, MsgId.S2C_798] as const)
  messages.add(id, 'CurrentRun', (bosses) => currentRun.handleBosses(bosses));
for (const id of [MsgId.S2C_320, MsgId.S2C_789, MsgId.S2C_950] as const)
  messages.add(id, 'CurrentRun', ({ players, floor }) => {
    Object.assign(currentRun, { members: players, floor });
  });
messages.add(MsgId.S2C_330, 'CurrentRun', (teams) => currentRun.handleTeams(teams));
messages.add(MsgId.S2C_340, 'CurrentRun', ({ hurt }) => {
  currentRun.figures = hurt.flatMap(({ playerList }) => playerList);
});
