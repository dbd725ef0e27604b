import { combatServices } from '../../combat/services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { affixesOf } from '../affixes/affixes';
import { showDrops } from '../drops/show-drops';
import { FubenManager } from '../rooms/fuben-manager';
import { FuBenAutoAI } from './fu-ben-auto-ai';
import { fubenKindOf } from './fuben-kinds';
import { RealmSigns } from './realm-signs';
import { isDone, type RunState } from './run-kind';
import { RunView } from './run-view';

/** Over the dungeons for five, and over the places in which a guild or everybody fights one boss. */
export class FubenView extends RunView {
  private readonly fuBenAuoAi = make(FuBenAutoAI, { name: 'fuBenAuoAi' });
  private readonly signs = new RealmSigns();
  /** What they tell: a floor, and whether the rules of the season hold there. */
  private climb = '';
  /** He has been in dungeons before. */
  private readonly isHaveFirstKill = FubenManager.getAllBossFirstKill();

  protected override readonly kindOf = fubenKindOf;

  protected override makeButtons() {
    return [this.fuBenAuoAi, this.signs];
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.FUBEN_HIDE_BOSSINFO, () => this.bosses.fold(false));
    this.on.addEvent(EventType.FUBEN_BOSSINFO_UP, () => this.take({ bosses: this.run.bosses }));
    for (const id of [MsgId.S2C_321, MsgId.S2C_798] as const)
      this.on.hear(id, (bosses) => this.fuBenAuoAi.refreshData(bosses));
    for (const id of [MsgId.S2C_320, MsgId.S2C_789] as const)
      this.on.hear(id, ({ daoshi }) => {
        if (daoshi.length) EventCenter.instance.emit(EventType.DAOSHIICON_UP, daoshi);
      });
    this.on.hear(MsgId.S2C_798, ({ time }) => time && this.clock.takeOff(time));
    this.on.hear(MsgId.S2C_277, ({ time }) => time && this.clock.takeOff(time));
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.ShowReward && this.showWhereToLeave());
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const name of [DialogName.FubenBoxDlg, DialogName.FubenReadyDlg]) LayerManager.instance?.closeDlg(name);
  }

  override refresh(): void {
    // Whoever climbs takes what he likes of it: there are no chests.
    const hasDrops = !FubenManager.isPersonPick && dialogs.get(DialogName.FubenDropsDlg);
    this.bosses.onDrops = hasDrops ? showDrops : undefined;
    this.climb = '';
    this.signs.show();
    super.refresh();
  }

  protected override take({ bosses, ...news }: RunState): void {
    if (news.floor) this.tellFloor(news.floor, !!news.isChallenge);
    const isRewarded = (id: string) => FubenManager.getBossIsFirstKill(this.mapId, id) === 1;
    super.take(
      bosses ? { ...news, bosses: bosses.map((boss) => ({ ...boss, hasReward: isRewarded(boss.id) })) } : news,
    );
  }

  private tellFloor(floor: number, isChallenge: boolean): void {
    FubenManager.dmjLv = floor;
    EventCenter.instance.emit(EventType.FUBEN_DMJ_CENG_UPDATE);
    const climb = `${floor} ${isChallenge}`;
    if (climb === this.climb) return;
    this.climb = climb;
    this.signs.show(floor);
    if (!isChallenge) return;
    look(this, MsgId.C2S_803, {}, () => climb === this.climb && this.signs.show(floor, affixesOf(floor)));
  }

  protected override onDone(): void {
    EventCenter.instance.emit(EventType.FUBEN_TUICHU_GUIDE);
  }

  /** Once, to whoever has taken all rewards of his first dungeon. */
  private showWhereToLeave(): void {
    const key = `FirstOpen_${GlobalData.selfId}`;
    if (!isDone(this.run) || this.run.unopened || this.isHaveFirstKill || storage.get(key)) return;
    storage.set(key, '1');
    combatServices.manualTriggerGuide('fubentuichu', true);
  }
}
