import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box, Row, whole } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { swell } from '../../ui/kit/gestures';
import { SkinPicture } from '../../ui/kit/icon';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { ItemCell } from '../widgets/item-cell';
import { aroundCircle, craftingFloor, REACH } from './floor';
import { MaterialPlace, SIDE, WIDTH } from './material-place';
import { isMissing, type Material } from './recipes';
import './skins';

const TARGET = 140;
/** Seconds between two materials, and until they are in the middle. */
const NEXT = 0.03;
const TOGETHER = 0.24;

const HINT =
  '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose Recipe</color></outline>';

/** What is made lies in the middle of what it is made of. */
export class CraftingCircle extends Box {
  onChoose?: () => void;
  private readonly places: MaterialPlace[] = [];
  private target = '';
  private enough?: string;
  private stopCraft?: () => void;
  private readonly floor = new Scene();
  private readonly itemcell = make(ItemCell, { name: 'itemcell', size: TARGET });
  private readonly nodeAdd = make(Row, {
    name: 'btn_Add',
    skin: 'slotEmpty',
    justify: 'center',
    style: whole,
    onTap: () => this.onChoose?.(),
    children: <SkinPicture skin="add" />,
  });
  private readonly addHeChengTip = make(Row, {
    skin: 'materialCount',
    visible: false,
    style: { position: 'absolute', top: TARGET + 36, height: 44, paddingHorizontal: 18 },
    children: <RichText ground="ink" text={HINT} />,
  });
  private readonly flash = make(Flash, { style: whole });
  private readonly sparks = make(Sparks, { style: whole });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, minHeight: 440, alignItems: 'center', justifyContent: 'center' };
    this.append([
      this.floor,
      <Row justify="center" style={{ width: TARGET, height: TARGET }}>
        {[this.flash, this.itemcell, this.nodeAdd, this.sparks, this.addHeChengTip]}
      </Row>,
    ]);
  }

  /** Without a target the player is to choose one. */
  show(target: string, materials: readonly Material[]): void {
    if (target !== this.target) this.rest();
    this.target = target;
    this.itemcell.visible = !!target;
    this.nodeAdd.visible = !target;
    if (target) this.itemcell.init({ tempId: target }, { isShowFuwenJob: true });
    while (this.places.length < materials.length) this.addPlace();
    for (const [i, place] of this.places.entries()) {
      place.visible = i < materials.length;
      if (materials[i]) place.material = materials[i];
    }
    this.paint(materials);
    this.arrange();
  }

  /** Here is where to begin. */
  beckon(): void {
    const { node } = this.addHeChengTip;
    const [up, down] = [{ scale: motion.isReduced ? 1 : 1.05 }, { scale: 1 }];
    node.visible = true;
    move(node)
      .to(0.5, up, 'sineIn')
      .to(0.5, down, 'sineIn')
      .to(0.5, up, 'sineIn')
      .to(0.5, down, 'sineIn')
      .call(() => {
        node.visible = false;
      })
      .start();
  }

  /** The materials run together, and it is made. */
  craft(): void {
    this.rest();
    if (!motion.isReduced)
      for (const [i, { x, y }] of this.spots().entries()) this.places[i]!.spend({ x: -x, y: -y }, i * NEXT);
    this.stopCraft = this.scheduleOnce(() => {
      this.flash.play();
      this.sparks.play();
      swell(this.itemcell.node);
    }, TOGETHER);
  }

  onResize(): void {
    this.arrange();
  }

  private rest(): void {
    stopMotions(this.addHeChengTip.node);
    this.addHeChengTip.visible = false;
    this.stopCraft?.();
    for (const place of this.places) place.rest();
  }

  private addPlace(): void {
    const place = new MaterialPlace();
    this.places.push(place);
    this.append(place);
  }

  /** Painting takes a while: only when the lines are others. */
  private paint(materials: readonly Material[]): void {
    const enough = materials.map((material) => !isMissing(material));
    if (enough.join() === this.enough) return;
    this.enough = enough.join();
    this.floor.makeDrawing = craftingFloor(enough);
  }

  private spots() {
    return aroundCircle(this.places.filter(({ visible }) => visible).length, this.node.height * REACH);
  }

  private arrange(): void {
    const { width, height } = this.node;
    for (const [i, { x, y }] of this.spots().entries())
      this.places[i]!.style = { left: width / 2 + x - WIDTH / 2, top: height / 2 + y - SIDE / 2 };
  }
}
