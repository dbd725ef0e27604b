/*
 * Lets members pay into the guild's funds and shows the funds, the donations left today, a ranking
 * and a record list. Cards, table rows and remaining counts share one index, the position in
 * donationTypes. Opening draws at once from what is known, then the answers of the server fill in
 * the rest, each redrawing its own part. A donation goes from the card's button to the server,
 * then into the manager's counters, and last into an animation that holds back redrawing until it
 * lands.
 */
import { GongXianType } from '../../../core/constants/codes';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { LanguageConst } from '../../../core/texts/language-const';
import { touches } from '../../../engine/game';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { offerCurrencyIfShort } from '../../../ui/currencies/sources';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { EmptyState, Panel } from '../../../ui/kit/panel';
import { pourIcons } from '../../../ui/kit/pour';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { DataItemComponent, DataItemLayout } from '../../../ui/widgets/data-item-layout';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { GuildManager } from '../guild-manager';
import { donationTable, guildLevelTable } from '../tables';
import { DonationCard } from './donation-card';
import { donationText, donationTypeIndex, donationTypes, sortByTotal } from './donations';

type Donation = Answers[258]['list'][number];
/**
 * Must match the position of "Donation Records" among the tabs.
 */
const RECORDS_TAB = 1;
/**
 * Index of the gold entry in donationTypes; it must move along if that list is reordered.
 */
const GOLD_DONATION = 0;
/** Vertical position in pixels of the icon on a card. */
const ICON_Y = 100;

interface Donor extends Ranked {
  isOwn: boolean;
}

class DonationLine extends DataItemComponent<Donation> {
  private readonly txtWhat = make(RichText, { maxWidth: 610 });

  constructor(node?: Node) {
    super(node);
    this.style = { paddingHorizontal: 12, paddingVertical: 4 };
    this.append(this.txtWhat);
  }

  override setData(donation: Donation): void {
    this.txtWhat.text = donationText(donation);
  }
}

/** Dialog in which members donate to their guild, with a ranking and the latest donations. */
export class GuildJuanXianUI extends BaseDialog {
  /** Donations that are left today, by type; empty until the server has sent them. */
  private donationsLeft: number[] = [];
  /**
   * Kept sorted as the server's answer gave it, so the rows can be built again when the member
   * list arrives later.
   */
  private donors: Answers[259]['list'] = [];
  /** Whether a donation still flies into the funds: the numbers change when it lands. */
  private isPouring = false;
  private readonly txtLevel = make(Label, { look: 'heading' });
  private readonly bar = make(ProgressBar, { name: 'bar', kind: 'energy', text: '' });
  /**
   * The cards exist before any data does. Each tap handler remembers its index, by which it finds
   * the currency, the price and the card again.
   */
  private readonly cards = donationTypes.map(({ name }, way) => {
    const card = make(DonationCard, {});
    Object.assign(card.button, { name, onTap: () => this.donate(way) });
    return card;
  });
  private readonly lists = make(Tab, { look: 'inner', tabs: ['Donation Rank', 'Donation Records'] });
  private readonly listRank = new List<RankRow<Donor>, Donor>({
    name: 'listRank',
    gap: 10,
    makeRow: () => make(RankRow<Donor>, { unit: 'guildContribution' }),
    renderCallback: (row, _index, donor) => {
      // Sets the mark in both directions, so a row that showed the player before loses it when it
      // gets another donor.
      row.own = !!donor?.isOwn;
    },
  });
  /** List of the latest donations. */
  private readonly listjuanxian = new DataItemLayout<Donation>({ name: 'listjuanxian', cell: DonationLine });
  private readonly emptyState = make(Column, {
    grow: 1,
    children: <EmptyState icon="donate" text="No donations yet. Be the first!" />,
  });

