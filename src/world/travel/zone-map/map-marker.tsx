import { type Child, Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { Image } from '../../../engine/pictures/image';
import { Column, Row } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type Point, ThingUtils } from '../../geometry/thing-utils';
import { mapScale } from './map-scale';

const MARKER_WIDTH = 280;
const QUEST_MARK_SIZE = 44;
/** Movement of a quest mark, in pixels and seconds. */
const QUEST_MARK_MOVEMENT = { way: 5, seconds: 0.2 };

/** Marker on the map of a zone: a picture, with a text below. */
export class MapMarker extends Component {
  /** Picture, centred on the position. */
  picture?: Child;
  /** Height of the picture. */
  size = 44;
  text = '';
  color: string = textColor.ink.text;
  /** Content below the text. */
  tag?: Child;
  private readonly imgTitle = make(Image, {
    name: 'imgTitle',
    style: { width: QUEST_MARK_SIZE, height: QUEST_MARK_SIZE },
  });

  view = () => (
    <Column align="center" style={{ width: MARKER_WIDTH, marginLeft: -MARKER_WIDTH / 2, marginTop: -this.size / 2 }}>
      <Column style={{ position: 'absolute', top: 4 - QUEST_MARK_SIZE }}>{this.imgTitle}</Column>
      <Row justify="center" style={{ height: this.size }}>
        {this.picture}
      </Row>
      {this.text && <Label name="txt_chuansong" look="nameTag" text={this.text} color={this.color} />}
      {this.tag}
    </Column>
  );

  /** Sets the position, in pixels of the map. */
  set place({ x, y }: Point) {
    this.node.position.set(x * mapScale(), y * mapScale());
  }

  set cell({ x, y }: Point) {
    this.place = ThingUtils.logicPos2PixesPos(x, y);
  }

  /** Sets the quest mark above the picture. `address`: URL of its picture, or empty for none. */
  set title(address: string) {
    if (address === this.imgTitle.src) return;
    const { node } = this.imgTitle;
    this.imgTitle.src = address;
    stopMotions(node);
    node.y = 0;
    if (!address) return;
    const { way, seconds } = QUEST_MARK_MOVEMENT;
    animate(node)
      .by(seconds, { y: way }, 'sineInOut')
      .delay(seconds)
      .by(seconds, { y: -way }, 'sineInOut')
      .delay(seconds)
      .repeat()
      .start();
  }

  /** Moves the marker smoothly to another cell. */
  walkTo({ x, y }: Point, seconds: number): void {
    const goal = ThingUtils.logicPos2PixesPos(x, y);
    stopMotions(this.node);
    animate(this.node)
      .to(seconds, { x: goal.x * mapScale(), y: goal.y * mapScale() })
      .start();
  }
}
