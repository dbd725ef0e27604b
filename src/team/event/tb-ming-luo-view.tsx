import { RewardState } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { type Ranked, RankRow } from '../../ui/kit/rank-row';
import { Seal } from '../../ui/kit/seal';
import { personOf } from '../../ui/model/person-of';
import { Podium } from '../../ui/model/podium';
import { uiServices } from '../../ui/services';
import { CdButton } from '../../ui/widgets/cd-button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import './icons';
import { Page, showPage } from './pages';
import { leastFor } from './tables';
import { TBActivityManager } from './tb-activity-manager';

type Giver = Ranked & { id: string; serverId: string };
type Entry = Body<'TuanBenRankResp'>['list'][number];

/** Seconds between two looks at the ranking. */
const REST = 10;

const nobody = { id: '', serverId: '', name: '0', level: 0, vocation: 0, head: '' };

/** A place that nobody holds tells what it takes. */
function giverOf({ rank, gongxian, playerInfo, name }: Entry): Giver {
  if (!playerInfo) return { ...nobody, rank, power: leastFor(rank) || gongxian };
  const { id, serverId } = playerInfo;
  return { ...personOf({ ...playerInfo, name }), id, serverId, rank, power: gongxian };
}

function ownPlace({ myRank, myNum }: { myRank: number; myNum: number }): Giver {
  const { selfId: id, playerData } = GlobalData;
  const { origanlName: name, level: lv, vocation, race, serverId, netData } = playerData;
  const person = personOf({ name, lv, vocation, race, touxiangId: netData.getString(NET_ATT.net_touxiangId) });
  return { ...person, id, serverId, rank: myRank > 0 ? myRank : LanguageConst.rank_no_ranking, power: myNum };
}

export class TBRankItem extends RankRow<Giver> {
  constructor(node?: Node) {
    super(node);
    this.unit = 'gift';
    this.about.visible = false;
    this.onTap = () => {
      const { id = '', serverId = '' } = this.dataSource ?? {};
      if (id) uiServices.lookAtPlayer(serverId, id);
    };
  }
}

/** Who has given most. */
export class TBMingLuoView extends BaseView {
  private readonly podium = make(Podium, { onWinner: (place) => this.look(place) });
  private readonly list = new List<TBRankItem, Giver>({ name: 'rankList', gap: 10, cell: TBRankItem });
  private readonly own = make(TBRankItem, { name: 'own', own: true });
  private readonly due = make(Seal, { count: 0 });
  private readonly btnRefresh = make(CdButton, {
    ...{ name: 'btnRefresh', text: 'Refresh', grow: 1, cdTime: REST },
    onClickCallback: () => NetClient.sendMsg(MsgId.C2S_1215),
  });

  view = (): Child => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 12 };
    return [
      <Column>
        {this.podium}
        <Row
          name="btnReward"
          justify="center"
          style={{ position: 'absolute', right: 12, top: 12, width: 76, height: 76 }}
          onTap={() => LayerManager.showDlgById(DialogName.TBRankRewardDlg)}
        >
          <Icon icon="chestClosed" size={72} />
          {this.due}
        </Row>
      </Column>,
      this.list,
      this.own,
      <Foot>
        {this.btnRefresh}
        <Button name="btnDonate" text="Go to Donate" look="primary" grow={1.2} onTap={() => showPage(Page.SHELLS)} />
      </Foot>,
    ];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.TB_RANK_INFO_UPDATE] });
  }

  override refresh(): void {
    NetClient.sendMsg(MsgId.C2S_1215);
    this.draw();
  }

  private get entries(): readonly Entry[] {
    return TBActivityManager.getInstance().getRankInfo()?.list ?? [];
  }

  private draw(): void {
    const { entries } = this;
    const { myRank = 0, myNum = 0, status = 0 } = TBActivityManager.getInstance().getRankInfo() ?? {};
    const held = entries.filter(({ playerInfo }) => playerInfo);
    this.podium.winners = held.slice(0, 3).map(({ name, playerInfo }) => ({
      ...{ name: personOf({ ...playerInfo!, name }).name, look: { playerMsg: { ...playerInfo!, mountId: '' } } },
    }));
    this.list.setData(entries.map(giverOf));
    this.own.dataSource = ownPlace({ myRank, myNum });
    this.due.visible = status === RewardState.CLAIMABLE;
  }

  private look(place: number): void {
    const { playerInfo } = this.entries[place] ?? {};
    if (playerInfo) uiServices.lookAtPlayer(playerInfo.serverId, playerInfo.id);
  }
}
