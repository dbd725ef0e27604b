import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { DateUtils } from '../../../core/time/date-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import type { FubenRow } from '../../../dungeon/tables';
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
import { TeamFubenManager } from '../team-fuben-manager';
import './icons';
import { PlaceStrip } from './place-strip';
import { RaidBosses } from './raid-bosses';
import { RaidRow } from './raid-row';

const ABYSS = 1;
const { muted } = textColor.vellum;

/** All places with raids; the open one shows what can be done there. */
export class TeamFuBenView extends BaseView {
  private readonly tab = make(Tab, { name: 'tab', look: 'inner', tabs: ['Normal', 'Abyss'], style: { width: 280 } });
  private readonly txtTime = make(TimerComp, { name: 'txtTime', look: 'caption', color: muted });
  private readonly places = make(Column, { gap: 12 });
  /** The number of the place that is open, and the raid whose bosses are shown. */
  private open = 0;
  private looked = '';

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    const scroller = make(ScrollView, {
      style: { flexGrow: 1, flexBasis: 0, margin: -14, marginBottom: -12 },
      contentStyle: { padding: 14, gap: 12 },
      children: [
        this.places,
        <Row name="more" skin="sunk" justify="center" style={{ height: 56 }}>
          <Label look="heavy" color={muted} text="More to come" />
        </Row>,
      ],
    });
    dressScroller(scroller, 'page');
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
      scroller,
    ];
  };

  override onLoad(): void {
    this.txtTime.init('{0}', '00:00:00', TimeDisplay.Display_2);
    this.tab.bindSelectHandler(() => this.showTab());
    drawnBy(this, () => this.draw(), {
      on: [EventType.TEAMFUBEN_SING_UPDATE, EventType.TB_OPEN_INFO_UPDATE, EventType.FUBEN_DULANG_TEQUAN],
      attributes: [NET_ATT.net_lv, NET_ATT.net_historyEquipLv],
    });
  }

  override refresh(): void {
    this.txtTime.startTimer(DateUtils.getTimeToThisSunday24());
    this.tab.selectIndexWithoutNotify(0);
    this.showTab();
  }

  private showTab(): void {
    this.open = 0;
    this.looked = '';
    TBActivityManager.getInstance().getMsgInfo();
    this.draw();
  }

  private unfold(place: number, isShut: boolean): void {
    if (isShut) MsgManager.showText('Dungeon Locked');
    this.open = isShut || this.open === place ? 0 : place;
    this.looked = '';
    this.draw();
  }

  private look(raid: string): void {
    this.looked = this.looked === raid ? '' : raid;
    this.draw();
  }

  private draw(): void {
    const { typeTeam, syTypeTeam } = TeamFubenManager.getInstance();
    const cards = this.tab.selectIndex === ABYSS ? syTypeTeam : typeTeam;
    this.places.refill(cards.map((card) => this.makePlace(card)));
  }

  private makePlace(card: FubenRow) {
    const place = card.mainType!;
    const info = TBActivityManager.getInstance().getTBOpenInfoById(place, card.isTuanBenSy);
    const isShut = info?.openState === false;
    const isOpen = this.open === place && !isShut;
    return (
      <Column gap={10}>
        <PlaceStrip row={card} info={info} onTap={() => this.unfold(place, isShut)} />
        {isOpen && this.raidsOf(card).map((row) => this.makeRaid(row))}
      </Column>
    );
  }

  private makeRaid(row: FubenRow) {
    const isOpen = this.looked === row.id;
    return [<RaidRow row={row} isOpen={isOpen} onLook={() => this.look(row.id)} />, isOpen && <RaidBosses row={row} />];
  }

  private raidsOf({ mainType, isTuanBenSy }: FubenRow): readonly FubenRow[] {
    const { teamGroup, syTeamGroup } = TeamFubenManager.getInstance();
    const raids = (isTuanBenSy ? syTeamGroup : teamGroup).get(mainType!) ?? [];
    return raids.toSorted((a, b) => (a.sortIndex ?? 0) - (b.sortIndex ?? 0));
  }
}
