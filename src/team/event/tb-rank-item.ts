/*
 * Turns ranking entries and the player's own record into one row format, `Contributor`, and draws
 * such rows. Whether a row has an `id` decides the rest: with one it shows a player who can be
 * looked at, without one it shows a free rank and the contribution to reach.
 */
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { type Ranked, RankRow } from '../../ui/kit/rank-row';
import { personOf } from '../../ui/model/person-of';
import { uiServices } from '../../ui/services';
import './icons';
import { minContributionFor } from './tables';

type Ranking = Body<'TuanBenRankResp'>;
export type Contributor = Ranked & { id: string; serverId: string };

/** Returns the data for a row of the ranking. For a free rank, `power` is the contribution that it needs. */
export function contributorOf({ rank, gongxian, playerInfo, name }: Ranking['list'][number]): Contributor {
  // If the table gives 0 for the rank, the entry's own `gongxian` is used. A free rank with a
  // minimum of 500 gets `power` 500.
  if (!playerInfo) {
    const power = minContributionFor(rank) || gongxian;
    return { id: '', serverId: '', name: '0', level: 0, vocation: 0, head: '', rank, power };
  }
  const { id, serverId } = playerInfo;
  // The `name` of the entry replaces any name in `playerInfo`.
  return { ...personOf({ ...playerInfo, name }), id, serverId, rank, power: gongxian };
}

export function ownRank({ myRank, myNum }: Pick<Ranking, 'myRank' | 'myNum'>): Contributor {
  const { selfId: id, playerData } = GlobalData;
  const { origanlName: name, level: lv, vocation, race, serverId, netData } = playerData;
  const person = personOf({ name, lv, vocation, race, touxiangId: netData.getString(NET_ATT.net_touxiangId) });
  // A rank of 0 or less means unranked and becomes a text.
  return { ...person, id, serverId, rank: myRank > 0 ? myRank : LanguageConst.rank_no_ranking, power: myNum };
}

/** Row in the ranking of contributions. */
export class TBRankItem extends RankRow<Contributor> {
  constructor(node?: Node) {
    super(node);
    this.unit = 'bell';
    this.onTap = () => {
      const { id = '', serverId = '' } = this.dataSource ?? {};
      if (id) uiServices.lookAtPlayer(serverId, id);
    };
  }

  protected override updateByDataSource(): void {
    // The base class fills the row first, so that the visibility and note set below are final.
    super.updateByDataSource();
    const isHeld = !!this.dataSource?.id;
    this.head.visible = isHeld;
    this.about.visible = !isHeld;
    if (!isHeld) this.txtNote.text = 'Donate pt reach';
  }
}
