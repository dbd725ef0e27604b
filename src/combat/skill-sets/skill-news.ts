import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ownPlayer } from '../own';
import { combatServices } from '../services';
import { SkillManager } from '../skills/skill-manager';

/** Seconds between two looks whether there is time for news. */
const PATIENCE = 0.5;

/** Tells the player what has become of his skills. */
export class SkillNews extends Singleton {
  private readonly events = EventProxy.create();
  private readonly told = new Set<number>();
  private timer = 0;

  override _init(): void {
    this.events.addEvent(EventType.SKILL_PRESET_USE, () => {
      const { instance: layers } = LayerManager;
      if (!layers?.isOpened(DialogName.UseAnimDlg)) layers?.showDlg(DialogName.UseAnimDlg);
    });
    // Somebody attacks him: he needs the whole screen now, and the skills where he can use them.
    this.events.addEvent(EventType.UPDATE_BUFF, (id) => {
      if (id === GlobalData.selfId && ownPlayer()?.IsCombat) LayerManager.instance?.closeDlg(DialogName.NewSkillDlg);
    });
    this.events.addEvent(EventType.SKILL_CHANGE_UP, () => {
      if (!this.news.length) return;
      TimeManager.clearTimer(this.timer);
      this.timer = TimeManager.doLoop(() => this.tell(), PATIENCE);
    });
  }

  override destroy(): void {
    this.events.destroy();
    TimeManager.clearTimer(this.timer);
  }

  private get news(): number[] {
    return SkillManager.getInstance().newSkillIds.filter((id) => !this.told.has(id));
  }

  /** Nobody looks at a picture while he fights, or is busy with something else. */
  private tell(): void {
    const own = ownPlayer();
    const { instance: layers } = LayerManager;
    if (!own || own.IsCombat || own.isDead() || !layers || layers.topDialog || combatServices.isCelebrating()) return;
    if (layers.isOpened(DialogName.CommonTimerBlockDlg)) return;
    const { news } = this;
    TimeManager.clearTimer(this.timer);
    for (const id of news) this.told.add(id);
    layers.showDlg(DialogName.NewSkillDlg, news);
  }
}
