import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { restOf } from '../../../core/time/periods';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { type FubenRow, levelFor } from '../../../dungeon/tables';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { BaseView } from '../../../ui/dialogs/base-view';
import { Column, Row } from '../../../ui/kit/box';
import { RulesButton } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { dressScroller } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { Tab } from '../../../ui/widgets/tab';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { TBActivityManager } from '../../event/tb-activity-manager';
import { inOrder } from '../raid-groups';
import { TeamFubenManager } from '../team-fuben-manager';
import { isLocked } from './entry';
import './icons';
import { PlaceStrip } from './place-strip';
import { RaidBosses } from './raid-bosses';
import { RaidRow } from './raid-row';

const ABYSS = 1;
/** Seconds in which what has opened comes into sight. */
const GLIDE = 0.25;
const { muted } = textColor.vellum;

/** All places with raids; the open one shows what can be done there. */
export class TeamFuBenView extends BaseView {
  private readonly tab = make(Tab, { name: 'tab', look: 'inner', tabs: ['Normal', 'Abyss'], style: { width: 280 } });
  private readonly txtTime = make(TimerComp, { name: 'txtTime', look: 'caption', color: muted });
  private readonly places = make(Column, { gap: 12 });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -14, marginBottom: -12 },
    contentStyle: { padding: 14, gap: 12 },
  });
  private shelves: readonly { card: FubenRow; raids: Column; place: Column }[] = [];
  /** What the places show. */
  private shown = '';
  /** The number of the place that is open, and the raid whose bosses are shown. */
  private open = 0;
  /** Nobody has told yet which raids he can enter, and he hasn't chosen one. */
  private isGuess = false;
  private looked = '';
  private bosses: Component = this.places;

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    this.scroller.children = [
      this.places,
      <Row name="more" skin="sunk" justify="center" style={{ height: 56 }}>
        <Label look="heavy" color={muted} text="More to come" />
      </Row>,
    ];
    dressScroller(this.scroller, 'page');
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

  /** Whoever is sent to one place brings its number. */
  override refresh(wanted?: unknown): void {
    this.txtTime.startRounds(() => restOf('week'));
    this.tab.selectIndexWithoutNotify(0);
    this.showTab(Number(wanted));
  }

  /** Without a wish the hardest place is open that he can enter. */
  private showTab(wanted = 0): void {
    const open = this.cards.filter((card) => !isShut(card));
    const [hardest] = open
      .filter((card) => raidsOf(card).some((row) => !isLocked(row)))
      .sort((one, other) => levelFor(other) - levelFor(one));
    const wish = open.find(({ mainType }) => mainType === wanted);
    const first = wish ?? hardest ?? open[0];
    this.open = first?.mainType ?? 0;
    this.isGuess = !wish && !TeamFubenManager.getInstance().teamFubenStatus.length;
    this.looked = '';
    TBActivityManager.getInstance().ask();
    this.draw();
    const place = this.shelves.find(({ card }) => card === first)?.place;
    if (place) this.scroller.reveal(place);
  }

  private unfold(card: FubenRow): void {
    if (isShut(card)) MsgManager.showText('Dungeon Locked');
    this.open = isShut(card) || this.open === card.mainType ? 0 : card.mainType!;
    this.isGuess = false;
    this.looked = '';
    this.draw();
    const place = this.shelves.find(({ raids }) => raids.visible)?.place;
    if (place) this.scroller.reveal(place, GLIDE);
  }

  private look(raid: string): void {
    this.looked = this.looked === raid ? '' : raid;
    this.draw();
    if (this.looked) this.scroller.reveal(this.bosses, GLIDE);
  }

  private draw(): void {
    this.showPlaces();
    for (const { card, raids } of this.shelves) {
      raids.visible = this.open === card.mainType && !isShut(card);
      raids.refill(raids.visible && raidsOf(card).map((row) => this.makeRaid(row)));
    }
  }

  private get cards(): readonly FubenRow[] {
    const { typeTeam, syTypeTeam } = TeamFubenManager.getInstance();
    return this.tab.selectIndex === ABYSS ? syTypeTeam : typeTeam;
  }

  /** Their pictures are painted anew only when something else is shut. */
  private showPlaces(): void {
    const { cards } = this;
    const waits = (card: FubenRow) => (lockOf(card)?.openEndTime ?? 0) > SvrTimeUtils.svrCurTime;
    const shown = JSON.stringify(cards.map((card) => [card.id, lockOf(card), waits(card)]));
    if (shown === this.shown) return;
    this.shown = shown;
    this.shelves = cards.map((card) => {
      const raids = make(Column, { gap: 10 });
      const strip = <PlaceStrip row={card} info={lockOf(card)} onTap={() => this.unfold(card)} />;
      return { card, raids, place: make(Column, { gap: 10, children: [strip, raids] }) };
    });
    this.places.refill(this.shelves.map(({ place }) => place));
  }

  private makeRaid(row: FubenRow) {
    const isOpen = this.looked === row.id;
    if (isOpen) this.bosses = <RaidBosses row={row} />;
    return [<RaidRow row={row} isOpen={isOpen} onLook={() => this.look(row.id)} />, isOpen && this.bosses];
  }
}

/** What an event has to do with a place. */
const lockOf = ({ mainType, isTuanBenSy }: FubenRow) =>
  TBActivityManager.getInstance().getTBOpenInfoById(mainType!, isTuanBenSy);
const isShut = (card: FubenRow): boolean => lockOf(card)?.openState === false;

function raidsOf({ mainType, isTuanBenSy }: FubenRow): readonly FubenRow[] {
  const { teamGroup, syTeamGroup } = TeamFubenManager.getInstance();
  return inOrder((isTuanBenSy ? syTeamGroup : teamGroup).get(mainType!) ?? []);
}
