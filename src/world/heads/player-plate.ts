import type { Node } from '../../engine/node';
import { PlateDetail } from '../things/head';
import { ComboPoints } from './combo-points';
import { HeadBase } from './head-base';
import { PlateBar } from './plate-bar';
import { PlateEffect } from './plate-effect';
import { PlatePicture } from './plate-picture';
import { PlateText } from './plate-text';

/** All parts that the name plate of a player can have. */
export class PlayerPlate extends HeadBase {
  readonly barMp = new PlateBar(this.plate, 'tagBarThin');
  readonly barHp = new PlateBar(this.plate);
  readonly txtHp = new PlateText(this.plate, 20);
  readonly lianjidian = new ComboPoints(this.plate);
  /** Icon of the class. */
  readonly icon = new PlatePicture(this.plate, 26);
  /** Badge of the military rank. */
  readonly junxianIcon = new PlatePicture(this.plate, 30);
  /** Badge of a mentor or trainee. */
  readonly daoshi = new PlatePicture(this.plate, 26);
  readonly txtGuildName = new PlateText(this.plate, 20);
  readonly chenghao = new PlatePicture(this.plate, 180, 64);
  /** Effects of worn titles. */
  readonly titleNodes = [new PlateEffect(this.plate), new PlateEffect(this.plate)];
  /** Second health bar, for a player who is capturing a flag. Everybody sees it, because he can be stopped. */
  readonly mxHp = new PlateBar(this.plate);
  readonly txtFlag = new PlateText(this.plate, 20);

  constructor(node?: Node) {
    super(node);
    this.txtFlag.text = 'Capturing Flag';
    this.plate.rows = [
      { middle: this.barMp },
      { middle: this.barHp, needs: PlateDetail.bars },
      { middle: this.txtHp, needs: PlateDetail.all },
      { middle: this.lianjidian },
      { middle: this.txtName, left: [this.icon, this.junxianIcon], right: [this.daoshi] },
      { middle: this.txtGuildName, needs: PlateDetail.all },
      { middle: this.mxHp, needs: PlateDetail.bars },
      { middle: this.txtFlag, needs: PlateDetail.bars },
      { middle: this.chenghao, needs: PlateDetail.all },
      ...this.titleNodes.map((middle) => ({ middle, needs: PlateDetail.all })),
    ];
  }
}
