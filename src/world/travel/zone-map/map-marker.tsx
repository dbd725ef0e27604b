import { type Child, Component } from '../../../engine/component';
import { Image } from '../../../engine/image';
import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import type { Point } from '../../geometry/thing-utils';
import { mapScale } from './map-sheet';

const WIDTH = 280;
const TITLE = 44;
/** A quest mark sinks and rises by so many pixels. */
const BOB = 5;

/** Something on the map of a zone: a picture at its place, and what is to be said of it. */
export class MapMarker extends Component {
  /** Stands with its middle at the place. */
  picture?: Child;
  /** How high the picture is. */
  size = 44;
  text = '';
  color: string = textColor.ink.text;
  /** Stands below the text. */
  tag?: Child;
  private readonly label = make(Label, { name: 'txt_chuansong', look: 'nameTag' });
  private readonly imgTitle = make(Image, { name: 'imgTitle', style: { width: TITLE, height: TITLE } });

  view = () => {
    Object.assign(this.label, { text: this.text, color: this.color });
    return (
      <Column align="center" style={{ width: WIDTH, marginLeft: -WIDTH / 2, marginTop: -this.size / 2 }}>
        <Column style={{ position: 'absolute', top: -TITLE + 4 }}>{this.imgTitle}</Column>
        <Row justify="center" style={{ height: this.size }}>
          {this.picture}
        </Row>
        {this.text && this.label}
        {this.tag}
      </Column>
    );
  };

  /** A point of the map. */
  set place({ x, y }: Point) {
    this.node.position.set(x * mapScale, y * mapScale);
  }

  /** The address of a quest mark; empty: there is none. */
  set title(address: string) {
    if (address === this.imgTitle.src) return;
    const { node } = this.imgTitle;
    this.imgTitle.src = address;
    stopMotions(node);
    node.y = 0;
    if (!address) return;
    move(node)
      .by(0.2, { y: BOB }, 'sineInOut')
      .delay(0.2)
      .by(0.2, { y: -BOB }, 'sineInOut')
      .delay(0.2)
      .repeat()
      .start();
  }
}
