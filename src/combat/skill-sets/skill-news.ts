import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import '../injuries';
import { SkillManager } from '../skills/skill-manager';

const { NewSkillDlg } = DialogName;

/** Tells the player what has become of his skills. */
export class SkillNews extends Singleton {
  private readonly told = new Set<number>();

  override _init(): void {
    this.on.addEvent(EventType.SKILL_PRESET_USE, () => {
      const { instance: layers } = LayerManager;
      if (!layers?.isOpened(DialogName.UseAnimDlg)) layers?.showDlg(DialogName.UseAnimDlg);
    });
    // Somebody attacks him: he needs the whole screen now, and the skills where he can use them.
    this.on.addEvent(EventType.SELF_INJURY, () => LayerManager.instance?.closeDlg(NewSkillDlg));
    this.on.addEvent(EventType.SKILL_CHANGE_UP, () => {
      if (!this.news.length) return;
      // He may look at them among his skills before their turn comes.
      const isOver = () => !this.news.length;
      takeTurn('visitor', { key: 'new skills', isOver, ...dialogTurn(NewSkillDlg, () => this.tell()) });
    });
  }

  private get news(): number[] {
    return SkillManager.getInstance().newSkillIds.filter((id) => !this.told.has(id));
  }

  private tell(): number[] {
    const { news } = this;
    for (const id of news) this.told.add(id);
    return news;
  }
}
