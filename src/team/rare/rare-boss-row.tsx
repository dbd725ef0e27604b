import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { swell } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import { PriceTag } from '../../ui/kit/price-tag';
import { wear } from '../../ui/kit/skin';
import { BossLine } from './boss-line';
import { isAwake, type RareBoss } from './boss-manager';
import { flyTo, priceOf, wake, walkTo } from './ways';

/** Seconds in which the row turns when he wakes. */
const TURN = 0.08;

/** What a journey costs; nothing for those who travel free. */
const fare = (): number =>
  GlobalData.playerData.isFreeChuanSong ? 0 : ConfigManager.getConstantIntVal('transferMoney') || 0;

/** Over a button, for what it costs. */
const tag = { position: 'absolute', left: 0, right: 0, top: -9 } as const;
const actionStyle = (width: number) => ({ width, paddingHorizontal: 6, marginTop: 20 });

/** A rare boss: where he is, and the way to him, or how long he still sleeps. */
export class RareBossRow extends BossLine {
  /** The player wants to see more of him, or what he leaves. */
  onLook?: (boss: RareBoss) => void;
  onDrops?: (boss: RareBoss) => void;
  onLeave: () => void = () => {};
  private readonly sleep = make(Row, { gap: 6, children: [<Icon icon="time" size={30} />, this.txtCdt] });
  private readonly wakePrice = make(Box, { style: tag });
  private readonly moneyConsume = make(Box, { name: 'MoneyConsume', style: tag });
  private readonly btnUpdate = make(Button, {
    name: 'btnUpdate',
    text: 'Refresh',
    style: actionStyle(126),
    children: this.wakePrice,
    size: 'small',
    onTap: (button: Button) => this.with((boss) => wake(boss, button)),
  });
  private readonly btnChuansong = make(Button, {
    name: 'btnChuansong',
    text: 'Teleport',
    style: actionStyle(132),
    children: this.moneyConsume,
    size: 'small',
    onTap: () => this.with((boss) => flyTo(boss, this.onLeave)),
  });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    style: actionStyle(92),
    look: 'primary',
    size: 'small',
    onTap: () => this.with((boss) => walkTo(boss, this.onLeave)),
  });
  private shown?: { id: string; awake: boolean };

  constructor(node?: Node) {
    super(node);
    this.style = { height: 116, alignItems: 'center', gap: 12, paddingLeft: 12, paddingRight: 14, paddingBottom: 4 };
    wear(this, 'row');
  }

  view = () => [
    <Row name="btnHead" onTap={() => this.with((boss) => this.onDrops?.(boss))}>
      {this.head}
    </Row>,
    <Column grow={1} gap={8} style={{ flexBasis: 0 }} onTap={() => this.with((boss) => this.onLook?.(boss))}>
      {this.txtLeader}
      <Row gap={10}>{[this.mapName, this.txtLevel]}</Row>
    </Column>,
    this.sleep,
    this.btnUpdate,
    this.btnChuansong,
    this.btnGo,
  ];

  protected override updateByDataSource(): void {
    this.with((boss) => {
      const awake = isAwake(boss);
      const hasWoken = this.shown?.id === boss.id && awake && !this.shown.awake;
      this.shown = { id: boss.id, awake };
      if (hasWoken && !motion.isReduced) this.turn(() => this.draw(boss, awake));
      else this.draw(boss, awake);
    });
  }

  private draw(boss: RareBoss, awake: boolean): void {
    this.tell(boss);
    this.btnGo.visible = this.btnChuansong.visible = awake;
    this.sleep.visible = this.btnUpdate.visible = !awake;
    const price = priceOf(boss);
    this.wakePrice.refill(price !== undefined && <PriceTag icon="boundGems" text={`${price}`} />);
    this.moneyConsume.refill(fare() > 0 && <PriceTag icon="boundCoins" text={`${fare()}`} />);
  }

  /** His side of the page turns up. */
  private turn(show: () => void): void {
    const { scale } = this.node;
    stopMotions(scale);
    move(scale, this)
      .to(TURN, { y: 0 }, 'sineIn')
      .call(show)
      .to(TURN, { y: 1 }, 'sineOut')
      .call(() => swell(this.head.node, this.head))
      .start();
  }

  private with(run: (boss: RareBoss) => void): void {
    if (this.dataSource) run(this.dataSource);
  }
}
