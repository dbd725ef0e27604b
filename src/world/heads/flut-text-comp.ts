import { animate } from '../../engine/motion';
import type { Thing } from '../things/thing';
import { nameText } from './name-text';

type TextOwner = Pick<Thing, 'node' | 'home' | 'topHeight'>;

interface FloatStyle {
  fontSize: number;
  color: string;
  /** Ignored, because all texts in the world have the same outline. */
  outlineWidth?: number;
}

const RISE_HEIGHT = 60;
const RISE_SECONDS = 1;

/** Short texts that rise above an entity: the name of a skill, or what the player has gained. */
export class FlutTextComp {
  /** Shows a text after `delay` milliseconds. It rises after another `stay` seconds. */
  static playText(thing: TextOwner, text: string, delay: number, style: FloatStyle, stay = 0): void {
    const { node, home, topHeight } = thing;
    // Not a child of the entity, because the text must stay when a monster has died and is removed.
    const { topNode } = home.scene;
    const y = node.y - topHeight - style.fontSize;
    const letters = topNode.addChild(nameText(style.fontSize));
    Object.assign(letters, { text, tint: style.color, x: node.x, y, visible: false });
    animate(letters, topNode)
      .delay(delay / 1000)
      .call(() => {
        letters.visible = true;
      })
      .delay(stay)
      .together(
        animate(letters).to(RISE_SECONDS, { y: y - RISE_HEIGHT }, 'quadOut'),
        animate(letters).to(RISE_SECONDS, { alpha: 0 }, 'quadIn'),
      )
      .call(() => letters.destroy())
      .start();
  }

  /** Shows a text that rises immediately. */
  static playText2(thing: TextOwner, text: string, delay: number, style: FloatStyle): void {
    FlutTextComp.playText(thing, text, delay, style);
  }
}
