import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { FeastManager } from '../feast-manager';
import type { PackState } from '../packs/pack-state';
import type { Pair } from '../tables';
import { nowInSeconds } from '../windows';
import { constantTable, type GameRow, gameTable } from './tables';
import { barrel } from './tavern';
import { veterans } from './veterans';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    LZ_HUODONG_UPDATE: [];
  }
}

/** Knows how the player's account stands with this week of the tavern. */
export class XunHuanManager extends FeastManager {
  override readonly feast = veterans;
  override readonly stage = barrel;
  override until = 0;
  readonly tasks = new Map<string, Body<'Accepttask'>>();
  private readonly bought = new Map<string, number>();
  private running = 0;
  /** Which of the games somebody is in the middle of: it can be finished when its week is over. */
  private played = 0;
  /** Those that can be played without paying. */
  private readonly free = new Set<number>();

  override _init(): void {
    super._init();
    for (const tab of this.feast.tabs) if (tab.kind === 'packs') this.stateOf<PackState>(tab).counts[0] = this.bought;
    const { on } = this;
    on.hear(MsgId.S2C_652, ({ endTime, game, tasks, bought }) => {
      this.until = endTime;
      this.running = game;
      for (const task of tasks) this.tasks.set(task.id, task);
      for (const { strValue, intValue } of bought) this.bought.set(strValue, intValue);
      this.tell();
    });
    for (const id of [MsgId.S2C_653, MsgId.S2C_654, MsgId.S2C_657, MsgId.S2C_658] as const)
      on.hear(id, (task) => {
        this.tasks.set(task.id, task);
        this.tell();
      });
    for (const id of [MsgId.S2C_655, MsgId.S2C_656, MsgId.S2C_659] as const)
      on.hear(id, ({ strValue, intValue }) => {
        this.bought.set(strValue, intValue);
        this.tell();
      });
    on.hear(MsgId.S2C_660, ({ it1: game, it2: isFree }) => {
      if (isFree) this.free.add(game);
      else this.free.delete(game);
      this.tell();
    });
  }

  override get isOn(): boolean {
    return this.end > nowInSeconds();
  }

  override get end(): number {
    return this.until / 1000;
  }

  override ask(): void {
    NetClient.sendMsg(MsgId.C2S_652);
  }

  /** What the best of a game win, and the like. */
  getLunXunConstVal(key: string): readonly Pair[] {
    return constantTable.get(key)?.value ?? [];
  }

  /** The game of this week, or the last one until it is finished. */
  get game(): Readonly<GameRow> | undefined {
    return gameTable.get(this.played || this.running);
  }

  get isPlaying(): boolean {
    return this.played > 0;
  }

  isFree(game: number): boolean {
    return game === this.running && this.free.has(game);
  }

  /** Each game says when it begins, and when its end has been seen. */
  play(game: number, isPlaying: boolean): void {
    const played = isPlaying ? game : this.played === game ? 0 : this.played;
    if (played === this.played) return;
    this.played = played;
    this.tell();
  }

  override tell(): void {
    super.tell();
    EventCenter.instance.emit(EventType.LZ_HUODONG_UPDATE);
  }
}
