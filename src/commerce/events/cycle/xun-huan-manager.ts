import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { FeastManager } from '../feast-manager';
import type { PackState } from '../packs/pack-state';
import type { Pair } from '../tables';
import { nowInSeconds } from '../time-windows';
import { constantTable, type GameRow, gameTable } from './tables';
import { barrel } from './tavern';
import { veterans } from './veterans';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    LZ_HUODONG_UPDATE: [];
  }
}

/** Manager of the tavern event, with the goals, purchases and games of the player's account. */
export class XunHuanManager extends FeastManager {
  override readonly feast = veterans;
  override readonly stage = barrel;
  override until = 0;
  readonly tasks = new Map<string, Body<'Accepttask'>>();
  private readonly bought = new Map<string, number>();
  private currentGame = 0;
  /** Id of the game that the player is in the middle of. It can be finished even after its week. */
  private runningGame = 0;
  /** Ids of the games that can be played for free. */
  private readonly free = new Set<number>();

  override _init(): void {
    super._init();
    for (const tab of this.feast.tabs) if (tab.kind === 'packs') this.stateOf<PackState>(tab).counts[0] = this.bought;
    const { on } = this;
    on.handleMessage(MsgId.S2C_652, ({ endTime, game, tasks, bought }) => {
      this.until = endTime;
      this.currentGame = game;
      for (const task of tasks) this.tasks.set(task.id, task);
      for (const { strValue, intValue } of bought) this.bought.set(strValue, intValue);
      this.emitChange();
    });
    for (const id of [MsgId.S2C_653, MsgId.S2C_654, MsgId.S2C_657, MsgId.S2C_658] as const)
      on.handleMessage(id, (task) => {
        this.tasks.set(task.id, task);
        this.emitChange();
      });
    for (const id of [MsgId.S2C_655, MsgId.S2C_656, MsgId.S2C_659] as const)
      on.handleMessage(id, ({ strValue, intValue }) => {
        this.bought.set(strValue, intValue);
        this.emitChange();
      });
    on.handleMessage(MsgId.S2C_660, ({ it1: game, it2: isFree }) => {
      if (isFree) this.free.add(game);
      else this.free.delete(game);
      this.emitChange();
    });
  }

  override get isOn(): boolean {
    return this.end > nowInSeconds();
  }

  override get end(): number {
    return this.until / 1000;
  }

  override requestUpdate(): void {
    NetClient.sendMsg(MsgId.C2S_652);
  }

  /** Returns a constant of the event, such as the rewards of a game. */
  getLunXunConstVal(key: string): readonly Pair[] {
    return constantTable.get(key)?.value ?? [];
  }

  /** Game of this week, or the previous one until the player has finished it. */
  get game(): Readonly<GameRow> | undefined {
    return gameTable.get(this.runningGame || this.currentGame);
  }

  get isPlaying(): boolean {
    return this.runningGame > 0;
  }

  isFree(game: number): boolean {
    return game === this.currentGame && this.free.has(game);
  }

  /** Called by a game when it begins, and when the player has seen its result. */
  setPlaying(game: number, isPlaying: boolean): void {
    const played = isPlaying ? game : this.runningGame === game ? 0 : this.runningGame;
    if (played === this.runningGame) return;
    this.runningGame = played;
    this.emitChange();
  }

  override emitChange(): void {
    super.emitChange();
    EventCenter.instance.emit(EventType.LZ_HUODONG_UPDATE);
  }
}
