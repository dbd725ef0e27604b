/*
 * Turns the message with a daily ranking into a page that different games can share. The caller
 * passes the message to `show` along with two functions that word the results, so nothing here
 * depends on whether a result is a time or a number of points. `show` splits the players: the
 * first three become portraits on the stage, and the others become the data of list rows, which
 * draw themselves when they receive it. A tap on a player in either place leads to the same menu.
 */
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { EmptyState } from '../../../ui/kit/panel';
import { Portrait } from '../../../ui/kit/portrait';
import { medalIcons, RankBadge } from '../../../ui/kit/rank-badge';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { uiServices } from '../../../ui/services';
import { List } from '../../../ui/widgets/list';

type Ranking = Body<'GuiNaRankInfo'>;
type Player = Ranking['rankplayer'][number];
/** Functions that write the result of a player as text: `write` in the ranking, `own` for the player himself. */
interface ResultTexts {
  /**
   * Gets the `time` of a player in the ranking, whatever the unit of the game is.
   */
  write: (result: number) => string;
  /**
   * Gets the player's own result even if he is unranked, so it needs a sensible text for a result
   * of zero as well.
   */
  own: (result: number) => string;
}

const STAGE_HEIGHT = 330;
/** Positions of the three best players. The first one stands in the middle. */
const topPositions = [
  { aside: 0, top: 30, size: 156, colour: 'Gold' },
  { aside: -206, top: 78, size: 124, colour: 'Ink' },
  { aside: 206, top: 78, size: 124, colour: 'Rose' },
] as const;
/** Largest width of a name, so that no name overlaps the next one. */
const MAX_NAME_WIDTH = 200;
const { link } = textColor.vellum;

/** Draws a sunset over the sea. */
const makeBackground = (width: number, height: number): Drawing => {
  // The curve rises in the left half and, since `T` mirrors the control point, dips equally in the
  // right half. It gets only half as far as the control point: with `up` = 20 the crest is 10
  // above `y` and the trough 10 below. The path then closes along the bottom edge, so that
  // everything under the wave is filled.
  const wave = (y: number, up: number) => `M0 ${y}Q${width / 4} ${y - up} ${width / 2} ${y}T${width} ${y}V${height}H0Z`;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#1F4F6E', '#3F8E96', '#F0D49A') },
    { d: raysPath(width / 2, 108, 20, width), fill: '#FFF6D6', alpha: 0.16 },
    { d: circle(width / 2, 108, 126), fill: '#FFF6D6', alpha: 0.3 },
    { d: wave(height - 56, 20), fill: '#1D5A70' },
    { d: wave(height - 28, 16), fill: '#154458' },
  ];
};

/**
 * The ranking supplies only a name and a portrait id here, so level, vocation and race are filled
 * with zeros. Only the `head` of the result is used.
 */
const portraitOf = ({ name, curTouxiang: touxiangId }: Player): string =>
  personOf({ name, touxiangId, lv: 0, vocation: 0, race: 0 }).head;

/**
 * Does nothing for the player himself. The menu gets the server id from the player's own data, so
 * everyone in the ranking is treated as being on his server.
 */
function openMenuOf({ id, name, curTouxiang: touxiangId }: Player, target: Node): void {
  const { serverId } = GlobalData.playerData;
  if (id !== GlobalData.selfId) uiServices.openPlayerMenu({ id, name, serverId, touxiangId }, { target });
}

interface RankedPlayer {
  player: Player;
  rank: number;
  result: string;
}

