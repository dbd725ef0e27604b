import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { rankTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    BATTLEFRONT_OPENFLAG: [];
    /** Sent when the server has accepted the team's sign-up. */
    BATTLEFRONT_SIGN_UP: [];
    BATTLEFRONT_IN_TEAM: [role: Ally];
    BATTLEFRONT_OUT_TEAM: [role: Ally];
  }
}

/** Character of the account that fights in the valley. */
export interface Ally extends Body<'ViewPlayer'> {
  /** Index of the skill set with which the character fights. */
  skillProgramsIndex?: number;
  joined?: boolean;
}

const allyId = ({ playerMsg }: Ally): string => playerMsg?.id ?? '';

/** Status of a task whose reward is claimed. */
const CLAIMED_STATUS = 3;
/** Phase of the battleground from which players can sign up. */
const SIGN_UP_PHASE = 2;

/** State of the battleground, as the server sends it. */
export class BattlefrontManager extends Singleton {
  /** Whether players can sign up; undefined until the server has sent the phase. */
  static isOpen?: boolean;
  static score = 0;
  static weekHonor = 0;
  /** 1 while a player raises a flag. */
  static isOpenFlag = 0;
  static openFlagPlayerId = '';
  /** Whether the player was called to the battle; false when he comes back to a running one. */
  static isNormalEnter = false;
  /** Characters that sign up together, the player's own one first. */
  battlefrontTeam: Ally[] = [];
  info?: Body<'BattlefrontInfo'>;
  tasks: Body<'Accepttask'>[] = [];

  /** Address of a military rank's picture; empty without a rank. */
  static getJunxianIconUrl(junXianId: string, race: number): string {
    const row = junXianId ? rankTable.get(junXianId) : undefined;
    return row
      ? `images/junxian/${GameUtils.getPlayerZhenYing(race) === 1 ? 'blue' : 'red'}_${row.junXianOrder}.png`
      : '';
  }

  setTeam(role: Ally): void {
    this.battlefrontTeam = [role];
  }

  outTeam(role: Ally): void {
    this.battlefrontTeam = this.battlefrontTeam.filter((one) => allyId(one) !== allyId(role));
  }

  handleState(state: Body<'BattlefrontStateInfo'>): void {
    BattlefrontManager.isOpen = state.phase >= SIGN_UP_PHASE;
    EventCenter.instance.emit(EventType.BATTLEFRONT_STATE_UP, state);
  }

  handleInfo(info: Body<'BattlefrontInfo'>): void {
    this.info = info;
    BattlefrontManager.score = info.score;
    BattlefrontManager.weekHonor = info.weekHonor;
  }

  /** Several players can raise flags at once: only the last one to begin is shown. */
  handleFlagRaising({ intValue, strValue }: Body<'IntStrMsg'>): void {
    if (!intValue && strValue !== BattlefrontManager.openFlagPlayerId) return;
    BattlefrontManager.isOpenFlag = intValue;
    BattlefrontManager.openFlagPlayerId = strValue;
    EventCenter.instance.emit(EventType.BATTLEFRONT_OPENFLAG);
  }

  updateTask(task: Body<'Accepttask'>): void {
    this.tasks = this.tasks.map((one) => (one.id === task.id ? task : one));
  }

  markTaskClaimed(id: string): void {
    this.tasks = this.tasks.map((one) => (one.id === id ? { ...one, status: CLAIMED_STATUS } : one));
  }
}
