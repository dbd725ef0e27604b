/*
 * Shows a ranking of companies twice: the first three on a podium, and the full ranking in a list
 * below it. Opening the dialog sends a query, and the answer comes back through the message
 * handler that `onLoad` registers, which passes it to `showRanking`. That method fills the podium
 * and the list from the same array, so a place on the podium is also an index into the list's
 * data. Both the podium and the portraits in the rows open the menu of a company's leader through
 * `openLeaderMenu`, while the view button of a row opens the details of the company.
 */
import { GameUtils } from '../../core/game-utils';
import { playersOf } from '../../dungeon/rankings/teams';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame } from '../../ui/kit/frame';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { IconButton } from '../../ui/kit/icon-button';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { EmptyState } from '../../ui/kit/panel';
import { RankBadge } from '../../ui/kit/rank-badge';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { Podium } from '../../ui/model/podium';
import { uiServices } from '../../ui/services';
import { List } from '../../ui/widgets/list';
import './icons';
import { mercenariesOf } from './mercenary';

type RankedCompany = Body<'SoldierTeamRankInfo'>;

/**
 * Number of companies taken from the start of the ranking for the podium. They appear in the list
 * as well.
 */
const PODIUM_SIZE = 3;
const { muted } = textColor.vellum;

/**
 * Takes the first player of the company as its leader. A missing company or one without players
 * opens no menu, so callers may pass the result of an index lookup or an unset `dataSource`
 * unchecked.
 */
function openLeaderMenu(company: RankedCompany | undefined, target?: Node): void {
  const leader = company && playersOf(company)[0];
  if (leader) uiServices.openPlayerMenu(leader, { target, isHof: true });
}

/** Number with an icon that says what it counts. The legend over the list explains the icons. */
const CountWithIcon = ({ icon, label }: { icon: IconName; label: Label }) => (
  <Row gap={5}>
    <Icon icon={icon} size={26} />
    {label}
  </Row>
);

/**
 * Row for one ranked company. The parts that depend on the company are fields, which `view` puts
 * in place and `updateByDataSource` fills, so a change of data needs no new layout.
 */
class YongbingRankItem extends ListRow<RankedCompany> {
  private readonly badge = new RankBadge();
  private readonly head = make(Head, { size: 72 });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtHired = make(Label, { name: 'soldierNum', look: 'caption', color: muted });
  private readonly txtFans = make(Label, { name: 'collectNum', look: 'caption', color: muted });
  private readonly txtCoins = make(Label, { name: 'friendCoin', look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 104, gap: 12, paddingLeft: 8, paddingRight: 14, paddingBottom: 4 };
  }

  /**
   * The tap handlers read `dataSource` when they run, not when the row is built, so they act on
   * the company that the row holds at that moment.
   */
  view = () => [
    this.badge,
    <Row name="head" onTap={({ node }) => openLeaderMenu(this.dataSource, node)}>
      {this.head}
    </Row>,
    <Column grow={1} gap={8} style={{ minWidth: 0 }}>
      {this.txtName}
      <Row gap={18}>
        <CountWithIcon icon="hired" label={this.txtHired} />
        <CountWithIcon icon="favourite" label={this.txtFans} />
      </Row>
    </Column>,
    <Row gap={6}>
      <Icon icon="friendshipToken" size={34} />
      {this.txtCoins}
    </Row>,
    <IconButton
      name="btn_look"
      icon="view"
      onTap={() => LayerManager.showDlgById(DialogName.HuanJingRankDetailsDlg, this.dataSource)}
    />,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { rank, name, soldierNum, collectNum, friendCoin } = this.dataSource;
    const [leader] = playersOf(this.dataSource);
    this.badge.rank = rank;
    if (leader) this.head.show(personOf(leader));
    // The name goes through `getRealName` before display, as on the podium, so that a company
    // reads the same in both places.
    this.txtName.text = GameUtils.getRealName(name);
    this.txtHired.text = `${soldierNum}`;
    this.txtFans.text = `${collectNum}`;
    this.txtCoins.text = `${friendCoin}`;
  }
}

/** Explains the icons in the rows of the list. */
const Legend = () => (
  <Row justify="space-between" style={{ height: 32, paddingHorizontal: 8 }}>
    {(
      [
        ['hired', 'Hired'],
        ['favourite', 'Add to favorites'],
        ['friendshipToken', 'Friend coins earned'],
      ] as const
    ).map(([icon, text]) => (
      <Row gap={6}>
        <Icon icon={icon} size={26} />
        <Label look="small" color={muted} text={text} />
      </Row>
    ))}
  </Row>
);

/** Dialog with this week's ranking of mercenary companies. */
export class YongbingRankDlg extends BaseDialog {
  /**
   * The handler uses `list`, which is initialised after this field. That works because the handler
   * reads it when a winner is tapped, not during construction. Place 0 is the first company of the
   * ranking.
   */
  private readonly podium = make(Podium, { onWinner: (place) => openLeaderMenu(this.list.dataList[place]) });
  private readonly list = new List({ name: 'list', gap: 10, cell: YongbingRankItem });
  /**
   * Takes the place of the list when the ranking is empty. It starts hidden so that the message
   * doesn't appear before an answer has come.
   */
  private readonly nothing = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="ranking" text="No records yet" />,
  });

  view = () => (
    <DialogFrame title="Top for This Week" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      <Column>
        {this.podium}
        <Label
          look="nameTag"
          color={textColor.ink.text}
          text="Mercenary teams"
          style={{ position: 'absolute', left: 20, top: 14 }}
        />
        <Column style={{ position: 'absolute', right: 10, top: 14 }}>
          <EdgeButton
            name="button_server"
            icon="gate"
            text="Servers"
            onTap={() => LayerManager.showDlgById(DialogName.ShowKFServerDlg, 0)}
          />
        </Column>
      </Column>
      <Legend />
      {this.list}
      {this.nothing}
      <Row justify="center" style={{ height: 30 }}>
        <Label look="small" color={muted} text="Rankings reset weekly" />
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Registered here, before an answer can be shown, because the query in `refresh` is sent
    // without a callback of its own.
    this.on.handleMessage(MsgId.S2C_1009, (ranking) => this.showRanking(ranking.list));
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_1009);
  }

  /**
   * Fills the podium and the list from one answer. The order of `companies` is kept as received,
   * since the podium takes its places from it.
   */
  private showRanking(companies: readonly RankedCompany[]): void {
    this.podium.winners = companies.slice(0, PODIUM_SIZE).map((company) => {
      const [leader] = playersOf(company);
      // A company without players leaves a gap instead of being dropped. If the second of three
      // has none, the result is first, `undefined`, third, and the third keeps index 2, which
      // `onWinner` needs to find the right company.
      if (!leader) return undefined;
      // The figure is that of the company's first mercenary. If there is none, or it has no look,
      // the basic data of the leader serves instead.
      const look = mercenariesOf(company.playerOtherInfo)[0]?.look ?? { playerMsg: leader };
      return { name: GameUtils.getRealName(leader.name), title: GameUtils.getRealName(company.name), look };
    });
    // Exactly one of the list and the message is visible: with 0 companies the message, from 1 on
    // the list.
    this.list.visible = companies.length > 0;
    this.nothing.visible = !companies.length;
    this.list.setData(companies);
  }
}
