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

type Figure = Body<'HurtTongjiResp_Member'>;
type Known = Pick<Body<'PlayerMsg'>, 'id' | 'name' | 'lv' | 'vocation' | 'race' | 'touxiangId'>;
type Member = Omit<PlayerLook, 'playerMsg'> & { playerMsg?: PlayerLook['playerMsg'] & Known };

/** Whether he goes through the run by himself: from boss to boss, or after the leader. */
export function isLed(): boolean {
  const { isFubenAutoGo, followTargetId } = GlobalData.playerData;
  return isFubenAutoGo || !!followTargetId;
}

/** What the server has said of the run in which the player is, for whoever comes late: its result shows it. */
class CurrentRun {
  bosses: Body<'CopyMapMonster'>['bossInfo'] = [];
  /** With the player himself. Who is alone has none. */
  members: readonly Member[] = [];
  /** All who are in a raid. */
  raiders: readonly Body<'Raider'>[] = [];
  /** Of the great realm, else 0. */
  floor = 0;
  /** Who has done how much. */
  figures: readonly Figure[] = [];
  leaderId = '';
  /** Chests that nobody has opened yet. */
  unopened = 0;
  private end = 0;

  /** Another one begins. Whoever gets up at the entry is still in the same. */
  forget(): void {
    Object.assign(this, new CurrentRun());
  }

  hearBosses({ bossInfo, leftime, leaderId, boxCount }: Body<'CopyMapMonster'>): void {
    Object.assign(this, { bosses: bossInfo, leaderId, unopened: boxCount });
    this.end = SvrTimeUtils.svrCurTime + leftime;
  }

  /** Of a raid only the own team counts as the party. How they look is known of those who can be seen. */
  hearTeams({ players }: Body<'TeamFuBenPlayer'>): void {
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

  /** Somebody of the party, or of a raid. */
  find(wanted: string): Known | undefined {
    const member = this.members.find(({ playerMsg }) => playerMsg?.id === wanted)?.playerMsg;
    const raider = this.raiders.find(({ id }) => id === wanted);
    return member ?? (raider && { ...raider, race: 0 });
  }

  /** Whoever is led from boss to boss only watches, until all have fallen. */
  get isWatched(): boolean {
    return isLed() && this.bosses.some(({ death }) => death === 0);
  }

  /** Milliseconds until the place closes. */
  get left(): number {
    return Math.max(0, this.end - SvrTimeUtils.svrCurTime);
  }

  describe() {
    if (!this.bosses.length) return null;
    return {
      bosses: this.bosses.map(({ tId, death }) => ({ id: tId, isDead: death === 1 })),
      left: this.left,
      floor: this.floor,
      members: this.members.map(({ playerMsg }) => GameUtils.getRealName(playerMsg?.name ?? '')),
    };
  }
}

export const currentRun = new CurrentRun();

EventCenter.instance.on(EventType.MAP_WILL_CHANGE, () => currentRun.forget());
for (const id of [MsgId.S2C_321, MsgId.S2C_798] as const)
  messages.add(id, 'CurrentRun', (bosses) => currentRun.hearBosses(bosses));
for (const id of [MsgId.S2C_320, MsgId.S2C_789, MsgId.S2C_950] as const)
  messages.add(id, 'CurrentRun', ({ players, floor }) => {
    Object.assign(currentRun, { members: players, floor });
  });
messages.add(MsgId.S2C_330, 'CurrentRun', (teams) => currentRun.hearTeams(teams));
messages.add(MsgId.S2C_340, 'CurrentRun', ({ hurt }) => {
  currentRun.figures = hurt.flatMap(({ playerList }) => playerList);
});
