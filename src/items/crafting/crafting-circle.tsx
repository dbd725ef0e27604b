import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { motion } from '../../ui/kit/appear';
import { Box, fillParent, Row } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { ItemCell } from '../widgets/item-cell';
import { craftingFloor, positionsOnRing, RING_RADIUS_SHARE } from './floor';
import { MATERIAL_SIZE, MATERIAL_WIDTH, MaterialPlace } from './material-place';
import { isMaterialMissing, type Material } from './recipes';
import './skins';

const TARGET_ITEM_SIZE = 140;
/** Seconds between the starts of two materials that fly to the middle. */
const MATERIAL_INTERVAL_SECONDS = 0.03;
/** Seconds until all materials are in the middle. */
const MERGE_SECONDS = 0.24;

const CHOOSE_HINT =
  '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose Recipe</color></outline>';

/** Circle in the crafting dialog: the item to be made lies in the middle, its materials lie around it. */
export class CraftingCircle extends Box {
  onChoose?: () => void;
  private readonly places: MaterialPlace[] = [];
  private target = '';
  private enough?: string;
  private stopCraft?: () => void;
  private readonly floor = new Scene();
  private readonly itemcell = make(ItemCell, { name: 'itemcell', size: TARGET_ITEM_SIZE });
  private readonly nodeAdd = make(Row, {
    name: 'btn_Add',
    skin: 'slotEmpty',
    justify: 'center',
    style: fillParent,
    onTap: () => this.onChoose?.(),
    children: <SkinPicture skin="add" />,
  });
  private readonly addHeChengTip = make(Row, {
    skin: 'materialCount',
    visible: false,
    style: { position: 'absolute', top: TARGET_ITEM_SIZE + 36, height: 44, paddingHorizontal: 18 },
    children: <RichText ground="ink" text={CHOOSE_HINT} />,
  });
  /** Says what the two numbers below each material are. */
  private readonly legend = make(Label, {
    look: 'small',
    color: textColor.ink.muted,
    text: 'You have / needed',
    style: { position: 'absolute', left: 22, top: 18 },
  });
  private readonly flash = make(Flash, { style: fillParent });
  private readonly sparks = make(Sparks, { style: fillParent });

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, minHeight: 440, alignItems: 'center', justifyContent: 'center' };
    this.append([
      this.floor,
      this.legend,
      <Row justify="center" style={{ width: TARGET_ITEM_SIZE, height: TARGET_ITEM_SIZE }}>
        {[this.flash, this.itemcell, this.nodeAdd, this.sparks, this.addHeChengTip]}
      </Row>,
    ]);
  }

  /** Shows the item and its materials. With an empty `target` the player is asked to choose a recipe. */
  show(target: string, materials: readonly Material[]): void {
    if (target !== this.target) this.stopAnimations();
    this.target = target;
    this.itemcell.visible = !!target;
    this.nodeAdd.visible = !target;
    this.legend.visible = !!target;
    if (target) this.itemcell.init({ tempId: target }, { isShowFuwenJob: true });
    while (this.places.length < materials.length) this.addMaterialPlace();
    for (const [i, place] of this.places.entries()) {
      place.visible = i < materials.length;
      if (materials[i]) place.material = materials[i];
    }
    this.updateFloor(materials);
    this.positionMaterials();
  }

  /** Shows the pulsing hint that tells the player to choose a recipe. */
  showChooseHint(): void {
    const { node } = this.addHeChengTip;
    const [up, down] = [{ scale: motion.isReduced ? 1 : 1.05 }, { scale: 1 }];
    node.visible = true;
    animate(node)
      .to(0.5, up, 'sineIn')
      .to(0.5, down, 'sineIn')
      .to(0.5, up, 'sineIn')
      .to(0.5, down, 'sineIn')
      .call(() => {
        node.visible = false;
      })
      .start();
  }

  /** Plays the animation in which the materials fly together and become the item. */
  playCrafting(): void {
    this.stopAnimations();
    if (!motion.isReduced)
      for (const [i, { x, y }] of this.materialPositions().entries())
        this.places[i]!.flyToMiddle({ x: -x, y: -y }, i * MATERIAL_INTERVAL_SECONDS);
    this.stopCraft = this.scheduleOnce(() => {
      this.flash.play();
      this.sparks.play();
      swell(this.itemcell.node);
    }, MERGE_SECONDS);
  }

  onResize(): void {
    this.positionMaterials();
  }

  private stopAnimations(): void {
    stopMotions(this.addHeChengTip.node);
    this.addHeChengTip.visible = false;
    this.stopCraft?.();
    for (const place of this.places) place.resetAnimation();
  }

  private addMaterialPlace(): void {
    const place = new MaterialPlace();
    this.places.push(place);
    this.append(place);
  }

  /** Redraws the floor only if other materials are sufficient now: drawing it takes long. */
  private updateFloor(materials: readonly Material[]): void {
    const enough = materials.map((material) => !isMaterialMissing(material));
    if (enough.join() === this.enough) return;
    this.enough = enough.join();
    this.floor.makeDrawing = craftingFloor(enough);
  }

  private materialPositions() {
    return positionsOnRing(this.places.filter(({ visible }) => visible).length, this.node.height * RING_RADIUS_SHARE);
  }

  private positionMaterials(): void {
    const { width, height } = this.node;
    for (const [i, { x, y }] of this.materialPositions().entries())
      this.places[i]!.style = { left: width / 2 + x - MATERIAL_WIDTH / 2, top: height / 2 + y - MATERIAL_SIZE / 2 };
  }
}
