import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import '../injuries';
import { SkillManager } from '../skills/skill-manager';

const { NewSkillDlg } = DialogName;

/** Shows changes of the player's skills: newly learned ones, and a switch to another set. */
export class SkillNews extends Singleton {
  private readonly shownIds = new Set<number>();

  override _init(): void {
    this.on.addEvent(EventType.SKILL_PRESET_USE, () => {
      const { instance: layers } = LayerManager;
      if (!layers?.isOpened(DialogName.UseAnimDlg)) layers?.showDlg(DialogName.UseAnimDlg);
    });
    // Under attack the player needs the whole screen, and the new skills in the quick bar.
    this.on.addEvent(EventType.SELF_INJURY, () => LayerManager.instance?.closeDlg(NewSkillDlg));
    this.on.addEvent(EventType.SKILL_CHANGE_UP, () => {
      if (!this.newSkillIds.length) return;
      // The player may see the new skills in the skill window before the dialog is due.
      const isOver = () => !this.newSkillIds.length;
      takeTurn('visitor', { key: 'new skills', isOver, ...dialogTurn(NewSkillDlg, () => this.takeNewSkillIds()) });
    });
  }

  private get newSkillIds(): number[] {
    return SkillManager.getInstance().newSkillIds.filter((id) => !this.shownIds.has(id));
  }

  private takeNewSkillIds(): number[] {
    const { newSkillIds } = this;
    for (const id of newSkillIds) this.shownIds.add(id);
    return newSkillIds;
  }
}
