import type { FunctionTalk } from '../tasks/npc-talk';
import { TalkSheet } from './talk-sheet';

/** What somebody offers besides quests. */
export class NpcDlg extends TalkSheet<Partial<FunctionTalk>> {
  protected draw({ list }: Partial<FunctionTalk>): void {
    this.say(this.cfg?.npcDialogue ?? '', this.answersOf(list));
  }
}
