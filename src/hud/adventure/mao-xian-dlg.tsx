import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { swell } from '../../ui/kit/animations';
import { Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { findItem } from '../../ui/rewards/find-item';
import { TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { zoneTable } from '../../world/maps/map-tables';
import type { GoalRewards, GoalRow } from './goal-table';
import { goalProgressOf, taskOfGoal } from './goals';
import { LargeReward } from './large-reward';
import { MaoXianManger } from './mao-xian-manger';
import { ZoneView } from './zone-view';

const LOCKED_TEXT = 'Unlocks after claiming all previous zone rewards';
const BANNER_HEIGHT = 240;
/** Seconds until the tab of a new zone swells for the first and for the second time. */
const TAB_SWELL_DELAY_SECONDS = [0.2, 0.6];

/** Dialog with the goals and rewards of each zone of the world. The next zone opens when everything is claimed. */
export class MaoXianDlg extends BaseDialog {
  private readonly manager = MaoXianManger.getInstance();
  private readonly mapTab = make(Tab, {
    name: 'mapTab',
    tabs: this.manager.mapId.map((zone) => ({
      text: zoneTable.get(`m${zone}`)?.name ?? '',
      icon: MaoXianManger.buluoMapId.includes(zone) ? 'horn' : 'adventure',
    })),
  });
  private readonly banner = make(ZoneView, { style: { height: BANNER_HEIGHT } });
  private readonly nodeRoleAward = make(LargeReward, { name: 'nodeRoleAward' });
  private readonly nodeAreaAward = make(LargeReward, { name: 'nodeAreaAward' });
  private readonly list = new List({
    name: 'goals',
    makeRow: () =>
      make(TaskRow, { compact: true, marksItems: true, onClaim: ({ id }, button) => this.claimReward(id, button) }),
  });
  /** Index of the last open zone when the dialog was last updated. −1: not updated yet. */
  private lastOpenZone = -1;
  /** Another zone has opened, and the player hasn't seen it yet. */
  private hasNewZone = false;

  view = () => (
    <DialogFrame
      title="Adventure Guide"
      onClose={this.onClickCloseBtn}
      tabs={this.mapTab}
      pageStyle={{ gap: 16, padding: 26 }}
    >
      {this.banner}
      <Row gap={16}>{[this.nodeRoleAward, this.nodeAreaAward]}</Row>
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.mapTab.bindSelectHandler((index) => this.showZone(index, true));
    this.on.addEvent(EventType.MAOXIANINFO_UP, () => this.draw());
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.ShowReward && this.highlightNewZone());
  }

  override refresh(): void {
    this.manager.isCheckMapStatus();
    this.mapTab.selectIndexWithoutNotify(this.manager.curMapIdx);
    this.draw();
  }

  private draw(): void {
    const { manager, mapTab } = this;
    manager.isCheckMapStatus();
    this.showZone(mapTab.selectIndex, false);
    const { curMapIdx, mapId, maoxianMapData } = manager;
    for (const [i, zone] of mapId.entries()) {
      mapTab.setToggleEnbale(i, i <= curMapIdx, () => MsgManager.showText(LOCKED_TEXT));
      mapTab.setSeal(i, i === curMapIdx && manager.isRedPoint(maoxianMapData.get(zone)!));
    }
    this.hasNewZone ||= this.lastOpenZone >= 0 && curMapIdx > this.lastOpenZone;
    this.lastOpenZone = curMapIdx;
  }

  /**
   * Highlights the tab of a new zone. Runs when the panel with the last reward closes, which covers the tabs until
   * then.
   */
  private highlightNewZone(): void {
    if (!this.hasNewZone) return;
    this.hasNewZone = false;
    this.mapTab.scrollToTab(this.lastOpenZone);
    const node = this.mapTab.getBtnNode(this.lastOpenZone);
    for (const seconds of TAB_SWELL_DELAY_SECONDS) this.scheduleOnce(() => node && swell(node), seconds);
  }

  private showZone(index: number, isNew: boolean): void {
    const { manager } = this;
    const zone = manager.maoxianMapData.get(manager.mapId[index]!) ?? [];
    const { listAward, roleAward, areaAward } = manager.rewardGroup;
    this.banner.zone = index;
    const goals = [...manager.getMapGroupData(zone, listAward)];
    MaoXianManger.sortByStatus(goals);
    this.list.setData(goals.map((goal) => taskOfGoal(goal, this.onClickCloseBtn)));
    if (isNew) this.list.scrollTo(0);
    this.showLargeReward(this.nodeRoleAward, manager.getMapGroupData(zone, roleAward)[0], 'specialAward');
    this.showLargeReward(this.nodeAreaAward, manager.getMapGroupData(zone, areaAward)[0], 'normalAward');
  }

  private showLargeReward(place: LargeReward, row: GoalRow | undefined, kind: 'specialAward' | 'normalAward'): void {
    place.visible = !!row;
    if (!row) return;
    place.show({ text: row.desc, awards: row[kind], ...goalProgressOf(row) });
    place.onClaim = () => {
      MsgManager.showText('Claim', textColor.ink.good);
      this.claimReward(row.id);
    };
  }

  /** Claims a reward. Large ones are shown in a panel, small ones only in a message. */
  private claimReward(id: string, asker = unboundSender): void {
    sendRequest(asker, MsgId.C2S_611, { str: id }, () => {
      const row = this.manager.getConfig(id);
      const large: GoalRewards = row ? [...row.specialAward, ...row.normalAward] : [];
      if (large.length) PopManager.showRewardPanel(large);
      for (const [tempId, count] of row?.awards ?? []) {
        // Shows no message for money, which has messages of its own.
        if (!Number(tempId)) services.addMsgLog(findItem(tempId)?.name ?? '', ` X${count}`);
      }
    });
  }
}
