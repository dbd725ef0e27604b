import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { swell } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { PriceTag } from '../../ui/kit/price-tag';
import { wear } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { zoneTable } from '../../world/maps/map-tables';
import { isAwake, type RareBoss } from './boss-manager';
import { flyTo, priceOf, wake, walkTo } from './ways';

const { good, bad, muted } = textColor.vellum;
const FACE = 88;
/** Seconds in which the row turns when he wakes. */
const TURN = 0.08;

export const headOf = (picture: string): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(picture, 'png', IMG_URL_TYPE.MONSTER_HEAD));

/** What a journey costs; nothing for those who travel free. */
const fare = (): number =>
  GlobalData.playerData.isFreeChuanSong ? 0 : ConfigManager.getConstantIntVal('transferMoney') || 0;

/** Over a button, for what it costs. */
const tag = { position: 'absolute', left: 0, right: 0, top: -9 } as const;
const actionStyle = (width: number) => ({ width, paddingHorizontal: 6, marginTop: 20 });

/** A rare boss: where he is, and the way to him, or how long he still sleeps. */
export class RareBossRow extends ListItem<RareBoss> {
  /** The player wants to see more of him, or what he leaves. */
  onLook?: (boss: RareBoss) => void;
  onDrops?: (boss: RareBoss) => void;
  onLeave: () => void = () => {};
  private readonly head = make(Portrait, { name: 'img_head', size: FACE });
  private readonly txtLeader = make(Label, { name: 'txtLeader', look: 'heading', fit: true });
  private readonly mapName = make(Label, { name: 'mapName', look: 'caption', color: muted, fit: true });
  private readonly txtNeedlv = make(Label, { name: 'txt_needlv', look: 'caption' });
  private readonly txtCdt = make(TimerComp, { name: 'txtCdt', look: 'heavy' });
  private readonly sleep = make(Row, { gap: 6, children: [<Icon icon="time" size={30} />, this.txtCdt] });
  private readonly wakePrice = make(Box, { style: tag });
  private readonly moneyConsume = make(Box, { name: 'MoneyConsume', style: tag });
  private readonly btnUpdate = make(Button, {
    ...{ name: 'btnUpdate', text: 'Refresh', style: actionStyle(126), children: this.wakePrice },
    size: 'small',
    onTap: (button: Button) => this.with((boss) => wake(boss, button)),
  });
  private readonly btnChuansong = make(Button, {
    ...{ name: 'btnChuansong', text: 'Teleport', style: actionStyle(132), children: this.moneyConsume },
    size: 'small',
    onTap: () => this.with((boss) => flyTo(boss, this.onLeave)),
  });
  private readonly btnGo = make(Button, {
    ...{ name: 'btnGo', text: 'Go', style: actionStyle(92) },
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
      <Row gap={10}>{[this.mapName, this.txtNeedlv]}</Row>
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
    const { monsterConfig, config, time } = boss;
    const { head } = this;
    head.color = awake ? 'Violet' : 'Ink';
    head.src = headOf(monsterConfig.monsteHead);
    head.node.alpha = awake ? 1 : 0.55;
    this.txtLeader.text = monsterConfig.name;
    this.mapName.text = zoneTable.get(config.mapId)?.name ?? '';
    this.txtNeedlv.text = `Lv ${config.openLv}`;
    this.txtNeedlv.color = GlobalData.playerData.level >= config.openLv ? good : bad;
    this.btnGo.visible = this.btnChuansong.visible = awake;
    this.sleep.visible = this.btnUpdate.visible = !awake;
    this.txtCdt.color = awake ? good : bad;
    this.txtCdt.init('{0}', 'Refreshed', undefined, () => this.updateByDataSource());
    this.txtCdt.startTimer(awake ? 0 : time - SvrTimeUtils.svrCurTime);
    const price = priceOf(boss);
    this.wakePrice.refill(price !== undefined && <PriceTag icon="boundGems" text={`${price}`} />);
    this.moneyConsume.refill(fare() > 0 && <PriceTag icon="merit" text={`${fare()}`} />);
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
