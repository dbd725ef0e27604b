/*
 * Turns a ranking answer into list rows, podium figures and the player's own rank. Each entry
 * keeps its source data, so a tap on a row can open the menu of the player behind it. A tap on the
 * podium goes through the list as well, which makes show the single place where both are filled.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { type TeamEntry, teamOf } from '../../dungeon/rankings/teams';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { Podium } from '../../ui/model/podium';
import { uiServices } from '../../ui/services';
import { List } from '../../ui/widgets/list';
import { titleUrl } from '../../world/heads/titles';
import { FloorRankRow, type RankedPlayer } from './floor-rank-row';

const PODIUM_SIZE = 3;

/**
 * Returns an array of one or none for flatMap: an entry without player info or without a player is
 * dropped from the list instead of showing a broken row.
 */
const rankedPlayerOf = (entry: TeamEntry): RankedPlayer[] => {
  const { reached, time, players } = teamOf(entry);
  const [info] = entry.playerInfo;
  const [player] = players;
  if (!info || !player) return [];
  // The race comes from the team's player, since the info alone isn't enough; 1 stands in when it
  // is missing.
  const person = personOf({ ...info, race: player.race ?? 1 });
  const isOwn = info.id === GlobalData.selfId;
  return [{ ...person, entry, floor: reached, time, power: MyUtils.formatNum2(info.zhanli), isOwn }];
};

/**
 * Both arguments are optional because a place or row may have nothing behind it; then no menu
 * opens.
 */
function openPlayerMenu(climber?: RankedPlayer, target?: Node): void {
  const player = climber && teamOf(climber.entry).players[0];
  if (player && target) uiServices.openPlayerMenu(player, { target, isHof: true });
}

/** Ranking of the solo mode: the first three players as figures, and a list of all. */
export class SingRankView extends Column {
  /**
   * The callback names rankList, which is initialised after this field. That works because it is
   * read only when a winner is tapped.
   */
  private readonly podium = make(Podium, {
    onWinner: (place) => openPlayerMenu(this.rankList.dataList[place], this.podium.node),
  });
  private readonly rankList = new List<FloorRankRow, RankedPlayer>({
    name: 'rankList',
    gap: 10,
    cell: FloorRankRow,
    selectedMode: 'one',
    repeatEventSingle: true,
    // The row's node serves as the target of the menu; without a row, nothing opens.
    selectedCallBack: (row, _index, _before, climber) => openPlayerMenu(climber, row?.node),
  });
  private readonly myRankNum = make(Label, { name: 'myRankNum', look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, gap: 14 };
  }

  view = () => [
    this.podium,
    this.rankList,
    <Row gap={8} style={{ height: 44 }}>
      <Label color={textColor.vellum.muted} text="My rank:" />
      {this.myRankNum}
    </Row>,
  ];

  show({ DreamRankPlayer: entries, myRank }: Body<'DreamRankResp'>): void {
    // Ranks count from 1, so 0 shows the text for unranked players.
    this.myRankNum.text = myRank >= 1 ? `${myRank}` : LanguageConst.rank_no_ranking;
    this.rankList.setData(entries.flatMap(rankedPlayerOf));
    // A new ranking starts at the top, even if the former one was scrolled down.
    this.rankList.scrollTo(0);
    // With fewer than three entries, the array is just shorter.
    this.podium.winners = entries.slice(0, PODIUM_SIZE).map(({ playerInfo: [info], playerOtherInfo: [seen] }) => {
      // Undefined keeps the gap, so a third player with complete data stays third when the second
      // has none.
      if (!info || !seen?.playerMsg) return undefined;
      const { playerMsg, ...worn } = seen;
      // Copies the message before changing mountId, so the entry that the list also holds keeps
      // its own value.
      const look = { ...worn, playerMsg: { ...playerMsg, mountId: '' } };
      return { name: GameUtils.getRealName(info.name), ribbon: titleUrl(info.chengHaoId), look };
    });
  }
}
