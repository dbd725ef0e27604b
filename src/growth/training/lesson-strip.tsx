/*
 * Shows one recommended quest with its reward, and a button that sends the player to the quest's
 * NPC. The quest is looked up once, when the strip is built, and texts and icon stay fixed from
 * then on. The owner can ask which item the quest gives, highlight the button through `isNeeded`,
 * and act in `onLeave` before the player is sent off.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { TaskManager } from '../../hud/tasks/task-manager';
import { itemPicture } from '../../items/model/item-rows';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { lessonTable } from './training-tables';

/** Strip with a quest whose reward pays for training. It is hidden if there is no such quest for the player. */
export class LessonStrip extends Row {
  /** Called when the player leaves for the quest. */
  onLeave = () => {};
  private readonly lesson = lessonTable.get(TaskManager.getTuiJianTaskConfig()?.id ?? '');
  private readonly taskName = make(Label, { name: 'taskName', look: 'heavy', fit: true });
  private readonly itemIcon = make(Image, { style: { width: 48, height: 48 } });
  private readonly num1 = make(Label, { name: 'num1', look: 'heavy' });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    size: 'small',
    style: { width: 110 },
    onTap: () => this.moveToNpc(),
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 12;
    this.style = { height: 84, marginTop: 12, paddingLeft: 16, paddingRight: 10 };
    this.append([
      this.itemIcon,
      this.num1,
      <Column gap={8} grow={1}>
        <Label look="small" color={textColor.vellum.muted} text="Complete repeatable quests:" />
        {this.taskName}
      </Column>,
      this.btnGo,
    ]);
    this.visible = !!this.lesson;
    // Without a quest there is no reward to read, so the hidden strip keeps its empty labels.
    if (!this.lesson) return;
    // The reward is a flat pair: ['x', '5'] means five of item x.
    const [id = '', count = ''] = this.lesson.reward;
    this.taskName.text = this.lesson.taksDec;
    this.itemIcon.src = itemPicture(id);
    this.num1.text = count;
  }

  rewardsItem(id: string): boolean {
    return this.lesson?.reward[0] === id;
  }

  /** Whether the player should do the quest now: its button is highlighted then. */
  set isNeeded(isNeeded: boolean) {
    this.btnGo.look = isNeeded ? 'primary' : 'secondary';
  }

  moveToNpc(): void {
    const npc = this.lesson?.npcI;
    if (!npc) return;
    // Runs only when there is an NPC to go to, and before both commands, so that the owner reacts
    // while the player is still here.
    this.onLeave();
    CmdUtils.doCmdOption(['mainbottom', 2]);
    CmdUtils.doCmdOption(['npc', npc]);
  }
}
