import { GlobalData } from '../../../core/record/global-data';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row, whole } from '../../../ui/kit/box';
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

type Shares = Body<'AllocationRewardsResp'>;
type Share = Shares['reward'][number];

/** Of the picture. */
const WIDTH = 634;
const HIGH = 236;
const CELL = 76;
const PIECE = 84;
const TAG = { position: 'absolute', left: -8, top: -8 } as const;
/** Of the figures in the light: so many have room there, so far from each other. */
const MOST = 3;
const APART = 200;
const TALL = 1.36;

/** Who has got what: the lucky ones stand in the light, below them everybody, and what was for oneself alone. */
export class FubenReward2Dlg extends BaseDialog<Shares> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly winners = new Node('winners');
  private readonly prizes = make(Box, { style: whole });
  private readonly members = make(Column, { gap: 8 });
  private readonly own = make(Row, { style: { height: PIECE } });
  private readonly nodePerson = (
    <Panel style={{ paddingTop: 6 }}>
      <Heading text="My rewards" />
      {this.own}
    </Panel>
  );

  view = () => {
    const stage = make(Box, { style: whole });
    stage.node.addChild(this.winners);
    this.winners.position.set(WIDTH / 2, HIGH);
    return (
      <Popup
        title="Loot"
        onTap={this.onClickCloseBtn}
        style={{ width: 706 }}
        pageStyle={{ gap: 12, padding: 24, paddingBottom: 16, alignItems: 'stretch' }}
      >
        <Box style={{ height: HIGH }}>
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

  override refresh(shares?: Shares): void {
    if (!shares) return;
    const { reward, myItems } = shares;
    const lucky = reward.filter(({ items }) => items.length).slice(0, MOST);
    for (const node of this.winners.nodes) node.destroy();
    this.prizes.refill(lucky.map((share, i) => this.present(share, (i - (lucky.length - 1) / 2) * APART)));
    this.members.refill(reward.map((share) => this.makeRow(share)));
    this.nodePerson.visible = myItems.length > 0;
    this.own.refill(<ItemStrip>{myItems.map((item, i) => makeCell(item, PIECE, i))}</ItemStrip>);
  }

  /** Somebody in the light, with the best that he has got beside him. */
  private present({ player, items }: Share, aside: number): Component {
    const figure = new UserModelComp();
    figure.node.position.set(aside - 34, -24);
    figure.node.scale.set(TALL);
    this.winners.addChild(figure.node);
    if (player?.playerMsg) figure.showPlayer({ ...player, playerMsg: { ...player.playerMsg, mountId: '' } });
    const prize = makeCell(items[0]!, 80);
    prize.style = { position: 'absolute', left: '50%', marginLeft: aside + 18, bottom: 96 };
    return prize;
  }

  private makeRow({ player, items, specialItemIds }: Share): Component | null {
    const { playerMsg } = player ?? {};
    if (!playerMsg) return null;
    const person = personOf(playerMsg);
    const head = make(Head, { size: 72 });
    head.show(person);
    const cells = items.map((item, i) => {
      const cell = makeCell(item, CELL, i);
      const isMarked = this.getTagType(item.tempId, specialItemIds) > 0;
      if (isMarked) cell.children = <Icon name="tagSp" icon="levelUp" size={30} style={TAG} />;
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

  /** The mark of a thing in the groups that wear one; 0: it has none. */
  getTagType(tempId: string, specialItemIds: Share['specialItemIds']): number {
    return specialItemIds.find(({ strs }) => strs.includes(tempId))?.id ?? 0;
  }
}
