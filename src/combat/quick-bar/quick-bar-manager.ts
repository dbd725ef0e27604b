import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { QuickSkill } from '../../core/record/login-records';
import { Singleton } from '../../core/start/singleton';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The skills in the slots of the quick bar have changed. */
    SKILL_OCCUR_CHANGE: [];
  }
}

interface PendingSlot {
  /** Number of requests about the slot without an answer yet. */
  count: number;
  /** Id of the skill that the server last confirmed for the slot; "" for none. */
  known: string;
}

/** Keeps which skill is in which slot of the quick bar. */
export class QuickBarManager extends Singleton {
  /** Changed slots that aren't sent yet. The changes of one action of the player are sent together. */
  private changes: QuickSkill[] = [];
  private readonly pendingSlots = new Map<number, PendingSlot>();

  /**
   * Puts a skill into a slot, or empties the slot without an id. If an action changes two slots, `isLast` marks the
   * second change.
   */
  saveSkillQuickCellData(index: number, skillId: string | number | null, isLast: boolean): void {
    const before = setSlot({ index, skillId: `${skillId ?? ''}` });
    const open = this.pendingSlots.get(index) ?? { count: 0, known: before };
    open.count++;
    this.pendingSlots.set(index, open);
    this.changes.push({ index, skillId: `${skillId ?? ''}` });
    if (isLast) this.sendChanges();
  }

  /** Returns the index of the slot with the skill, or -1. */
  getQuickAuIndexById(skillId: string | number): number {
    const slots = GlobalData.playerData.skillQuickMap.values();
    return [...slots].find((slot) => Number(slot.skillId) === Number(skillId))?.index ?? -1;
  }

  /** Applies slots from the server. Slots that the player has changed meanwhile wait for the answer to that change. */
  applySlots(slots: readonly QuickSkill[]): void {
    for (const slot of slots) if (!this.pendingSlots.has(slot.index)) setSlot(slot);
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }

  /** Applies slots from the server, and empties all others. */
  replaceSlots(slots: readonly QuickSkill[]): void {
    const before = [...GlobalData.playerData.skillQuickMap.keys()];
    this.applySlots([...before.map((index) => ({ index, skillId: '' })), ...slots]);
  }

  private sendChanges(): void {
    const { changes } = this;
    this.changes = [];
    const onAnswer = (_body: unknown, code: number) => this.finishChanges(changes, code === 0);
    const hear = Object.assign(onAnswer, { onLost: () => this.finishChanges(changes, false) });
    const [first] = changes;
    if (changes.length > 1) NetClient.sendMsgCallBack(MsgId.C2S_188, { list: changes }, hear);
    else if (first) NetClient.sendMsgCallBack(first.skillId ? MsgId.C2S_186 : MsgId.C2S_187, first, hear);
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }

  /** Handles the answer to changes. Refused changes are undone, unless the player has changed the slot again. */
  private finishChanges(changes: readonly QuickSkill[], isDone: boolean): void {
    for (const { index, skillId } of changes) {
      const open = this.pendingSlots.get(index);
      if (!open) continue;
      if (isDone) open.known = skillId;
      if (--open.count > 0) continue;
      this.pendingSlots.delete(index);
      setSlot({ index, skillId: open.known });
    }
    EventCenter.instance.emit(EventType.SKILL_OCCUR_CHANGE);
  }
}

/** Changes a slot, and returns the id of the skill that was there before. */
function setSlot({ index, skillId }: QuickSkill): string {
  const { skillQuickMap } = GlobalData.playerData;
  const before = skillQuickMap.get(index)?.skillId ?? '';
  if (skillId) skillQuickMap.set(index, { index, skillId });
  else skillQuickMap.delete(index);
  return before;
}
