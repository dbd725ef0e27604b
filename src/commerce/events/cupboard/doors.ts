import { AudioManager } from '../../../core/audio-manager';
import { Component } from '../../../engine/component';
import { move, stopMotions } from '../../../engine/motion';
import { motion } from '../../../ui/kit/appear';
import { Painting } from '../../../ui/kit/painting';
import { DOOR, door, KNOB, knob, SHELF } from './cupboard-art';

const TURN = 0.2;
const TREMOR = 0.04;

function paint(makeDrawing: typeof door, width: number, height: number): Painting {
  const painting = new Painting();
  painting.node.setSize(width, height);
  painting.makeDrawing = makeDrawing;
  return painting;
}

/** Two doors before a shelf. They turn in their hinges at its sides. */
export class Doors extends Component {
  private readonly leaves = [1, -1].map((side) => {
    const leaf = paint(door, DOOR.width, DOOR.height).node;
    const handle = paint(knob, KNOB, KNOB).node;
    handle.position.set(DOOR.width - KNOB - 6, (DOOR.height - KNOB) / 2);
    leaf.addChild(handle);
    leaf.x = side > 0 ? 0 : SHELF.width;
    this.node.addChild(leaf);
    return { leaf, handle, side };
  });
  private isShut = true;

  constructor() {
    super();
    for (const { leaf, side } of this.leaves) leaf.scale.x = side;
  }

  /** `delay`: seconds until then. */
  turn(isShut: boolean, delay = 0): void {
    if (isShut === this.isShut) return;
    this.isShut = isShut;
    for (const { leaf, handle, side } of this.leaves) {
      stopMotions(leaf);
      stopMotions(handle);
      leaf.visible = true;
      const way = move(leaf, this)
        .delay(delay)
        .to(motion.isReduced ? 0 : TURN, { scale: { x: isShut ? side : 0 } }, isShut ? 'backOut' : 'quadIn');
      if (isShut) way.call(() => this.tremble(handle));
      else way.call(() => (leaf.visible = false));
      way.start();
    }
  }

  private tremble(handle: Painting['node']): void {
    AudioManager.getInstance().playSound('close_doors.mp3');
    if (motion.isReduced) return;
    const y = (DOOR.height - KNOB) / 2;
    move(handle, this)
      .to(TREMOR, { y: y + 4 })
      .to(TREMOR, { y: y - 3 })
      .to(TREMOR, { y })
      .start();
  }
}
