import { Graphics } from 'pixi.js';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { UserModelComp } from '../../model/user-model-comp';
import { swell } from '../animations';
import { type Drawing, rect } from '../art/drawing';
import { eveningStage, stage } from '../art/stage';
import { Box, Column } from '../box';
import { Flash } from '../burst';
import type { IconName } from '../icon-names';
import { type CellContent, ItemCell, type SlotMarks } from '../item-cell';
import { Scene } from '../scene';

/** Gear slot: the item in it, and the marks of the slot itself, which stay when the item is taken off. */
export interface WornSlot extends SlotMarks {
  content: CellContent | null;
}

/** Icons of the sixteen gear slots, in the order of the server's slot numbers. */
export const slotIcons: readonly IconName[] = [
  'weapon',
  'offHand',
  'head',
  'shoulders',
  'necklace',
  'chest',
  'cloak',
  'wrists',
  'hands',
  'belt',
  'legs',
  'feet',
  'ring',
  'ring',
  'trinket',
  'trinket',
];

const slotLayouts = {
  /** Armour at the left of the character, jewellery at the right, weapons beside the hands. */
  low: {
    side: 84,
    left: [
      [2, 3, 5, 10],
      [6, 7, 8, 0],
    ],
    right: [
      [4, 9, 11, 1],
      [12, 13, 14, 15],
    ],
  },
  /** Armour from head to foot at the left; weapons and jewellery at the right. */
  high: { side: 72, left: [[2, 3, 5, 6, 7, 8, 10, 11]], right: [[0, 1, 9, 4, 12, 13, 14, 15]] },
} as const;

const CELL_GAP = 8;
const EDGE_PADDING = 12;
const LOW_STAGE_HEIGHT = 384;
/**
 * Width of the hills in their own drawing, and the height of a figure's feet on it. On this stage, feet stand at a
 * share of the height.
 */
const HILLS_DRAWING_SIZE = { width: 658, feet: 334 };
const FEET_HEIGHT_SHARE = 0.82;
/**
 * Height and width that a character needs on the stage, in pixels of the model. Models are some 125 high, and as wide
 * with their weapons.
 */
const FIGURE_HEIGHT = 219;
const FIGURE_WIDTH = 175;
/** Scale and offset of a character whose mount stands behind it, so that both fit between the cells. */
const FIGURE_BESIDE_MOUNT = { size: 0.8, aside: -50 };
/** Minimum seconds from one flash to the next, however fast slots gain levels. */
const MIN_FLASH_INTERVAL_SECONDS = 1;

/** Returns a drawing of hills that also fills wide screens. */
const makeHills = (parts: Drawing, meadow: string) => (width: number, height: number) => {
  const feet = height * FEET_HEIGHT_SHARE;
  const scale = Math.max((1.05 * height) / LOW_STAGE_HEIGHT, width / HILLS_DRAWING_SIZE.width);
  return [
    { d: rect(0, feet, width, height - feet), fill: meadow },
    { x: (width - HILLS_DRAWING_SIZE.width * scale) / 2, y: feet + 4 - HILLS_DRAWING_SIZE.feet * scale, scale, parts },
  ];
};
const dayHills = makeHills(stage, '#22514F');
const eveningHills = makeHills(eveningStage, '#282450');

/** Character between the sixteen gear slots. Children stand above and below the character. */
export class WornStage extends Box {
  readonly figure = new UserModelComp();
  readonly cells: readonly ItemCell[];
  onSelect?: (place: number) => void;
  private readonly ground = make(Scene, { makeDrawing: dayHills });
  private readonly middle = make(Column, { grow: 1, align: 'center', justify: 'space-between' });
  private readonly light = new Flash(new Node());
  /** Mask that keeps the flash within the stage. */
  private readonly opening = new Graphics();
  private isLit = false;
  private isBeforeMount = false;
  private isLate = false;
  private chosen = 0;

  constructor(form: keyof typeof slotLayouts = 'low') {
    super();
    const { side, left, right } = slotLayouts[form];
    this.gap = CELL_GAP;
    this.style = {
      padding: EDGE_PADDING,
      ...(form === 'low' ? { height: LOW_STAGE_HEIGHT } : { flexGrow: 1, flexBasis: 0 }),
    };
    this.cells = slotIcons.map((slot, place) =>
      make(ItemCell, { name: `equip${place}`, size: side, slot, onTap: () => this.onSelect?.(place) }),
    );
    const column = (part: readonly number[]) => (
      <Column justify="space-between">{part.map((place) => this.cells[place])}</Column>
    );
    this.append([this.ground, this.figure]);
    this.node.addChild(this.opening, this.light.node);
    this.light.node.mask = this.opening;
    this.light.node.scale.set(0.6);
    this.append([left.map(column), this.middle, right.map(column)]);
  }

  override set children(children: Child) {
    this.middle.children = children;
  }

  set worn(slots: readonly WornSlot[]) {
    for (const [place, slot] of slots.entries()) this.setSlot(place, slot);
  }

  /** Updates a single slot. */
  setSlot(place: number, { content, ...marks }: WornSlot): void {
    const cell = this.cells[place]!;
    cell.content = content;
    cell.showSlotMarks(marks);
  }

  set selected(place: number) {
    this.cells[this.chosen]!.selected = false;
    this.cells[place]!.selected = true;
    this.chosen = place;
  }

  /** Shows the hills in the evening, to tell another set of gear from the first. */
  set isEvening(isEvening: boolean) {
    if (isEvening === this.isLate) return;
    this.isLate = isEvening;
    this.ground.makeDrawing = isEvening ? eveningHills : dayHills;
  }

  /** Whether the character's mount stands behind the character. */
  set hasMount(hasMount: boolean) {
    if (hasMount === this.isBeforeMount) return;
    this.isBeforeMount = hasMount;
    this.onResize(this.node.width, this.node.height);
  }

  /**
   * Animates a slot that has gained a level. Returns whether there was a flash, too: flashes need a pause between them.
   */
  animateLevelGain(place: number): boolean {
    const { node } = this.cells[place]!;
    swell(node);
    if (this.isLit) return false;
    this.isLit = true;
    this.scheduleOnce(() => {
      this.isLit = false;
    }, MIN_FLASH_INTERVAL_SECONDS);
    const at = this.node.toLocal({ x: node.width / 2, y: node.height / 2 }, node);
    this.light.node.position.set(at.x, at.y);
    this.light.play();
    return true;
  }

  onResize(width: number, height: number): void {
    this.opening.clear().rect(0, 0, width, height).fill('#FFFFFF');
    const { size, aside } = this.isBeforeMount ? FIGURE_BESIDE_MOUNT : { size: 1, aside: 0 };
    const scale = size * Math.min(height / FIGURE_HEIGHT, width / FIGURE_WIDTH);
    this.figure.node.position.set(width / 2 + aside * scale, height * FEET_HEIGHT_SHARE);
    this.figure.node.scale.set(scale);
  }
}
