/*
 * Draws one row of the rare boss list and swaps its buttons with the state of the boss: teleport
 * and walk while it is awake, countdown and paid refresh while it sleeps. The boss arrives as
 * `dataSource`; `updateByDataSource` compares its state with the one drawn last and redraws either
 * at once or in the middle of a flip. The tap handlers read the boss through `withBoss` at the
 * moment of the tap, so a row that has been given another boss acts on the new one.
 */
import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { PriceTag } from '../../ui/kit/price-tag';
import { setSkin } from '../../ui/kit/skin';
import { nextWakePrice, teleportToBoss, wakeBoss, walkToBoss } from './boss-actions';
import { BossLine } from './boss-line';
import { isBossAwake, type RareBoss } from './boss-manager';

/** Seconds for each half of the flip with which a row changes when the boss wakes. */
const FLIP_SECONDS = 0.08;

/** Price of a teleport; 0 if the player travels for free. */
const teleportPrice = (): number =>
  GlobalData.playerData.isFreeChuanSong ? 0 : ConfigManager.getConstantIntVal('transferMoney') || 0;

const priceTagStyle = { position: 'absolute', left: 0, right: 0, top: -9 } as const;
/**
 * The top margin leaves room for the price tag, which starts 9 above its button. The button
 * without a tag has the same margin, so that all three line up.
 */
const actionStyle = (width: number) => ({ width, paddingHorizontal: 6, marginTop: 20 });

/** Row for a rare boss, with buttons to go there or, while the boss sleeps, to wake it. */
export class RareBossRow extends BossLine {
  /** Called when the player taps the row; `onDrops`: when he taps the portrait. */
  onLook?: (boss: RareBoss) => void;
  onDrops?: (boss: RareBoss) => void;
  /**
   * Handed to the teleport and walk actions. The default does nothing, so a row works without an
   * owner that wants to close.
   */
  onLeave: () => void = () => {};
  private readonly sleep = make(Row, { gap: 6, children: [<Icon icon="time" size={30} />, this.txtCdt] });
  private readonly wakePrice = make(Box, { style: priceTagStyle });
  private readonly moneyConsume = make(Box, { name: 'MoneyConsume', style: priceTagStyle });
  private readonly btnUpdate = make(Button, {
    name: 'btnUpdate',
    text: 'Refresh',
    style: actionStyle(126),
    children: this.wakePrice,
    size: 'small',
    onTap: (button: Button) => this.withBoss((boss) => wakeBoss(boss, button)),
  });
  private readonly btnChuansong = make(Button, {
    name: 'btnChuansong',
    text: 'Teleport',
    style: actionStyle(132),
    children: this.moneyConsume,
    size: 'small',
    onTap: () => this.withBoss((boss) => teleportToBoss(boss, this.onLeave)),
  });
  private readonly btnGo = make(Button, {
    name: 'btnGo',
    text: 'Go',
    style: actionStyle(92),
    look: 'primary',
    size: 'small',
    onTap: () => this.withBoss((boss) => walkToBoss(boss, this.onLeave)),
  });
  /**
   * Boss and state drawn last. The id is kept because a row can be given another boss, whose state
   * says nothing about a change.
   */
  private shown?: { id: string; awake: boolean };

  constructor(node?: Node) {
    super(node);
    this.style = { height: 116, alignItems: 'center', gap: 12, paddingLeft: 12, paddingRight: 14, paddingBottom: 4 };
    setSkin(this, 'row');
  }

  view = () => [
    <Row name="btnHead" onTap={() => this.withBoss((boss) => this.onDrops?.(boss))}>
      {this.head}
    </Row>,
    <Column grow={1} gap={8} style={{ flexBasis: 0 }} onTap={() => this.withBoss((boss) => this.onLook?.(boss))}>
      {this.txtLeader}
      <Row gap={10}>{[this.mapName, this.txtLevel]}</Row>
    </Column>,
    this.sleep,
    this.btnUpdate,
    this.btnChuansong,
    this.btnGo,
  ];

  protected override updateByDataSource(): void {
    this.withBoss((boss) => {
      const awake = isBossAwake(boss);
      // Only a boss that this row has already drawn asleep counts as woken. The first drawing and
      // a switch to another boss therefore happen without a flip.
      const hasWoken = this.shown?.id === boss.id && awake && !this.shown.awake;
      // Stored before drawing, so an update during the flip finds the boss already awake and
      // doesn't start a second flip.
      this.shown = { id: boss.id, awake };
      if (hasWoken && !motion.isReduced) this.flip(() => this.draw(boss, awake));
      else this.draw(boss, awake);
    });
  }

  private draw(boss: RareBoss, awake: boolean): void {
    this.showBoss(boss);
    this.btnGo.visible = this.btnChuansong.visible = awake;
    this.sleep.visible = this.btnUpdate.visible = !awake;
    const price = nextWakePrice(boss);
    // Only `undefined` leaves the box empty; a price of 0 would still get its tag.
    this.wakePrice.replaceChildren(price !== undefined && <PriceTag icon="boundGems" text={`${price}`} />);
    this.moneyConsume.replaceChildren(
      teleportPrice() > 0 && <PriceTag icon="boundCoins" text={`${teleportPrice()}`} />,
    );
  }

  /** Flips the row. `show` changes it in the middle of the flip. */
  private flip(show: () => void): void {
    const { scale } = this.node;
    // Ends a flip that is still running, so that two motions don't change the same scale.
    stopMotions(scale);
    animate(scale, this)
      .to(FLIP_SECONDS, { y: 0 }, 'sineIn')
      .call(show)
      .to(FLIP_SECONDS, { y: 1 }, 'sineOut')
      .call(() => swell(this.head.node, this.head))
      .start();
  }

  /**
   * Does nothing while the row has no boss, which spares the callers a check.
   */
  private withBoss(run: (boss: RareBoss) => void): void {
    if (this.dataSource) run(this.dataSource);
  }
}
