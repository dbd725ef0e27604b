import { DownLoadManager } from '../../core/content/down-load-manager';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { LanguageConst } from '../../core/texts/language-const';
import { TalentManager } from '../../growth/talents/talent-manager';
import { pageIcon, pageName } from '../../growth/talents/talents';
import type { Body } from '../../net/bodies';
import type { Ranked } from '../../ui/kit/rank-row';
import { personOf } from '../../ui/model/person-of';
import type { Winner } from '../../ui/model/podium';
import type { MenuPlayer } from '../../ui/services';
import { titleUrl } from '../../world/heads/titles';
import { worldServices } from '../../world/services';

type RankPlayer = Body<'RankPlayer'>;

export interface RankingRow extends Ranked {
  player: MenuPlayer;
}

const pictureUrl = (picture: string): string => picture && DownLoadManager.getRemoteUrl(picture);

export function rankingRowOf(player: RankPlayer, vocation: number): RankingRow {
  const { id, name, serverId, lv, rank, zhanli, talent, playerInfo } = player;
  const { touxiangId = '', race = 0, junXianId = '' } = playerInfo?.playerMsg ?? {};
  return {
    ...personOf({ name, lv, vocation, touxiangId, race }),
    player: { id, name, serverId, lv, vocation, touxiangId, race },
    rank,
    power: zhanli,
    note: pageName(talent, { vocation }),
    picture: pageIcon(vocation, talent),
    emblem: pictureUrl(worldServices.rankPicture(junXianId, race)),
  };
}

const ownRankIn = ({ rankPlayer, myRank }: Body<'RankResp'>): number | string =>
  rankPlayer.length && myRank >= 0 ? myRank : LanguageConst.rank_no_ranking;

/**
 * Ranking row of the player himself, which is always on the screen. `list` is missing until the ranking has arrived.
 */
export function ownRankingRow(list?: Body<'RankResp'>): RankingRow {
  const { selfId: id, playerData } = GlobalData;
  const { origanlName: name, level: lv, vocation, race, netData } = playerData;
  const touxiangId = netData.getString(NET_ATT.net_touxiangId);
  const talent = TalentManager.getInstance().currentTalentIndex;
  return {
    ...personOf({ name, lv, vocation, touxiangId, race }),
    player: { id, name, serverId: playerData.serverId },
    rank: list ? ownRankIn(list) : '',
    power: netData.getNumber(NET_ATT.net_zhanli),
    note: pageName(talent),
    picture: pageIcon(vocation, talent),
    emblem: pictureUrl(worldServices.rankPicture(netData.getString(NET_ATT.net_junxian_id), race)),
  };
}

/** Figure of a player for the podium; undefined if his look isn't known. */
export function winnerOf({ name, playerInfo }: Pick<RankPlayer, 'name' | 'playerInfo'>): Winner | undefined {
  const { playerMsg } = playerInfo ?? {};
  if (!playerMsg) return undefined;
  const { chenghaoId } = playerMsg;
  return {
    name: GameUtils.getRealName(name),
    ribbon: titleUrl(chenghaoId),
    look: { ...playerInfo, playerMsg: { ...playerMsg, mountId: '' } },
  };
}
