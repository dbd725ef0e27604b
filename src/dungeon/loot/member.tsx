/*
 * Shows one member of a team as a column: portrait with a small item cell at its corner, name, and
 * below them a die or a sum. `setMember` fills what depends on the person and `show` what depends
 * on the roll or bid, so a new bid needs only the second call. The loot type decides between die
 * and sum. `show` leaves the crown alone: it appears through `celebrateWin` or `isCrowned` and
 * stays until `isCrowned` is set to false.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { appear } from '../../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Flash } from '../../ui/kit/burst';
import { Head, type Person } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import { ownPortrait } from '../../ui/model/ui-player-head';
import { uiServices } from '../../ui/services';
import { currentRun } from '../run/current-run';
import { LootDice } from './dice';
import { type bidsOf, LootType } from './loot';

type Member = Body<'LootPlayer'>;
/**
 * Value type of the map that `bidsOf` returns: a bid together with the `piece` it was made for.
 */
type Bid = ReturnType<typeof bidsOf> extends Map<string, infer One> ? One : never;

const PORTRAIT_SIZE = 82;
const CELL_SIZE = 42;

/**
 * Returns what a member's portrait shows. The list has only the name and the avatar: the rest is known from the run.
 */
export function portraitDataOf({ id, name, touxiangId }: Member): Person {
  // Other members whom the run doesn't know get a record with zeros for level, vocation and race,
  // so their name and avatar still reach `personOf`.
  const known = currentRun.findPlayer(id);
  if (id !== GlobalData.selfId) return personOf(known ?? { name, touxiangId, lv: 0, vocation: 0, race: 0 });
  const { vocation } = GlobalData.playerData;
  return { name: GameUtils.getRealName(name), level: 0, vocation, head: ownPortrait() };
}

/** Team member in the loot sheet, with the piece that the member has chosen, and the roll or bid for it. */
export class LootMember extends Column {
  readonly head = make(Head, { size: PORTRAIT_SIZE });
  readonly die = new LootDice();
  private readonly flash = make(Flash, { style: fillParent });
  private readonly crown = make(Icon, {
    name: 'crown',
    icon: 'honour',
    size: 50,
    visible: false,
    style: { position: 'absolute', top: -26, left: 16 },
  });
  private readonly piece = uiServices.createItemCell(CELL_SIZE);
  private readonly title = make(Label, { look: 'chip', fit: true });
  private readonly coin = make(Icon, { size: 28 });
  private readonly amount = make(Label, { look: 'chip' });
  private readonly sum = make(Row, {
    skin: 'price',
    gap: 5,
    children: [this.coin, this.amount],
    style: { height: 40, paddingHorizontal: 12 },
  });
  /**
   * `tempId` of the item that the cell shows, or empty while it is hidden. `show` compares it, to
   * fill the cell only when the item changes.
   */
  private wanted = '';

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    // Growing equally from a basis of 0 gives members in one row the same width, and `minWidth` 0
    // keeps a long name from widening its column.
    this.style = { flexGrow: 1, flexBasis: 0, minWidth: 0, gap: 5 };
    this.piece.style = { position: 'absolute', right: -14, bottom: -4 };
  }

  view = () => [
    <Box>
      {this.flash}
      {this.head}
      {this.piece}
      {this.crown}
    </Box>,
    this.title,
    this.die,
    this.sum,
  ];

  setMember(member: Member): void {
    const person = portraitDataOf(member);
    this.head.show(person);
    this.title.text = person.name;
    this.title.color = member.id === GlobalData.selfId ? textColor.vellum.link : textColor.vellum.text;
  }

  /** Shows the member's roll or bid. Without a `type` there are neither dice nor bids. */
  show(bid: Bid | undefined, type: number | undefined, isNews: boolean): void {
    const wanted = bid?.piece.item;
    this.piece.visible = !!wanted;
    if (wanted && wanted.tempId !== this.wanted) this.piece.init(wanted, { showCount: false, isShowLv: false });
    this.wanted = wanted?.tempId ?? '';
    this.die.visible = type === LootType.ROLL;
    // Without a bid the die is cleared even while it is hidden, so no roll of an earlier group is
    // left on it.
    if (!bid) this.die.clearNumber();
    else if (this.die.visible) this.die.show(bid.bidNum, bid.type !== 0, isNews);
    // `LootType.ROLL` is 0, so `!!type` rules out rolls as well as a missing type: a gold bid of
    // 500 shows the sum, a roll of 38 doesn't.
    this.sum.visible = !!type && !!bid;
    this.coin.icon = type === LootType.DIAMONDS ? 'diamonds' : 'coins';
    this.amount.text = MyUtils.formatNum2(bid?.bidNum ?? 0);
  }

  set isCrowned(isCrowned: boolean) {
    this.crown.visible = isCrowned;
  }

  /** Shows that the member has won a piece. */
  celebrateWin(): void {
    this.isCrowned = true;
    appear(this.crown.node, 'gain');
    this.flash.play();
  }
}