class RankedPlayerRow extends ListRow<RankedPlayer> {
  private readonly badge = new RankBadge();
  private readonly head = make(Portrait, { size: 70, color: 'Teal' });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly result = make(Label, { look: 'heading', color: link });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 96, gap: 14, paddingHorizontal: 14 };
    // Reads the data at the time of the tap, so the menu belongs to the player whom the row shows
    // then, and an empty row does nothing.
    this.onTap = () => this.dataSource && openMenuOf(this.dataSource.player, this.node);
  }

  view = () => [this.badge, this.head, <Row grow={1}>{this.txtName}</Row>, this.result];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { player, rank, result } = this.dataSource;
    // Set on every update, to false as well, so that a row which has shown the player himself
    // doesn't keep the mark when it gets someone else.
    this.own = player.id === GlobalData.selfId;
    this.badge.rank = rank;
    this.head.src = portraitOf(player);
    this.txtName.text = GameUtils.getRealName(player.name);
    this.result.text = result;
  }
}

/** Today's best players of a game: three on a stage, then the player's own result, and then a list of all others. */
export class BestOfDay extends Column {
  private readonly stage = make(Box, { style: { height: STAGE_HEIGHT } });
  private readonly place = make(Label, { name: 'txt_selfrank', look: 'heading' });
  private readonly result = make(Label, { name: 'txt_sorce', look: 'heading', color: link });
  private readonly list = new List<RankedPlayerRow, RankedPlayer>({ name: 'rankList', gap: 10, cell: RankedPlayerRow });
  private readonly nothing = make(Column, {
    name: 'txt_tips',
    grow: 1,
    visible: false,
    children: <EmptyState icon="ranking" text="No records yet" />,
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 12;
    this.append([
      this.stage,
      <Row skin="rowOwn" justify="space-between" style={{ height: 72, paddingHorizontal: 20, paddingBottom: 4 }}>
        {[this.place, this.result]}
      </Row>,
      this.list,
      this.nothing,
    ]);
  }

  /**
   * Expects `rankplayer` to be sorted from the best to the worst, because ranks and medals come
   * from the position in the array. Can be called for each new message: the stage and the data of
   * the list are replaced as a whole.
   */
  show({ rankplayer: players, diaoyuRank: rank, diaoyuSorce: result }: Ranking, { write, own }: ResultTexts): void {
    // A rank of 0 counts as unranked.
    this.place.text = rank ? `My rank: ${rank}` : '[Unranked]';
    this.result.text = own(result);
    // Each column spans the stage and is shifted by opposite values for `left` and `right`, which
    // keeps its width: an `aside` of -206 moves it 206 to the left, with its content still
    // centred. With fewer than three players, the positions left over yield undefined and only the
    // background is seen there.
    this.stage.replaceChildren([
      <Scene makeDrawing={makeBackground} />,
      ...topPositions.map(({ aside, top, size, colour }, i) => {
        const player = players[i];
        if (!player) return undefined;
        // Made ahead of the markup because the tap handler needs the node of the portrait as the
        // target of the menu.
        const head = make(Portrait, { size, color: colour, src: portraitOf(player) });
        return (
          <Column align="center" style={{ position: 'absolute', left: aside, right: -aside, top }}>
            <Box onTap={() => openMenuOf(player, head.node)}>{head}</Box>
            <Icon icon={medalIcons[i + 1]!} size={62} style={{ marginTop: -34 }} />
            <Label
              look="motto"
              color={textColor.ink.title}
              text={GameUtils.getRealName(player.name)}
              fit
              style={{ maxWidth: MAX_NAME_WIDTH }}
            />
            <Label look="nameTag" color={textColor.ink.gold} text={write(player.time)} />
          </Column>
        );
      }),
    ]);
    // The list goes on where the stage ends: the first of the others has i = 0 and so gets rank 0
    // + 1 + 3 = 4. With three players or fewer this is empty.
    const others = players.slice(topPositions.length);
    this.list.setData(
      others.map((player, i) => ({ player, rank: i + 1 + topPositions.length, result: write(player.time) })),
    );
    // Depends on all players, not on the others: with one to three players the list is empty but
    // the stage isn't, so the text about missing records has to stay hidden.
    this.list.visible = players.length > 0;
    this.nothing.visible = !players.length;
  }
}
