import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { swell } from '../../ui/kit/gestures';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { findItem } from '../../ui/rewards/find-item';
import { TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { zoneTable } from '../../world/maps/map-tables';
import type { Awards, GoalRow } from './goal-table';
import { progressOf, taskOf } from './goals';
import { LargeReward } from './large-reward';
import { MaoXianManger } from './mao-xian-manger';
import { ZoneView } from './zone-view';

const LOCKED = 'Unlocks after claiming all previous zone rewards';
const BANNER = 240;
/** Seconds until the tab of a new zone swells, and swells again. */
const BEATS = [0.2, 0.6];

/** What there is to do and to have in each zone of the world. The next one opens when everything is claimed. */
export class MaoXianDlg extends BaseDialog {
  private readonly manager = MaoXianManger.getInstance();
  private readonly mapTab = make(Tab, {
    name: 'mapTab',
    tabs: this.manager.mapId.map((zone) => ({
      text: zoneTable.get(`m${zone}`)?.name ?? '',
      icon: MaoXianManger.buluoMapId.includes(zone) ? 'horn' : 'adventure',
    })),
  });
  private readonly banner = make(ZoneView, { style: { height: BANNER } });
  private readonly nodeRoleAward = make(LargeReward, { name: 'nodeRoleAward' });
  private readonly nodeAreaAward = make(LargeReward, { name: 'nodeAreaAward' });
  private readonly list = new List({
    name: 'goals',
    makeRow: () =>
      make(TaskRow, { compact: true, marksItems: true, onClaim: ({ id }, button) => this.claim(id, button) }),
  });
  /** How many zones were open when they were last drawn. */
  private open = -1;
  /** Another one has opened, and he hasn't seen it yet. */
  private isNews = false;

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
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => name === DialogName.ShowReward && this.lightUp());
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
      mapTab.setToggleEnbale(i, i <= curMapIdx, () => MsgManager.showText(LOCKED));
      mapTab.setSeal(i, i === curMapIdx && manager.isRedPoint(maoxianMapData.get(zone)!));
    }
    this.isNews ||= this.open >= 0 && curMapIdx > this.open;
    this.open = curMapIdx;
  }

  /** The last reward of a zone lies over the tabs until he has seen it: then the next zone opens before his eyes. */
  private lightUp(): void {
    if (!this.isNews) return;
    this.isNews = false;
    this.mapTab.reveal(this.open);
    const node = this.mapTab.getBtnNode(this.open);
    for (const seconds of BEATS) this.scheduleOnce(() => node && swell(node), seconds);
  }

  private showZone(index: number, isNew: boolean): void {
    const { manager } = this;
    const zone = manager.maoxianMapData.get(manager.mapId[index]!) ?? [];
    const { listAward, roleAward, areaAward } = manager.rewardGroup;
    this.banner.zone = index;
    const goals = [...manager.getMapGroupData(zone, listAward)];
    MaoXianManger.sortByStatus(goals);
    this.list.setData(goals.map((goal) => taskOf(goal, this.onClickCloseBtn)));
    if (isNew) this.list.scrollTo(0);
    this.showLarge(this.nodeRoleAward, manager.getMapGroupData(zone, roleAward)[0], 'specialAward');
    this.showLarge(this.nodeAreaAward, manager.getMapGroupData(zone, areaAward)[0], 'normalAward');
  }

  private showLarge(place: LargeReward, row: GoalRow | undefined, kind: 'specialAward' | 'normalAward'): void {
    place.visible = !!row;
    if (!row) return;
    place.show({ text: row.desc, awards: row[kind], ...progressOf(row) });
    place.onClaim = () => {
      MsgManager.showText('Claim', textColor.ink.good);
      this.claim(row.id);
    };
  }

  /** Large rewards are shown, small ones only told. */
  private claim(id: string, asker = anybody): void {
    ask(asker, MsgId.C2S_611, { str: id }, () => {
      const row = this.manager.getConfig(id);
      const large: Awards = row ? [...row.specialAward, ...row.normalAward] : [];
      if (large.length) PopManager.showRewardPanel(large);
      for (const [tempId, count] of row?.awards ?? []) {
        // Money is told by whoever counts it.
        if (!Number(tempId)) services.addMsgLog(findItem(tempId)?.name ?? '', ` X${count}`);
      }
    });
  }
}
