import { Graphics } from 'pixi.js';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { UserModelComp } from '../../model/user-model-comp';
import { type Drawing, rect } from '../art/drawing';
import { eveningStage, stage } from '../art/stage';
import { Box, Column } from '../box';
import { Flash } from '../burst';
import { swell } from '../gestures';
import type { IconName } from '../icon-names';
import { type CellContent, ItemCell, type PlaceMarks } from '../item-cell';
import { Scene } from '../scene';

/** What lies in a place, and what belongs to the place itself: that stays when the piece goes. */
export interface WornSlot extends PlaceMarks {
  content: CellContent | null;
}

/** What belongs in each of the sixteen places, in the order in which the server counts them. */
export const placeIcons: readonly IconName[] = [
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

const forms = {
  /** Armour stands to his left, jewels to his right, and what he holds at his hands. */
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
  /** Armour from head to foot on one side; on the other what he holds, and his jewels. */
  high: { side: 72, left: [[2, 3, 5, 6, 7, 8, 10, 11]], right: [[0, 1, 9, 4, 12, 13, 14, 15]] },
} as const;

const GAP = 8;
const PADDING = 12;
const LOW = 384;
/** Where his feet stand on the picture of the hills, and here, in parts of the height. */
const DRAWN = { width: 658, feet: 334 };
const FEET = 0.82;
/** Models are some 125 high, and as wide with all that they hold. */
const TALL = 219;
const WIDE = 175;
/** Beside his mount he is smaller, and stands so far to the left: both have room between the cells. */
const MOUNT = { size: 0.8, aside: -50 };
/** Seconds from one light to the next, however fast the levels come. */
const REST = 1;

/** They fill wide screens too. */
const hills = (parts: Drawing, meadow: string) => (width: number, height: number) => {
  const feet = height * FEET;
  const scale = Math.max((1.05 * height) / LOW, width / DRAWN.width);
  return [
    { d: rect(0, feet, width, height - feet), fill: meadow },
    { x: (width - DRAWN.width * scale) / 2, y: feet + 4 - DRAWN.feet * scale, scale, parts },
  ];
};
const day = hills(stage, '#22514F');
const evening = hills(eveningStage, '#282450');

/** Somebody between the sixteen things that he wears. What else belongs there stands above and below him. */
export class WornStage extends Box {
  readonly figure = new UserModelComp();
  readonly cells: readonly ItemCell[];
  onSelect?: (place: number) => void;
  private readonly ground = make(Scene, { makeDrawing: day });
  private readonly middle = make(Column, { grow: 1, align: 'center', justify: 'space-between' });
  private readonly light = new Flash(new Node());
  /** No light falls on what lies beside the stage. */
  private readonly opening = new Graphics();
  private isLit = false;
  private isBeforeMount = false;
  private isLate = false;
  private chosen = 0;

  constructor(form: keyof typeof forms = 'low') {
    super();
    const { side, left, right } = forms[form];
    this.gap = GAP;
    this.style = { padding: PADDING, ...(form === 'low' ? { height: LOW } : { flexGrow: 1, flexBasis: 0 }) };
    this.cells = placeIcons.map((slot, place) =>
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

  /** Changes one place and nothing else. */
  setSlot(place: number, { content, ...marks }: WornSlot): void {
    const cell = this.cells[place]!;
    cell.content = content;
    cell.showPlace(marks);
  }

  set selected(place: number) {
    this.cells[this.chosen]!.selected = false;
    this.cells[place]!.selected = true;
    this.chosen = place;
  }

  /** Another light, for another set. */
  set isEvening(isEvening: boolean) {
    if (isEvening === this.isLate) return;
    this.isLate = isEvening;
    this.ground.makeDrawing = isEvening ? evening : day;
  }

  /** Whether his mount stands behind him. */
  set hasMount(hasMount: boolean) {
    if (hasMount === this.isBeforeMount) return;
    this.isBeforeMount = hasMount;
    this.onResize(this.node.width, this.node.height);
  }

  /** A place has gained a level. Whether there was light too: it rests for a moment after each time. */
  celebrate(place: number): boolean {
    const { node } = this.cells[place]!;
    swell(node);
    if (this.isLit) return false;
    this.isLit = true;
    this.scheduleOnce(() => {
      this.isLit = false;
    }, REST);
    const at = this.node.toLocal({ x: node.width / 2, y: node.height / 2 }, node);
    this.light.node.position.set(at.x, at.y);
    this.light.play();
    return true;
  }

  onResize(width: number, height: number): void {
    this.opening.clear().rect(0, 0, width, height).fill('#FFFFFF');
    const { size, aside } = this.isBeforeMount ? MOUNT : { size: 1, aside: 0 };
    const scale = size * Math.min(height / TALL, width / WIDE);
    this.figure.node.position.set(width / 2 + aside * scale, height * FEET);
    this.figure.node.scale.set(scale);
  }
}
