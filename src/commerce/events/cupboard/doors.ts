import { AudioManager } from '../../../core/audio-manager';
import { Component } from '../../../engine/component';
import { animate, stopMotions } from '../../../engine/motion';
import { motion } from '../../../ui/kit/appear';
import { Painting } from '../../../ui/kit/painting';
import { DOOR_SIZE, door, KNOB_SIZE, knob, SHELF_SIZE } from './cupboard-art';

const DOOR_TURN_SECONDS = 0.2;
const HANDLE_SHAKE_SECONDS = 0.04;

function makeDoorPart(makeDrawing: typeof door, width: number, height: number): Painting {
  const painting = new Painting();
  painting.node.setSize(width, height);
  painting.makeDrawing = makeDrawing;
  return painting;
}

/** Two doors in front of a shelf, with hinges at the sides. */
export class Doors extends Component {
  private readonly leaves = [1, -1].map((side) => {
    const leaf = makeDoorPart(door, DOOR_SIZE.width, DOOR_SIZE.height).node;
    const handle = makeDoorPart(knob, KNOB_SIZE, KNOB_SIZE).node;
    handle.position.set(DOOR_SIZE.width - KNOB_SIZE - 6, (DOOR_SIZE.height - KNOB_SIZE) / 2);
    leaf.addChild(handle);
    leaf.x = side > 0 ? 0 : SHELF_SIZE.width;
    this.node.addChild(leaf);
    return { leaf, handle, side };
  });
  private isShut = true;

  constructor() {
    super();
    for (const { leaf, side } of this.leaves) leaf.scale.x = side;
  }

  /** Opens or shuts the doors after `delay` seconds. */
  openOrShutDoors(isShut: boolean, delay = 0): void {
    if (isShut === this.isShut) return;
    this.isShut = isShut;
    for (const { leaf, handle, side } of this.leaves) {
      stopMotions(leaf);
      stopMotions(handle);
      leaf.visible = true;
      const way = animate(leaf, this)
        .delay(delay)
        .to(
          motion.isReduced ? 0 : DOOR_TURN_SECONDS,
          { scale: { x: isShut ? side : 0 } },
          isShut ? 'backOut' : 'quadIn',
        );
      if (isShut) way.call(() => this.shakeHandle(handle));
      else way.call(() => (leaf.visible = false));
      way.start();
    }
  }

  private shakeHandle(handle: Painting['node']): void {
    AudioManager.getInstance().playSound('close_doors.mp3');
    if (motion.isReduced) return;
    const y = (DOOR_SIZE.height - KNOB_SIZE) / 2;
    animate(handle, this)
      .to(HANDLE_SHAKE_SECONDS, { y: y + 4 })
      .to(HANDLE_SHAKE_SECONDS, { y: y - 3 })
      .to(HANDLE_SHAKE_SECONDS, { y })
      .start();
  }
}
