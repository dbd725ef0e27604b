import { move } from '../../engine/motion';
import type { Thing } from '../things/thing';
import { nameText } from './name-text';

type Speaker = Pick<Thing, 'node' | 'home' | 'topHeight'>;

interface FloatStyle {
  fontSize: number;
  color: string;
  /** All letters in the world have the same outline. */
  outlineWidth?: number;
}

const RISE = 60;
const SECONDS = 1;

/** Short texts that rise over an entity: what it casts, or what the player has gained by it. */
export class FlutTextComp {
  /** Shows after so many milliseconds, and stays for so many seconds before it rises. */
  static playText(thing: Speaker, text: string, delay: number, style: FloatStyle, stay = 0): void {
    const { node, home, topHeight } = thing;
    // It stays when the entity is gone: a monster has died before its experience has been read.
    const { topNode } = home.scene;
    const y = node.y - topHeight - style.fontSize;
    const letters = topNode.addChild(nameText(style.fontSize));
    Object.assign(letters, { text, tint: style.color, x: node.x, y, visible: false });
    move(letters, topNode)
      .delay(delay / 1000)
      .call(() => {
        letters.visible = true;
      })
      .delay(stay)
      .together(
        move(letters).to(SECONDS, { y: y - RISE }, 'quadOut'),
        move(letters).to(SECONDS, { alpha: 0 }, 'quadIn'),
      )
      .call(() => letters.destroy())
      .start();
  }

  /** Rises as soon as it shows. */
  static playText2(thing: Speaker, text: string, delay: number, style: FloatStyle): void {
    FlutTextComp.playText(thing, text, delay, style);
  }
}
