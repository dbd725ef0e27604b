import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { timeUntilReset } from '../../../core/time/periods';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { type FubenRow, minLevelFor } from '../../../dungeon/tables';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Column, Row } from '../../../ui/kit/box';
import { RulesButton } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { Tab } from '../../../ui/widgets/tab';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { TBActivityManager } from '../../event/tb-activity-manager';
import { sortRaids } from '../raid-groups';
import { TeamFubenManager } from '../team-fuben-manager';
import { isLocked } from './entry';
import './icons';
import { PlaceStrip } from './place-strip';
import { RaidBosses } from './raid-bosses';
import { RaidRow } from './raid-row';

const ABYSS_TAB = 1;
/** Seconds for scrolling to a group or raid that was just opened. */
const SCROLL_SECONDS = 0.25;
const { muted } = textColor.vellum;

/** Page with all groups of raids. The open group shows its raids. */
export class TeamFuBenView extends BaseView {
  private readonly tab = make(Tab, { name: 'tab', look: 'inner', tabs: ['Normal', 'Abyss'], style: { width: 280 } });
  private readonly txtTime = make(TimerComp, { name: 'txtTime', look: 'caption', color: muted });
  private readonly places = make(Column, { gap: 12 });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -14, marginBottom: -12 },
    contentStyle: { padding: 14, gap: 12 },
  });
  private groupRows: readonly { card: FubenRow; raids: Column; place: Column }[] = [];
  /** State of the groups as they were last drawn. */
  private shownState = '';
  /** `mainType` of the open group. */
  private openGroup = 0;
  /**
   * Whether the open group is only a guess: the server hasn't sent yet which raids the player can enter, and he hasn't
   * chosen a group.
   */
  private isGuess = false;
  /** Id of the raid whose bosses are shown. */
  private shownRaidId = '';
  private bosses: Component = this.places;

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    this.scroller.children = [
      this.places,
      <Row name="more" skin="sunk" justify="center" style={{ height: 56 }}>
        <Label look="heavy" color={muted} text="More to come" />
      </Row>,
    ];
    addScrollMarks(this.scroller, 'page');
    return [
      <Row justify="space-between" style={{ height: 62 }}>
        {this.tab}
        <Row gap={8}>
          <Icon icon="time" size={34} />
          {this.txtTime}
          <Label look="caption" color={muted} text="to reset" />
        </Row>
        <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.onRuleBtnEvent('tuanmeeting')} />
      </Row>,
      this.scroller,
    ];
  };

  override onLoad(): void {
    this.txtTime.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.tab.bindSelectHandler(() => this.showTab());
    this.on.addEvent(EventType.TEAMFUBEN_SING_UPDATE, () => this.isGuess && this.showTab());
    drawnBy(this, () => this.draw(), {
      on: [EventType.TEAMFUBEN_SING_UPDATE, EventType.TB_OPEN_INFO_UPDATE, EventType.FUBEN_DULANG_TEQUAN],
      attributes: [NET_ATT.net_lv, NET_ATT.net_historyEquipLv],
    });
  }

  /** `wanted`: `mainType` of the group to open. */
  override refresh(wanted?: unknown): void {
    this.txtTime.startRounds(() => timeUntilReset('week'));
    this.tab.selectIndexWithoutNotify(0);
    this.showTab(Number(wanted));
  }

  /** Without `wanted`, the hardest group opens that the player can enter. */
  private showTab(wanted = 0): void {
    const open = this.groupCards.filter((card) => !isLockedByEvent(card));
    const [hardest] = open
      .filter((card) => raidsOf(card).some((row) => !isLocked(row)))
      .sort((one, other) => minLevelFor(other) - minLevelFor(one));
    const wish = open.find(({ mainType }) => mainType === wanted);
    const first = wish ?? hardest ?? open[0];
    this.openGroup = first?.mainType ?? 0;
    this.isGuess = !wish && !TeamFubenManager.getInstance().teamFubenStatus.length;
    this.shownRaidId = '';
    TBActivityManager.getInstance().requestStatus();
    this.draw();
    const place = this.groupRows.find(({ card }) => card === first)?.place;
    if (place) this.scroller.reveal(place);
  }

  private toggleGroup(card: FubenRow): void {
    if (isLockedByEvent(card)) MsgManager.showText('Dungeon Locked');
    this.openGroup = isLockedByEvent(card) || this.openGroup === card.mainType ? 0 : card.mainType!;
    this.isGuess = false;
    this.shownRaidId = '';
    this.draw();
    const place = this.groupRows.find(({ raids }) => raids.visible)?.place;
    if (place) this.scroller.reveal(place, SCROLL_SECONDS);
  }

  private toggleBosses(raid: string): void {
    this.shownRaidId = this.shownRaidId === raid ? '' : raid;
    this.draw();
    if (this.shownRaidId) this.scroller.reveal(this.bosses, SCROLL_SECONDS);
  }

  private draw(): void {
    this.drawGroups();
    for (const { card, raids } of this.groupRows) {
      raids.visible = this.openGroup === card.mainType && !isLockedByEvent(card);
      raids.replaceChildren(raids.visible && raidsOf(card).map((row) => this.makeRaid(row)));
    }
  }

  private get groupCards(): readonly FubenRow[] {
    const { typeTeam, syTypeTeam } = TeamFubenManager.getInstance();
    return this.tab.selectIndex === ABYSS_TAB ? syTypeTeam : typeTeam;
  }

  /** Draws the groups. Their pictures are rendered again only if a lock has changed. */
  private drawGroups(): void {
    const { groupCards: cards } = this;
    const waits = (card: FubenRow) => (eventLockOf(card)?.openEndTime ?? 0) > SvrTimeUtils.svrCurTime;
    const shown = JSON.stringify(cards.map((card) => [card.id, eventLockOf(card), waits(card)]));
    if (shown === this.shownState) return;
    this.shownState = shown;
    this.groupRows = cards.map((card) => {
      const raids = make(Column, { gap: 10 });
      const strip = <PlaceStrip row={card} info={eventLockOf(card)} onTap={() => this.toggleGroup(card)} />;
      return { card, raids, place: make(Column, { gap: 10, children: [strip, raids] }) };
    });
    this.places.replaceChildren(this.groupRows.map(({ place }) => place));
  }

  private makeRaid(row: FubenRow) {
    const isOpen = this.shownRaidId === row.id;
    if (isOpen) this.bosses = <RaidBosses row={row} />;
    return [<RaidRow row={row} isOpen={isOpen} onLook={() => this.toggleBosses(row.id)} />, isOpen && this.bosses];
  }
}

/** State of a group of raids that an event locks; `undefined`: no event does. */
const eventLockOf = ({ mainType, isTuanBenSy }: FubenRow) =>
  TBActivityManager.getInstance().getTBOpenInfoById(mainType!, isTuanBenSy);
const isLockedByEvent = (card: FubenRow): boolean => eventLockOf(card)?.openState === false;

function raidsOf({ mainType, isTuanBenSy }: FubenRow): readonly FubenRow[] {
  const { teamGroup, syTeamGroup } = TeamFubenManager.getInstance();
  return sortRaids((isTuanBenSy ? syTeamGroup : teamGroup).get(mainType!) ?? []);
}