  view = () => (
    <DialogFrame title="Donate" pageStyle={{ gap: 16 }} onClose={this.onClickCloseBtn}>
      <Panel style={{ gap: 8 }}>
        <Row gap={8}>
          <Icon icon="guild" size={38} />
          <Row grow={1}>{this.txtLevel}</Row>
          <Label look="caption" color={textColor.vellum.muted} text="Guild Funds" />
          <Icon icon="guildFunds" size={34} />
        </Row>
        {this.bar}
      </Panel>
      <Row gap={12}>{this.cards}</Row>
      {this.lists}
      {[this.listRank, this.listjuanxian, this.emptyState]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.lists.bindSelectHandler(() => this.showLists());
    drawnBy(this, () => this.draw(), { on: [EventType.FAMILY_INFO], money: true });
    // News about the guild may mean that someone has donated, so the ranking, the records and the
    // counts are fetched again.
    this.on.addEvent(EventType.FAMILY_INFO, () => this.requestLists());
    // The ranking takes faces and titles from the manager's members, which may come after the
    // donors. Whichever arrives second completes the rows.
    this.on.addEvent(MsgId.S2C_240, () => this.showDonors());
  }

  override refresh(): void {
    for (const [way, card] of this.cards.entries()) {
      // A donation type without a table row is skipped here and in draw, so its card stays
      // unfilled instead of failing.
      const row = donationTable.all()[way];
      if (row) card.show(donationTypes[way]!, row);
    }
    // Selecting this way doesn't call the handler, hence the explicit showLists below.
    this.lists.selectIndexWithoutNotify(0);
    this.draw();
    this.showLists();
    this.requestLists();
    this.requestMembers();
  }

  override preClose(): void {
    // Fetches the members once more on leaving, since donations made here may have changed their
    // contributions.
    this.requestMembers();
  }

  private requestMembers(): void {
    // The dialog also closes when the player leaves the guild. By then there is no guild id to ask
    // for.
    if (!GlobalData.playerData.hasGuild) return;
    NetClient.sendMsg(MsgId.C2S_240, {
      strValue: GlobalData.playerData.getNetString(NET_ATT.net_guild_id),
      intValue: GongXianType.GONGXIAN_ZHOU,
    });
  }

  /**
   * Sends two independent queries whose answers may come in either order; each handler touches
   * only its own list and then updates what is visible.
   */
  private requestLists(): void {
    queryServer(this, MsgId.C2S_258, {}, ({ count, list }) => {
      // Types missing from the answer keep their earlier count. An entry with 0 left stores 0 and
      // switches the red dot of its type off.
      for (const { it1, it2 } of count) {
        const way = donationTypeIndex(it1);
        this.donationsLeft[way] = it2;
        EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: donationTypes[way]!.dot, isShow: it2 > 0 });
      }
      // Turns the list round on a copy, so the entry that the server put last stands on top.
      this.listjuanxian.bindDatas(list.toReversed());
      this.draw();
      this.showLists();
    });
    queryServer(this, MsgId.C2S_259, {}, ({ list }) => {
      this.donors = sortByTotal(list);
      this.showDonors();
    });
  }

  private draw(): void {
    // Guild news or a change of money during the flight is skipped here without loss: landing
    // draws again from the current values.
    if (this.isPouring) return;
    const { lv = 1, money = 0 } = GuildManager.getGuildInfo();
    // The cost in a level's row is the price of leaving that level. A missing row or a cost of 0
    // both count as the highest level.
    const next = guildLevelTable.get(lv)?.cost ?? 0;
    this.txtLevel.text = next ? `To Lv ${lv + 1}` : 'Max Lv Reached';
    this.bar.text = next ? `${MyUtils.formatNum2(money)} / ${MyUtils.formatNum2(next)}` : MyUtils.formatNum2(money);
    // With 800 in funds and a cost of 900 the bar runs to about 0.89. At the highest level it is
    // full, which also avoids dividing by zero.
    this.bar.runTo(next ? money / next : 1);
    for (const [way, card] of this.cards.entries()) {
      // Until the server has sent a count, the full daily number of the row is shown. A count of 0
      // is kept as 0, since only a missing one is replaced.
      const row = donationTable.all()[way];
      const { code } = donationTypes[way]!;
      if (row)
        card.showRemaining(
          this.donationsLeft[way] ?? row.everyCount,
          donationTypes[way]!,
          row,
          GameUtils.getOwnerMoney(`${code}`),
        );
    }
  }

  private showLists(): void {
    const isLog = this.lists.selectIndex === RECORDS_TAB;
    // Asks the list of the chosen tab for its size, so this has to run after new data has been
    // set. The empty state takes the place of that list alone.
    const count = (isLog ? this.listjuanxian : this.listRank).numItems;
    this.listRank.visible = !isLog && count > 0;
    this.listjuanxian.visible = isLog && count > 0;
    this.emptyState.visible = !count;
  }

  private showDonors(): void {
    const { origanlName } = GlobalData.playerData;
    const { members } = GuildManager.getInstance();
    const rows = this.donors.map(({ strValue, strValue2 }, i): Donor => {
      // Donors are matched by their full name as the server sends it. Someone who isn't among the
      // members, or whose list hasn't arrived, still gets a row with the shortened name and
      // neutral values.
      const member = members.find(({ name }) => name === strValue);
      const unknown = { name: GameUtils.getRealName(strValue), level: 0, vocation: 0, head: '' };
      return {
        ...(member ? personOf(member) : unknown),
        rank: i + 1,
        power: Number(strValue2),
        isOwn: strValue === origanlName,
        note: LanguageConst.familyTitle[member?.rank ?? 0] ?? '',
      };
    });
    this.listRank.setData(rows);
    this.showLists();
  }

  private donate(way: number): void {
    const { code } = donationTypes[way]!;
    const { button } = this.cards[way]!;
    // Runs only after the server has accepted. The counters are raised locally by one, so others
    // that read the guild's record needn't wait for the next full one.
    const thank = () => {
      // Each tap donates. Taps right after the answer are ignored: they were aimed at the first donation.
      touches.ignoreTapsOn(button.node);
      const { weekJXNum = 0, moneyJXNum = 0 } = GuildManager.getGuildInfo();
      GuildManager.reSetGuildInfoByKey('weekJXNum', weekJXNum + 1);
      if (way === GOLD_DONATION) GuildManager.reSetGuildInfoByKey('moneyJXNum', moneyJXNum + 1);
      this.animateDonation(way);
    };
    // The last function runs on a refusal and offers more of the currency if the player owns less
    // than the price. Nothing is counted or animated then.
    sendRequest(button, MsgId.C2S_239, { it: code }, thank, () =>
      offerCurrencyIfShort(code, donationTable.all()[way]?.count ?? 0),
    );
  }

  /** Lets the donated money fly into the guild's funds. */
  private animateDonation(way: number): void {
    const { node } = this.cards[way]!;
    const { bar } = this;
    // Set before the icons start, so that no redraw in between shows the new funds ahead of their
    // arrival.
    this.isPouring = true;
    const land = () => {
      this.isPouring = false;
      // The dialog may have been closed while the icons were flying, and then there is nothing
      // left to draw.
      if (this.isValid) this.draw();
    };
    // Starts at the middle of the card, at the height of its icon, and aims at the end of the
    // filled part of the bar: at half full and 600 wide, that is x 300.
    const from = { node, x: node.width / 2, y: ICON_Y };
    pourIcons(
      donationTypes[way]!.icon,
      from,
      { node: bar.node, x: bar.node.width * bar.part, y: bar.node.height / 2 },
      land,
    );
  }
}
