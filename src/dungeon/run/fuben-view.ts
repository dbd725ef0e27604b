import { combatServices } from '../../combat/services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { showDrops } from '../drops/show-drops';
import { FubenManager } from '../rooms/fuben-manager';
import { FuBenAutoAI } from './fu-ben-auto-ai';
import { fubenKindOf } from './fuben-kinds';
import { isDone, type RunState } from './run-kind';
import { RunView } from './run-view';

/** Over the dungeons for five, and over the places in which a guild or everybody fights one boss. */
export class FubenView extends RunView {
  private readonly fuBenAuoAi = make(FuBenAutoAI, { name: 'fuBenAuoAi' });
  /** He has been in dungeons before. */
  private readonly isHaveFirstKill = FubenManager.getAllBossFirstKill();

  protected override readonly kindOf = fubenKindOf;

  protected override makeButtons() {
    return [this.fuBenAuoAi];
  }

  override onLoad(): void {
    super.onLoad();
    if (dialogs.get(DialogName.FubenDropsDlg)) this.bosses.onDrops = showDrops;
    this.on.addEvent(EventType.FUBEN_HIDE_BOSSINFO, () => this.bosses.fold(false));
    this.on.addEvent(EventType.FUBEN_BOSSINFO_UP, () => this.take({ bosses: this.run.bosses }));
    this.on.addEvent(MsgId.S2C_321, (code, bosses) => code === 0 && bosses && this.fuBenAuoAi.refreshData(bosses));
    this.on.addEvent(MsgId.S2C_320, (code, party) => {
      if (code === 0 && party?.daoshi.length) EventCenter.instance.emit(EventType.DAOSHIICON_UP, party.daoshi);
    });
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.ShowReward && this.showWhereToLeave());
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const name of [DialogName.FubenBoxDlg, DialogName.FubenReadyDlg]) LayerManager.instance?.closeDlg(name);
  }

  protected override take({ bosses, ...news }: RunState): void {
    const isRewarded = (id: string) => FubenManager.getBossIsFirstKill(this.mapId, id) === 1;
    super.take(
      bosses ? { ...news, bosses: bosses.map((boss) => ({ ...boss, hasReward: isRewarded(boss.id) })) } : news,
    );
  }

  protected override onDone(): void {
    EventCenter.instance.emit(EventType.FUBEN_TUICHU_GUIDE);
  }

  /** Once, to whoever has taken the reward of his first dungeon. */
  private showWhereToLeave(): void {
    const key = `FirstOpen_${GlobalData.selfId}`;
    if (!isDone(this.run) || this.isHaveFirstKill || storage.get(key)) return;
    storage.set(key, '1');
    combatServices.manualTriggerGuide('fubentuichu', true);
  }
}
