import { combatServices } from '../../combat/services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { affixesOf } from '../affixes/affixes';
import { showDrops } from '../drops/show-drops';
import { FubenManager } from '../rooms/fuben-manager';
import { FuBenAutoAI } from './fu-ben-auto-ai';
import { dungeonRunKind } from './fuben-kinds';
import { RealmSigns } from './realm-signs';
import { areAllBossesDead, type RunState } from './run-kind';
import { RunView } from './run-view';

/** Screen of a run in a dungeon for up to five players, and of a fight against the boss of a guild or event. */
export class FubenView extends RunView {
  private readonly fuBenAuoAi = make(FuBenAutoAI, { name: 'fuBenAuoAi' });
  private readonly signs = new RealmSigns();
  /** Floor that the signs show, and whether the run is a challenge. */
  private shownFloor = '';
  /** Whether the player has killed a boss in a dungeon before. */
  private readonly isHaveFirstKill = FubenManager.getAllBossFirstKill();

  protected override readonly kindOf = dungeonRunKind;

  protected override makeButtons() {
    return [this.fuBenAuoAi, this.signs];
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.FUBEN_HIDE_BOSSINFO, () => this.bosses.setUnfolded(false));
    this.on.addEvent(EventType.FUBEN_BOSSINFO_UP, () => this.applyState({ bosses: this.run.bosses }));
    for (const id of [MsgId.S2C_321, MsgId.S2C_798] as const)
      this.on.handleMessage(id, (bosses) => this.fuBenAuoAi.refreshData(bosses));
    for (const id of [MsgId.S2C_320, MsgId.S2C_789] as const)
      this.on.handleMessage(id, ({ daoshi }) => {
        if (daoshi.length) EventCenter.instance.emit(EventType.DAOSHIICON_UP, daoshi);
      });
    this.on.handleMessage(MsgId.S2C_798, ({ time }) => time && this.clock.showLostTime(time));
    this.on.handleMessage(MsgId.S2C_277, ({ time }) => time && this.clock.showLostTime(time));
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.ShowReward && this.showExitGuide());
  }

  override onDestroy(): void {
    super.onDestroy();
    for (const name of [DialogName.FubenBoxDlg, DialogName.FubenReadyDlg]) LayerManager.instance?.closeDlg(name);
  }

  override refresh(): void {
    // In the great realm the boss list has no buttons for drops: everybody chooses loot freely there.
    const hasDrops = !FubenManager.isPersonPick && dialogs.get(DialogName.FubenDropsDlg);
    this.bosses.onDrops = hasDrops ? showDrops : undefined;
    this.shownFloor = '';
    this.signs.show();
    super.refresh();
  }

  protected override applyState({ bosses, ...news }: RunState): void {
    if (news.floor) this.showRealmFloor(news.floor, !!news.isChallenge);
    const isRewarded = (id: string) => FubenManager.getBossIsFirstKill(this.mapId, id) === 1;
    super.applyState(
      bosses ? { ...news, bosses: bosses.map((boss) => ({ ...boss, hasReward: isRewarded(boss.id) })) } : news,
    );
  }

  private showRealmFloor(floor: number, isChallenge: boolean): void {
    FubenManager.dmjLv = floor;
    EventCenter.instance.emit(EventType.FUBEN_DMJ_CENG_UPDATE);
    const climb = `${floor} ${isChallenge}`;
    if (climb === this.shownFloor) return;
    this.shownFloor = climb;
    this.signs.show(floor);
    if (!isChallenge) return;
    queryServer(this, MsgId.C2S_803, {}, () => climb === this.shownFloor && this.signs.show(floor, affixesOf(floor)));
  }

  protected override onDone(): void {
    EventCenter.instance.emit(EventType.FUBEN_TUICHU_GUIDE);
  }

  /** Shows the guide to the exit once, to players who have taken all rewards of their first dungeon. */
  private showExitGuide(): void {
    const key = `FirstOpen_${GlobalData.selfId}`;
    if (!areAllBossesDead(this.run) || this.run.unopened || this.isHaveFirstKill || storage.get(key)) return;
    storage.set(key, '1');
    combatServices.manualTriggerGuide('fubentuichu', true);
  }
}
