import { Component } from '../../engine/component';
import { hurry } from '../../engine/game';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';

/** Seconds before it shows itself: most answers come sooner. */
const PATIENCE = 0.4;

/** An hourglass that turns while an answer is on its way. From its first moment on nothing else can be touched. */
export class Waiting extends Component {
  private endHurry = () => {};
  private readonly glass = make(Icon, { icon: 'time', size: 64 });

  view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.style = { alignItems: 'center', justifyContent: 'center' };
    this.node.blocksTouch = true;
    return (
      <Row skin="plate" justify="center" style={{ width: 120, height: 120 }}>
        {this.glass}
      </Row>
    );
  };

  override onEnable(): void {
    const { node } = this;
    this.endHurry = hurry();
    node.alpha = 0;
    move(node, this).delay(PATIENCE).to(0.2, { alpha: 1 }).start();
    this.glass.node.rotation = 0;
    move(this.glass.node, this).delay(0.5).by(0.5, { rotation: Math.PI }, 'sineInOut').repeat().start();
  }

  override onDisable(): void {
    stopMotions(this);
    this.endHurry();
  }
}
