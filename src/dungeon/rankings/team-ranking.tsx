/*
 * Shows a ranking as a list, with a scene above it that steps through the best teams. `show` takes
 * the server's answer, fills the list and goes to the first page; a timer calls `showNextTeam`,
 * which moves on through `showPage`. The answer, the page and the count of delays are kept between
 * these calls. `size` has to be set before `show`, since it is read whenever a page is drawn.
 */
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { medalIcons } from '../../ui/kit/rank-badge';
import { color, textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { PartyScene } from '../party-scene';
import { HuanJingRankItem } from './huan-jing-rank-item';
import { figuresOf, floorText, type Team, teamOf } from './teams';

/** Number of teams that the scene shows in turn, and the seconds for each. */
const SHOWN_TEAMS = 3;
const SECONDS_PER_TEAM = 5;
/** Number of times that the next team is delayed because figures are still loading. */
const MAX_LOADING_DELAYS = 3;
const { muted } = textColor.vellum;

/** Ranking of teams. A scene shows the three best teams in turn, and a list below it has all of them. */
export class TeamRanking extends Column {
  private readonly medal = make(Icon, { icon: 'first', size: 78 });
  private readonly txtReached = make(Label, { look: 'title', color: '#FFF3D2' });
  private readonly about = make(Row, {
    gap: 12,
    visible: false,
    style: { position: 'absolute', left: 16, top: 12 },
    children: [this.medal, this.txtReached],
  });
  private readonly scene = make(PartyScene, { style: { height: 440, flexGrow: 0 }, over: this.about });
  /**
   * One mark for each page. All of them stay in place even if there are fewer teams; only their
   * tint changes.
   */
  private readonly pages = Array.from({ length: SHOWN_TEAMS }, () =>
    make(SkinPicture, { skin: 'lozenge', tint: color.vellum4 }),
  );
  private readonly list = new List<HuanJingRankItem, Team>({ name: 'rankList', cell: HuanJingRankItem, gap: 10 });
  private readonly nothing = (
    <Column grow={1} visible={false}>
      <EmptyState icon="ranking" text="No Rank record" />
    </Column>
  );
  private readonly txtWhose = make(Label, { color: muted, text: 'My rank:' });
  private readonly txtOwn = make(Label, { name: 'myRank', look: 'heading' });
  /** Number of members in a team. `undefined`: five. */
  size?: number;
  private ranking?: Body<'DreamRankResp'>;
  private page = 0;
  /**
   * Timer ticks for which the present page has waited for its figures. `showPage` sets it back to
   * 0.
   */
  private delays = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, gap: 12 };
  }

  view = () => [
    this.scene,
    <Row gap={10} justify="center">
      {this.pages}
    </Row>,
    this.list,
    this.nothing,
    <Row justify="space-between" style={{ height: 44, paddingHorizontal: 6 }}>
      <Row gap={8}>
        {this.txtWhose}
        {this.txtOwn}
      </Row>
      <Label look="small" color={muted} text="Rank resets weekly" />
    </Row>,
  ];

  override onLoad(): void {
    this.schedule(() => this.showNextTeam(), SECONDS_PER_TEAM);
  }

  /** Text in front of the player's own rank. */
  set ownRankLabel(text: string) {
    this.txtWhose.text = text;
  }

  set mapId(mapId: string) {
    this.scene.mapId = mapId;
  }

  show(ranking: Body<'DreamRankResp'>): void {
    this.ranking = ranking;
    const teams = ranking.DreamRankPlayer;
    this.list.visible = teams.length > 0;
    this.nothing.visible = !teams.length;
    this.list.setData(teams.map(teamOf));
    this.list.scrollTo(0);
    // A rank of 0 or an empty ranking gives the text for players without a rank.
    this.txtOwn.text = ranking.myRank > 0 && teams.length ? `${ranking.myRank}` : LanguageConst.rank_no_ranking;
    // Starting again at the first page also keeps `page` valid when the new ranking is shorter
    // than the previous one.
    this.showPage(0);
  }

  private showNextTeam(): void {
    const count = Math.min(SHOWN_TEAMS, this.ranking?.DreamRankPlayer.length ?? 0);
    // `delays` goes up only while the scene is incomplete, because `&&` skips the rest otherwise.
    // The first two ticks are then waited out (1 and 2 are below 3), and the third moves on. With
    // a tick every 5 seconds, figures that never load hold up a page that the timer has opened for
    // 15 seconds.
    if (count < 2 || (!this.scene.isComplete && ++this.delays < MAX_LOADING_DELAYS)) return;
    this.showPage((this.page + 1) % count);
  }

  private showPage(page: number): void {
    this.page = page;
    this.delays = 0;
    const team = this.ranking?.DreamRankPlayer[page];
    this.about.visible = !!team;
    // Pages count from 0 and the medals from 1, so page 0 takes the medal at index 1.
    this.medal.icon = medalIcons[page + 1]!;
    this.txtReached.text = team ? floorText(team.floor) : '';
    // Without a team the list of players is empty, and so is each place in the scene. An
    // `undefined` size makes `figuresOf` use its default of five.
    this.scene.party = figuresOf(team?.playerOtherInfo ?? [], team?.playerInfo, this.size);
    for (const [i, pip] of this.pages.entries()) pip.tint = i === page ? color.gold5 : color.vellum4;
  }
}
