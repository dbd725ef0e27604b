/*
 * Turns one message about shared loot into three parts: figures of winners with a prize each, a
 * row per member, and the player's own items. The containers are fields that the view places once,
 * while each refresh replaces their contents. Figures are engine nodes and prizes are interface
 * components, so they live in separate layers of the picture and are lined up by the same sideways
 * offset.
 */
import { GlobalData } from '../../../core/record/global-data';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Heading, Panel } from '../../../ui/kit/panel';
import { Sunburst } from '../../../ui/kit/sunburst';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { ItemStrip, makeCell } from '../../../ui/rewards/item-strip';

/**
 * The types are derived from the message body, so a change to the protocol shows up here as a type
 * error.
 */
type LootShares = Body<'AllocationRewardsResp'>;
type MemberShare = LootShares['reward'][number];

const PICTURE_WIDTH = 634;
const PICTURE_HEIGHT = 236;
const CELL_SIZE = 76;
const PRIZE_SIZE = 72;
const OWN_CELL_SIZE = 84;
/**
 * Places the mark so that it juts out over the upper left corner of an item's cell.
 */
const TAG_STYLE = { position: 'absolute', left: -8, top: -8 } as const;
/** Number of winners in the picture, the distance between them, and their scale. */
const MAX_WINNERS = 3;
const WINNER_SPACING = 200;
const WINNER_SCALE = 1.24;

/**
 * Dialog that shows who has got which loot: the winners in a picture, below it all members, and the player's personal
 * rewards.
 */
export class FubenReward2Dlg extends BaseDialog<LootShares> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Parent of the winners' figures. It holds nothing else, as each refresh destroys what is in it.
   */
  private readonly winners = new Node('winners');
  private readonly prizes = make(Box, { style: fillParent });
  private readonly members = make(Column, { gap: 8 });
  private readonly own = make(Row, { style: { height: OWN_CELL_SIZE } });
  /**
   * Kept as a field so that a refresh can hide the heading along with the strip when there are no
   * personal rewards.
   */
  private readonly nodePerson = (
    <Panel style={{ paddingTop: 6 }}>
      <Heading text="Personal rewards" />
      {this.own}
    </Panel>
  );

  /**
   * The origin of the figures is moved to the middle of the picture's lower edge, so their offsets
   * count from there. The order of the children matters: the sunburst lies behind the figures, and
   * the prizes lie in front of them.
   */
  view = () => {
    const stage = make(Box, { style: fillParent });
    stage.node.addChild(this.winners);
    this.winners.position.set(PICTURE_WIDTH / 2, PICTURE_HEIGHT);
    return (
      <Popup
        title="Loot"
        onTap={this.onClickCloseBtn}
        style={{ width: 706 }}
        pageStyle={{ gap: 12, padding: 24, paddingBottom: 16, alignItems: 'stretch' }}
      >
        <Box style={{ height: PICTURE_HEIGHT }}>
          <Sunburst />
          {[stage, this.prizes]}
        </Box>
        {[this.members, this.nodePerson]}
        <Row justify="center" style={{ height: 30 }}>
          <Label look="small" color={textColor.vellum.muted} text="Tap to close" />
        </Row>
      </Popup>
    );
  };

  /**
   * Without shares the dialog keeps what it shows.
   */
  override refresh(shares?: LootShares): void {
    if (!shares) return;
    const { reward, myItems } = shares;
    // Members without items are dropped before the cut to three, so they take no place from a
    // winner. Beyond three, the order in the message decides who appears.
    const lucky = reward.filter(({ items }) => items.length).slice(0, MAX_WINNERS);
    // Figures of an earlier refresh must go first, as showing a winner adds a figure but removes
    // none.
    for (const node of this.winners.nodes) node.destroy();
    // Centres the winners around 0: three stand at -200, 0 and 200, two at -100 and 100, and a
    // single one at 0.
    this.prizes.replaceChildren(
      lucky.map((share, i) => this.showWinner(share, (i - (lucky.length - 1) / 2) * WINNER_SPACING)),
    );
    this.members.replaceChildren(reward.map((share) => this.makeMemberRow(share)));
    this.nodePerson.visible = myItems.length > 0;
    this.own.replaceChildren(<ItemStrip>{myItems.map((item, i) => makeCell(item, OWN_CELL_SIZE, i))}</ItemStrip>);
  }

  /** Shows a winner in the picture, with the best piece that the winner has got. */
  private showWinner({ player, items }: MemberShare, aside: number): Component {
    // The figure is added to the picture here, while the prize is returned for the caller to
    // place. For an offset of 200 the figure stands at 166 and the prize's left edge at 224, so
    // the piece appears beside its winner.
    const figure = new UserModelComp();
    figure.node.position.set(aside - 34, -24);
    figure.node.scale.set(WINNER_SCALE);
    this.winners.addChild(figure.node);
    // The copies blank the mount for this figure only and leave the message's own player data
    // unchanged.
    if (player?.playerMsg) figure.showPlayer({ ...player, playerMsg: { ...player.playerMsg, mountId: '' } });
    // The first item counts as the best one. It exists because the caller passes only shares that
    // have items.
    const prize = makeCell(items[0]!, PRIZE_SIZE);
    prize.style = { position: 'absolute', left: '50%', marginLeft: aside + 24, bottom: 96 };
    return prize;
  }

  /**
   * Returns null for a share without player data, so that member gets no row.
   */
  private makeMemberRow({ player, items, specialItemIds }: MemberShare): Component | null {
    const { playerMsg } = player ?? {};
    if (!playerMsg) return null;
    const person = personOf(playerMsg);
    const head = make(Head, { size: 72 });
    head.show(person);
    const cells = items.map((item, i) => {
      const cell = makeCell(item, CELL_SIZE, i);
      // Marked groups belong to a single member's share, so the same item can carry the mark in
      // one row and not in another.
      const isMarked = this.getTagType(item.tempId, specialItemIds) > 0;
      if (isMarked) cell.children = <Icon name="tagSp" icon="levelUp" size={30} style={TAG_STYLE} />;
      return cell;
    });
    return (
      <Row
        skin={playerMsg.id === GlobalData.selfId ? 'rowOwn' : 'row'}
        gap={14}
        style={{ height: 96, paddingHorizontal: 14, paddingBottom: 4 }}
      >
        {head}
        <Row style={{ width: 190 }}>
          <Label look="heavy" text={person.name} fit />
        </Row>
        {cells.length > 0 ? (
          <ItemStrip justify="flex-end">{cells}</ItemStrip>
        ) : (
          <Label color={textColor.vellum.muted} text="No loot" style={{ marginLeft: 'auto' }} />
        )}
      </Row>
    );
  }

  /** Returns the mark that an item has as part of a marked group; 0: no mark. */
  getTagType(tempId: string, specialItemIds: MemberShare['specialItemIds']): number {
    // The first group that lists the item wins. If group 2 lists it, the result is 2 and the cell
    // gets its mark.
    return specialItemIds.find(({ strs }) => strs.includes(tempId))?.id ?? 0;
  }
}
