/*
 * Draws a buff in layers: background, picture, sweep for the time, and number of stacks. The
 * constructor builds the layers once, and each update from the data source sets them all anew. The
 * picture appears when it has loaded, and the tile keeps its hold on it until the next update or
 * its own end. A tap builds the tooltip from the data at that moment.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { DateUtils } from '../../core/time/date-utils';
import { MINUTE, TimeDisplay } from '../../core/time/time-display';
import type { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { Pressable } from '../../engine/touch/pressable';
import { fetchPicture } from '../../ui/kit/fetch-picture';
import { numberText } from '../../ui/kit/number';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { Sweep } from '../../ui/kit/sweep';
import { textColor } from '../../ui/kit/theme';
import { TipsManager } from '../../ui/tips/tips-manager';
import { ListItem } from '../../ui/widgets/list-item';
import type { Buff } from '../../world/things/buff';
import { buffTimeLeft } from './flags';
import './skins';

const TILE_SIZE = 44;
const PICTURE_SIZE = 34;

/**
 * Rounds seconds up: 4200 ms gives "5 s", and a buff about to end still shows "1 s", not "0 s".
 */
const formatTimeLeft = (ms: number): string =>
  ms < MINUTE ? `${Math.ceil(ms / 1000)} s` : DateUtils.formatLeftTime(ms, TimeDisplay.DISPLAY_SPECIAL_1);

/** Tile for one buff: its picture, remaining time and number of stacks. A tap shows its tooltip. */
export class BuffItemComp extends ListItem<Buff> {
  private readonly bg = new SkinSprite('buffGood', TILE_SIZE, TILE_SIZE);
  private readonly imgIcon = new Sprite({ x: (TILE_SIZE - PICTURE_SIZE) / 2, y: (TILE_SIZE - PICTURE_SIZE) / 2 });
  private readonly sweep = new Sweep(undefined, 0);
  private readonly layers = numberText(22);
  private hold?: AssetHold;

  constructor(node?: Node) {
    super(node);
    const { bg, imgIcon, sweep, layers } = this;
    sweep.grows = true;
    sweep.size = TILE_SIZE;
    sweep.skin = 'buffSweep';
    // The number hangs by its lower right corner, at 48, 50, so it sticks out of the tile a little
    // and grows to the left.
    layers.anchor.set(1);
    layers.position.set(TILE_SIZE + 4, TILE_SIZE + 6);
    this.style = { width: TILE_SIZE, height: TILE_SIZE };
    this.node.addChild(bg, imgIcon, sweep.node, layers);
    this.node.addComponent(Pressable).onTap = () => this.tips();
  }

  init(buff: Buff): void {
    this.dataSource = buff;
  }

  /** Shows a tooltip with the name, description and remaining time of the buff. */
  tips(): void {
    if (!this.dataSource) return;
    const { name, desc } = this.dataSource.model;
    const left = buffTimeLeft(this.dataSource);
    const lines = [`<color=${textColor.ink.gold}>${name}</color>`, desc];
    if (left > 0) lines.push(`<color=${textColor.ink.muted}>${formatTimeLeft(left)} left</color>`);
    TipsManager.showTipsDlg({ tipsData: lines.join('<br/>'), target: this.node });
  }

  override onDestroy(): void {
    this.hold?.release();
  }

  protected override updateByDataSource(): void {
    const { model, count, lastTime } = this.dataSource!;
    this.name = model.id;
    this.bg.skin = model.causeType === 1 ? 'buffGood' : 'buffBad';
    this.layers.text = count > 1 ? `${count}` : '';
    // The field keeps one hold at a time, so the old one has to be given back before it is
    // overwritten.
    this.hold?.release();
    // Otherwise the old picture would stand for the new buff until the new one has loaded.
    this.imgIcon.visible = false;
    const address = DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(model.icon, '.png', IMG_URL_TYPE.BUFF_ICON));
    this.hold = fetchPicture(address, PICTURE_SIZE, (texture) => {
      Object.assign(this.imgIcon, { texture, visible: true });
    });
    // With 4000 left of a buff whose model lasts 10000, this leads to `startCountdown(4000,
    // 10000)`, not to a countdown from a full 4000.
    const left = buffTimeLeft(this.dataSource!);
    // For a buff that began earlier, the server sends only the remaining time as `lastTime`.
    if (left > 0) this.sweep.startCountdown(left, Math.max(lastTime, model.lastTime));
    else this.sweep.stop();
  }
}
