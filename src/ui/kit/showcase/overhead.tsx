import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { Column } from '../box';
import { Label } from '../label';
import { textColor } from '../theme';
import type { Exhibit } from './exhibit';

const OVERHEAD_WIDTH = 320;
export const OVERHEAD_HEIGHT = 146;

/** Name and title over the head of a character on a stage. The lower edge lies 146 pixels below its position. */
export class Overhead extends Column {
  constructor(node?: Node) {
    super(node);
    this.style = { width: OVERHEAD_WIDTH, height: OVERHEAD_HEIGHT, alignItems: 'center', justifyContent: 'flex-end' };
    this.node.x = -OVERHEAD_WIDTH / 2;
  }

  show({ name, title }: NonNullable<Exhibit['overhead']>): void {
    this.replaceChildren([
      <Image src={title} style={{ width: 308, height: 110 }} />,
      <Label look="motto" color={textColor.ink.gold} text={name} />,
    ]);
  }
}
