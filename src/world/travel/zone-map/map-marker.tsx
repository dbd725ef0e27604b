import { type Child, Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import { Image } from '../../../engine/pictures/image';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type Point, ThingUtils } from '../../geometry/thing-utils';
import { mapScale } from './map-scale';

const WIDTH = 280;
const TITLE = 44;
/** A quest mark sinks and rises by so many pixels, in so many seconds. */
const BOB = { way: 5, seconds: 0.2 };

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
  private readonly imgTitle = make(Image, { name: 'imgTitle', style: { width: TITLE, height: TITLE } });

  view = () => (
    <Column align="center" style={{ width: WIDTH, marginLeft: -WIDTH / 2, marginTop: -this.size / 2 }}>
      <Column style={{ position: 'absolute', top: 4 - TITLE }}>{this.imgTitle}</Column>
      <Row justify="center" style={{ height: this.size }}>
        {this.picture}
      </Row>
      {this.text && <Label name="txt_chuansong" look="nameTag" text={this.text} color={this.color} />}
      {this.tag}
    </Column>
  );

  /** In pixels of the map. */
  set place({ x, y }: Point) {
    this.node.position.set(x * mapScale(), y * mapScale());
  }

  set cell({ x, y }: Point) {
    this.place = ThingUtils.logicPos2PixesPos(x, y);
  }

  /** The address of a quest mark; empty: there is none. */
  set title(address: string) {
    if (address === this.imgTitle.src) return;
    const { node } = this.imgTitle;
    this.imgTitle.src = address;
    stopMotions(node);
    node.y = 0;
    if (!address) return;
    const { way, seconds } = BOB;
    move(node)
      .by(seconds, { y: way }, 'sineInOut')
      .delay(seconds)
      .by(seconds, { y: -way }, 'sineInOut')
      .delay(seconds)
      .repeat()
      .start();
  }

  /** He comes to another cell by and by. */
  walkTo({ x, y }: Point, seconds: number): void {
    const goal = ThingUtils.logicPos2PixesPos(x, y);
    stopMotions(this.node);
    move(this.node)
      .to(seconds, { x: goal.x * mapScale(), y: goal.y * mapScale() })
      .start();
  }
}
