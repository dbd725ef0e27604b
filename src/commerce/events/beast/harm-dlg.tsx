/*
 * Shows the ranking by damage as a list, or an empty stage with the sleeping beast if the ranking
 * has no players. The ranking is kept in the tab's state, not here: refresh requests it and draws
 * what is already known, and a change of the event draws it again. Each player of the message is
 * first turned into a row's data, including the rewards for the rank, so that the rows don't have
 * to look anything up.
 */
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { uiServices } from '../../../ui/services';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import type { Feast } from '../feast';
import { managerOf } from '../managers';
import type { HuntPlaceRow } from '../tables';
import { BeastStage } from './beast-stage';
import type { BeastState } from './beast-state';
import type { BeastTab } from './tab';

type Hunter = Body<'ArenaRankInfo'>['arenaRankPlayer'][number];
/**
 * Keeps the player's entry from the server next to the data for display, because the player menu
 * needs the original fields.
 */
interface RankedHunter extends Ranked {
  hunter: Hunter;
  /** Rewards for the player's rank. */
  rewards: HuntPlaceRow['rewards'];
}

/** Narrow, as the row has much other content. */
const BUTTON_STYLE = { width: 56 } as const;

/** Row of a player who has hit the beast. The chest shows the rewards for the player's rank. */
class HunterRow extends RankRow<RankedHunter> {
  private readonly box = make(IconButton, {
    name: 'spBox',
    style: BUTTON_STYLE,
    icon: 'chestClosed',
    onTap: ({ node: target }) => {
      // Read at the tap and not when the button is made, so the rewards belong to the player whom
      // the row shows at that moment.
      const items = this.dataSource?.rewards ?? [];
      TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items }, target });
    },
  });
  private readonly info = make(IconButton, {
    name: 'button_info',
    style: BUTTON_STYLE,
    icon: 'info',
    onTap: ({ node: target }) => {
      const { hunter } = this.dataSource!;
      // The details of a player can be missing, in which case the menu opens with these defaults.
      const { race = 0, serverId = '' } = hunter.playerInfo?.playerMsg ?? {};
      uiServices.openPlayerMenu({ ...hunter, race, serverId, touxiangId: hunter.curTouxinag }, { target });
    },
  });

  /**
   * Keeps what the basic row shows at its end and puts the two buttons after it.
   */
  protected override makeEnd() {
    return (
      <Row gap={10}>
        {super.makeEnd()}
        {[this.box, this.info]}
      </Row>
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    const id = this.dataSource?.hunter.id;
    // Both values are set at every update, not just for the player's own row, so that a row which
    // gets another player's data keeps nothing from the previous one. The own row has no button
    // for the player menu.
    this.own = id === GlobalData.selfId;
    this.info.visible = !this.own;
  }
}

/** Dialog with the damage that each player has dealt to the beast, in the current or the last hunt. */
export class HarmDlg extends BaseDialog {
  private readonly list = new List<HunterRow, RankedHunter>({
    name: 'harmlist',
    gap: 12,
    makeRow: () => make(HunterRow, {}),
  });
  /** Shown as long as nobody has hit the beast. */
  private readonly stage = make(BeastStage, { grow: 1 });
  private readonly nothing = make(Column, {
    grow: 1,
    gap: 22,
    visible: false,
    children: [
      this.stage,
      <Label look="heading" align="center" text="Nobody has hit the New Year Beast yet." />,
      <Label color={textColor.vellum.muted} align="center" text="The top three places are still free." />,
    ],
  });
  private readonly lbMyRank = make(Label, { name: 'lbMyRank', look: 'heading' });

  constructor(
    private readonly feast: Feast,
    private readonly tab: BeastTab,
  ) {
    super();
  }

  view = () => (
    <DialogFrame title="DMG Stats" onClose={this.onClickCloseBtn}>
      {[this.list, this.nothing]}
      <Foot>
        <Row grow={1} gap={12} justify="center" style={{ height: 52 }}>
          <Label color={textColor.vellum.muted} text="My Rank:" />
          {this.lbMyRank}
        </Row>
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // The stage is set up just once, since it doesn't depend on the ranking. The empty list makes
    // all three places read "Vacant".
    this.stage.showMood('asleep');
    this.stage.showBest([]);
    drawnBy(this, () => this.draw(), { on: ['FEAST_CHANGE'] });
  }

  override refresh(): void {
    // The answer comes later, so the draw below shows the ranking from the last answer until then.
    queryServer(this, this.tab.ranking);
    this.draw();
  }

  private draw(): void {
    const { ranking } = managerOf(this.feast).stateOf<BeastState>(this.tab);
    // Before the first answer there is no ranking. The defaults then lead to the empty stage and a
    // dash as the rank.
    const { myRank = 0, arenaRankPlayer: hunters = [] } = ranking ?? {};
    this.list.setData(hunters.map((hunter) => this.rankedHunterOf(hunter)));
    this.list.visible = hunters.length > 0;
    this.nothing.visible = !hunters.length;
    // A rank of 0 means that the player has no place, and is shown as a dash.
    this.lbMyRank.text = myRank > 0 ? `${myRank}` : '–';
  }

  private rankedHunterOf(hunter: Hunter): RankedHunter {
    const { rank, fight: power, score, curTouxinag: touxiangId } = hunter;
    // Each row of the table covers a range of ranks that includes both ends: a range from 4 to 10
    // applies to rank 4 as well as to rank 10. A rank outside all ranges gets an empty list, so
    // the chest has nothing to show.
    const rows = table<HuntPlaceRow>(this.tab.places).all();
    return {
      ...personOf({ ...hunter, touxiangId, race: 0 }),
      hunter,
      rank,
      power,
      note: `DMG: ${MyUtils.formatNum(score)}`,
      rewards: rows.find(({ rank: [from, to] }) => rank >= from && rank <= to)?.rewards ?? [],
    };
  }
}
