import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { QuickSkill } from '../../core/record/login-records';
import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Other skills lie in the slots of the quick bar. */
    SKILL_OCCUR_CHANGE: [];
  }
}

interface Open {
  /** How many requests about the slot have no answer yet. */
  count: number;
  /** What the server last knew to be there; empty: nothing. */
  known: string;
}

/** Keeps which skill lies in which slot of the quick bar. */
export class QuickBarManager extends Singleton {
  /** Of one action of the player, until its last change. */
  private changes: QuickSkill[] = [];
  private readonly open = new Map<number, Open>();

  /** Without an id the slot becomes empty. An action that changes two slots tells both, and which one is the last. */
  saveSkillQuickCellData(index: number, skillId: string | number | null, isLast: boolean): void {
    const before = put({ index, skillId: `${skillId ?? ''}` });
    const open = this.open.get(index) ?? { count: 0, known: before };
    open.count++;
    this.open.set(index, open);
    this.changes.push({ index, skillId: `${skillId ?? ''}` });
    if (isLast) this.send();
  }

  /** -1: it lies in none. */
  getQuickAuIndexById(skillId: string | number): number {
    const slots = GlobalData.playerData.skillQuickMap.values();
    return [...slots].find((slot) => Number(slot.skillId) === Number(skillId))?.index ?? -1;
  }

  /** The server says what lies there. A slot that the player has changed meanwhile waits for the answer about that. */
  take(slots: readonly QuickSkill[]): void {
    for (const slot of slots) if (!this.open.has(slot.index)) put(slot);
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }

  /** The same, and nothing lies anywhere else. */
  takeAll(slots: readonly QuickSkill[]): void {
    const before = [...GlobalData.playerData.skillQuickMap.keys()];
    this.take([...before.map((index) => ({ index, skillId: '' })), ...slots]);
  }

  private send(): void {
    const { changes } = this;
    this.changes = [];
    const settle = (_body: unknown, code: number) => this.settle(changes, code === 0);
    const hear = Object.assign(settle, { onLost: () => this.settle(changes, false) });
    const [first] = changes;
    if (changes.length > 1) NetClient.sendMsgCallBack(MsgId.C2S_188, { list: changes }, hear);
    else if (first) NetClient.sendMsgCallBack(first.skillId ? MsgId.C2S_186 : MsgId.C2S_187, first, hear);
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }

  /** What was refused goes back, unless the player has changed it once more. */
  private settle(changes: readonly QuickSkill[], isDone: boolean): void {
    for (const { index, skillId } of changes) {
      const open = this.open.get(index);
      if (!open) continue;
      if (isDone) open.known = skillId;
      if (--open.count > 0) continue;
      this.open.delete(index);
      put({ index, skillId: open.known });
    }
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }
}

/** Gives what lay there before. */
function put({ index, skillId }: QuickSkill): string {
  const { skillQuickMap } = GlobalData.playerData;
  const before = skillQuickMap.get(index)?.skillId ?? '';
  if (skillId) skillQuickMap.set(index, { index, skillId });
  else skillQuickMap.delete(index);
  return before;
}
