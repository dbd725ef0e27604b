import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { rankTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    BATTLEFRONT_OPENFLAG: [];
    /** The server has taken the team. */
    BATTLEFRONT_SIGN_UP: [];
    BATTLEFRONT_IN_TEAM: [role: Ally];
    BATTLEFRONT_OUT_TEAM: [role: Ally];
  }
}

/** A character of the account that fights in the valley. */
export interface Ally extends Body<'ViewPlayer'> {
  /** The skill set with which it fights. */
  skillProgramsIndex?: number;
  joined?: boolean;
}

const idOf = ({ playerMsg }: Ally): string => playerMsg?.id ?? '';

/** Of a task whose reward is taken. */
const CLAIMED = 3;
/** From this phase on players sign up. */
const SIGNING = 2;

/** What is known of the battle for the valley. */
export class BattlefrontManager extends Singleton {
  /** Unknown until the server has told its hours. */
  static isOpen?: boolean;
  static score = 0;
  static weekHonor = 0;
  /** 1 while somebody raises a flag. */
  static isOpenFlag = 0;
  static openFlagPlayerId = '';
  /** He was called there, and didn't just come back to it. */
  static isNormalEnter = false;
  /** Those who sign up together, the player's own character first. */
  battlefrontTeam: Ally[] = [];
  info?: Body<'BattlefrontInfo'>;
  tasks: Body<'Accepttask'>[] = [];

  /** The picture of a military rank; empty: he has none. */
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
    this.battlefrontTeam = this.battlefrontTeam.filter((one) => idOf(one) !== idOf(role));
  }

  hearState(state: Body<'BattlefrontStateInfo'>): void {
    BattlefrontManager.isOpen = state.phase >= SIGNING;
    EventCenter.instance.emit(EventType.BATTLEFRONT_STATE_UP, state);
  }

  hearInfo(info: Body<'BattlefrontInfo'>): void {
    this.info = info;
    BattlefrontManager.score = info.score;
    BattlefrontManager.weekHonor = info.weekHonor;
  }

  /** Several may raise flags at once: only the last who has begun is shown. */
  hearFlag({ intValue, strValue }: Body<'IntStrMsg'>): void {
    if (!intValue && strValue !== BattlefrontManager.openFlagPlayerId) return;
    BattlefrontManager.isOpenFlag = intValue;
    BattlefrontManager.openFlagPlayerId = strValue;
    EventCenter.instance.emit(EventType.BATTLEFRONT_OPENFLAG);
  }

  hearTask(task: Body<'Accepttask'>): void {
    this.tasks = this.tasks.map((one) => (one.id === task.id ? task : one));
  }

  hearClaim(id: string): void {
    this.tasks = this.tasks.map((one) => (one.id === id ? { ...one, status: CLAIMED } : one));
  }
}
