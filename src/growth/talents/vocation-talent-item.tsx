import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/pictures/sprite';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { spreadLight, startPulse, stopPulse, swell } from '../../ui/kit/animations';
import { motion } from '../../ui/kit/appear';
import { Box } from '../../ui/kit/box';
import { levelRing } from '../../ui/kit/level-ring';
import { Medallion } from '../../ui/kit/medallion';
import { Rate } from '../../ui/kit/rate';
import { roundTexture } from '../../ui/kit/round';
import { color } from '../../ui/kit/theme';
import { canTakePoint } from './rules';
import './skins';
import { Stem } from './stem';
import { TALENT_COLUMN_COUNT, TALENT_ROW_COUNT, type TalentModel, talentPicture, talentRowOf } from './talents';

const TALENT_SIZE = 96;
/** Size of the last talent of a page. */
const LAST_TALENT_SIZE = 112;
const PLUS_SIZE = 34;
/** Space between a line and the talents at its ends. */
const LINE_GAP = 4;
/** Seconds in which a newly learned talent gets its colours. */
const COLOUR_SECONDS = 0.3;

export interface TalentCellData {
  /** Talent in this cell. `undefined`: the cell is empty. */
  talentModel?: TalentModel;
  /** All talents of the page. */
  talentList: readonly TalentModel[];
  /** Whether the player can only look at the talent. */
  onlyShow: boolean;
  /** Whether the player has points left. */
  hasPoints: boolean;
  /** Whether the talent belongs to another player. */
  isOther: boolean;
}

/**
 * Cell of a talent page. A learned talent is coloured, one that can be learned now has a plus, and all others are only
 * outlines.
 */
export class VocationTalentItem extends Box {
  private readonly linePanel = new Stem();
  private readonly bgLight = new Sprite({ anchor: 0.5, tint: color.gold3, visible: false });
  private readonly icon = new Medallion();
  private readonly ring = new Sprite({ anchor: 0.5 });
  private readonly frame = new Sprite({ anchor: 0.5, visible: false });
  private readonly rate = new Rate();
  private readonly plus = new Sprite({ anchor: 0.5, texture: roundTexture('learnable', PLUS_SIZE) });
  private readonly offset = make(Box, { onTap: () => this.onOffsetBtnClick() });
  private shown?: TalentCellData;
  private index = 0;
  onChoose = () => {};

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.style = { justifyContent: 'center', alignItems: 'center' };
    this.node.addChild(this.linePanel.node);
    this.offset.node.addChild(this.bgLight);
    this.offset.children = this.icon;
    this.offset.node.addChild(this.ring, this.frame);
    this.offset.children = this.rate;
    this.offset.node.addChild(this.plus);
    this.append(this.offset);
  }

  /** Index of the cell on the page, row by row. */
  get talentIndex(): number {
    return this.index;
  }

  setTalentIndex(index: number): void {
    this.index = index;
  }

  get row(): number {
    return Math.floor(this.index / TALENT_COLUMN_COUNT);
  }

  get talent(): TalentModel | undefined {
    return this.shown?.talentModel;
  }

  init(place: TalentCellData): void {
    this.shown = place;
    const { talent } = this;
    this.offset.visible = !!talent;
    this.linePanel.visible = !!talent && !!talentRowOf(talent).preTelent;
    if (!talent) return;
    this.offset.name = talent.id;
    this.drawTalent(talent, place);
    this.drawLine();
  }

  set selected(isSelected: boolean) {
    this.frame.visible = isSelected;
  }

  /**
   * Plays the animation of a new point: a ring of light spreads from the talent. At the first level the colours spread
   * from its middle, too.
   */
  playNewPoint(): void {
    const { node } = this.icon;
    spreadLight(this.bgLight, this);
    swell(this.ring, this);
    if (this.talent?.lv !== 1 || motion.isReduced) {
      swell(node, this);
      return;
    }
    node.scale.set(0.2);
    animate(node, this).to(COLOUR_SECONDS, { scale: 1 }, 'cubicOut').start();
  }

  override onResize(): void {
    this.drawLine();
  }

  private get talentSize(): number {
    return this.row === TALENT_ROW_COUNT - 1 ? LAST_TALENT_SIZE : TALENT_SIZE;
  }

  private drawTalent(talent: TalentModel, { talentList, onlyShow, hasPoints }: TalentCellData): void {
    const { talentSize: side } = this;
    const { lv } = talent;
    const row = talentRowOf(talent);
    const waits = !onlyShow && hasPoints && canTakePoint(talent, talentList);
    const isPainted = lv > 0 || waits;
    this.icon.size = side;
    this.icon.skill = talentPicture(row);
    this.icon.sketched = !isPainted;
    for (const part of [this.bgLight, this.ring, this.frame]) part.position.set(side / 2);
    this.ring.visible = isPainted;
    this.ring.texture = levelRing(side, lv, row.maxLv);
    this.bgLight.texture = roundTexture('beckon', side + 24);
    this.frame.texture = roundTexture('chosen', side + 22);
    this.plus.position.set(side - 8, 10);
    this.plus.visible = waits;
    this.rate.text = `${lv}/${row.maxLv}`;
    this.rate.look = lv === row.maxLv ? 'full' : isPainted ? 'part' : 'none';
    if (waits && !lv) startPulse(this.bgLight, this);
    else stopPulse(this.bgLight);
  }

  private drawLine(): void {
    const { talent, talentSize: side } = this;
    const { width, height } = this.node;
    if (!talent || !height) return;
    const { preTelent, preTelentLv } = talentRowOf(talent);
    const above = this.shown?.talentList.find(({ id }) => id === preTelent);
    if (!above) return;
    const length = (talent.row - above.row) * height - (TALENT_SIZE + side) / 2 - LINE_GAP * 2;
    this.linePanel.node.position.set(width / 2, (height - side) / 2 - LINE_GAP - length);
    this.linePanel.show(length, preTelentLv, above.lv);
  }

  private onOffsetBtnClick(): void {
    const { talentModel, onlyShow, isOther } = this.shown!;
    LayerManager.showDlgById(DialogName.VocationTalentDlgUI, { talentModel, onlyShow, isOther });
    this.onChoose();
  }
}
