import type { FunctionTalk } from '../tasks/npc-talk';
import { TalkSheet } from './talk-sheet';

/** Dialog with what an NPC offers besides quests. */
export class NpcDlg extends TalkSheet<Partial<FunctionTalk>> {
  protected draw({ list }: Partial<FunctionTalk>): void {
    this.showTextAndAnswers(this.cfg?.npcDialogue ?? '', this.answersOf(list));
  }
}
