/*
 * Lets the player browse the companies on offer for one raid and open one of them to hire it.
 * `refresh` resets the dialog for a raid and asks the server, and the answer reaches `showMarket`,
 * which takes over the power range and the companies. Later messages about a favourite or a hired
 * company change the stored `companies`, and each such change goes through `showCompanies`, which
 * sorts and redraws. The number of hires left is not kept here but in `YongbingManager`, where the
 * refresh button checks it and a hire lowers it.
 */
import { EventType } from '../../core/events/event-type';
import { PlaceScene } from '../../dungeon/places/place-scene';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { animateRemovedRows } from '../../ui/widgets/animate-removed-rows';
import { CdButton } from '../../ui/widgets/cd-button';
import { List } from '../../ui/widgets/list';
import './icons';
import { TeamCounts } from './counts';
import { powerRangeText } from './power-range-text';
import type { PowerRange } from './rules';
import { yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';
import { type Company, YongbingRecruitItem } from './yongbing-recruit-item';

/** Cooldown of the refresh button, in seconds. */
const REFRESH_SECONDS = 5;

/** Sorts companies: favourites first, then by power. */
const sortCompanies = (companies: readonly Company[]): Company[] =>
  companies.toSorted((a, b) => b.isCollect - a.isCollect || b.zhanli - a.zhanli);

/** Dialog with the mercenary companies that can be hired for a raid. */
export class YongbingRecruitDlg extends BaseDialog<string> {
  /**
   * Raid of the last `refresh`. Requests, prices, the filter and the dialog of a company read it
   * later, so it has to be set before they run.
   */
  private mapId = '';
  /**
   * Lowest and highest power, sent with each request. It is `[0, 0]` until an answer brings the
   * range that the server used.
   */
  private powerRange: PowerRange = [0, 0];
  /**
   * Companies in the order received, before sorting. Changes make a new array from this one, and
   * `showCompanies` stores it.
   */
  private companies: readonly Company[] = [];
  private readonly frame = make(DialogFrame, {
    onClose: this.onClickCloseBtn,
    onRules: () => this.onRuleBtnEvent('yongbing'),
    pageStyle: { gap: 14 },
  });
  private readonly scene = new PlaceScene();
  private readonly btnFilter = make(Button, {
    name: 'btn_filter',
    size: 'small',
    style: { width: 260, paddingHorizontal: 8 },
    onTap: () => this.openFilter(),
  });
  private readonly btnRefresh = make(CdButton, {
    name: 'btn_refresh',
    text: 'Refresh',
    grow: 1,
    cdTime: REFRESH_SECONDS,
    onClickCallback: () => this.refreshCompanies(),
  });
  private readonly list = new List<YongbingRecruitItem, Company>({
    name: 'playerList',
    gap: 10,
    makeRow: () => make(YongbingRecruitItem, { onRecruit: (company) => this.openCompany(company) }),
    // Takes the currency from each pair in `requireGold` and leaves out the rest, because the
    // price comes from the company. Two pairs therefore show the same price in two currencies, and
    // a raid that isn't in the table shows none.
    renderCallback: (row) => row.showPrice(yongbingTable.get(this.mapId)?.requireGold.map(([money]) => money) ?? []),
  });
  private readonly notips = make(Column, {
    name: 'notips',
    grow: 1,
    children: <EmptyState icon="noHires" text="No suitable teams available..." />,
  });

  view = () => {
    this.frame.children = [
      <Box style={{ height: 300 }}>{this.scene}</Box>,
      <Row justify="space-between" style={{ height: 60, paddingHorizontal: 4 }}>
        <Row gap={10}>
          <Icon icon="power" size={36} />
          <Label color={textColor.vellum.muted} text="Combat Power" />
        </Row>
        {this.btnFilter}
      </Row>,
      this.list,
      this.notips,
      <Foot line={<TeamCounts hiresLabel="Week attempt:" hiresUnit="left" />}>{this.btnRefresh}</Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1010, (market) => this.showMarket(market));
    this.on.handleMessage(MsgId.S2C_1011, (wish) => this.setFavourite(wish.strValue, wish.intValue));
    this.on.handleMessage(MsgId.S2C_1012, ({ str }) => this.removeHired(str));
    // Asks again after a reconnect. The raid and the power range are kept, so the request matches
    // what the player was looking at.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestCompanies(0));
  }

  /**
   * Starts over for a raid. `mapId` and `powerRange` are set before the request because
   * `requestCompanies` reads both, and the list is emptied so that companies of the previous raid
   * don't stay while the answer is on its way.
   */
  override refresh(mapId = ''): void {
    this.mapId = mapId;
    this.scene.dungeonId = mapId;
    this.frame.title = `Mercenary Info: ${yongbingTable.get(mapId)?.mapName ?? ''}`;
    this.powerRange = [0, 0];
    this.btnFilter.text = 'All';
    this.showCompanies([]);
    this.requestCompanies(0);
  }

  /** `intValue` 1: requests other companies than those in the list. */
  private requestCompanies(intValue: 0 | 1): void {
    const [intValue2, intValue3] = this.powerRange;
    queryServer(this, MsgId.C2S_1010, { strValue: this.mapId, intValue, intValue2, intValue3 });
  }

  /**
   * Takes over the range from the answer, so that the button text, the filter dialog and the next
   * request agree with the companies shown. The list scrolls to the top only here; a changed
   * favourite or a hire leaves the position to the list.
   */
  private showMarket({ list, leftZhanli, rightZhanli }: Body<'SoldierRecruitInfoList'>): void {
    this.powerRange = [leftZhanli, rightZhanli];
    this.btnFilter.text = powerRangeText(this.powerRange);
    this.showCompanies(list);
    this.list.scrollTo(0);
  }

  private showCompanies(companies: readonly Company[]): void {
    this.companies = companies;
    this.notips.visible = !companies.length;
    this.list.visible = companies.length > 0;
    // Rows are matched by `teamId`, since the sorting can move a company to another index.
    animateRemovedRows(this.list, sortCompanies(companies), ({ teamId }) => teamId);
  }

  /**
   * Replaces the company by a changed copy and sorts again. With powers 900 and 500, marking the
   * second as favourite puts it first, because `isCollect` counts before power. The highlight
   * comes after the redraw, so that it looks at rows with the new data, and is left out when
   * `isCollect` is 0.
   */
  private setFavourite(id: string, isCollect: number): void {
    this.showCompanies(this.companies.map((one) => (one.teamId === id ? { ...one, isCollect } : one)));
    for (const [row] of this.list.scrollView.rows) if (isCollect && row.dataSource?.teamId === id) row.highlightMedal();
  }

  private removeHired(hired: string): void {
    this.showCompanies(this.companies.filter(({ teamId }) => teamId !== hired));
    const manager = YongbingManager.getInstance();
    // The decrement writes through the setter of the manager, which emits
    // `YONGBING_RECRUIT_NUM_CHANGE`. A count of 3 becomes 2, and 0 stays 0.
    if (manager.cacheRecruitNum > 0) manager.cacheRecruitNum--;
  }

  /**
   * Asks for other companies while the player has hires left. Otherwise no request goes out, so
   * the cooldown is ended at once instead of running for its 5 seconds.
   */
  private refreshCompanies(): void {
    if (YongbingManager.getInstance().cacheRecruitNum > 0) {
      this.requestCompanies(1);
      return;
    }
    MsgManager.showText('Weekly Recruits Exhausted');
    this.btnRefresh.endCd();
  }

  private openFilter(): void {
    // The filter starts from the range in use, which after an answer is the one the server sent.
    const [zhanliMin, zhanliMax] = this.powerRange;
    LayerManager.showDlgById(DialogName.YongbingTeamFilterDlg, { id: this.mapId, zhanliMin, zhanliMax });
  }

  private openCompany(info: Company): void {
    LayerManager.showDlgById(DialogName.TeamRecruitDlg, { info, yongbingData: yongbingTable.get(this.mapId) });
  }
}
