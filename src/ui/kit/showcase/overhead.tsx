import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { Column } from '../box';
import { Label } from '../label';
import { textColor } from '../theme';
import type { Exhibit } from './exhibit';

const WIDTH = 320;
export const OVERHEAD = 146;

/** What others read over a head: its lower edge is 146 below its place. */
export class Overhead extends Column {
  constructor(node?: Node) {
    super(node);
    this.style = { width: WIDTH, height: OVERHEAD, alignItems: 'center', justifyContent: 'flex-end' };
    this.node.x = -WIDTH / 2;
  }

  show({ name, title }: NonNullable<Exhibit['overhead']>): void {
    this.refill([
      <Image src={title} style={{ width: 308, height: 110 }} />,
      <Label look="motto" color={textColor.ink.gold} text={name} />,
    ]);
  }
}
