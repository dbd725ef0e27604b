import { Component } from '../../engine/component';
import { startUrgentTask } from '../../engine/game';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';

/** Seconds before the hourglass appears: most answers come sooner. */
const SHOW_DELAY_SECONDS = 0.4;

/**
 * Hourglass that turns while the game waits for an answer. Touches are blocked at once, before the hourglass appears.
 */
export class Waiting extends Component {
  private endUrgentTask = () => {};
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
    this.endUrgentTask = startUrgentTask();
    node.alpha = 0;
    animate(node, this).delay(SHOW_DELAY_SECONDS).to(0.2, { alpha: 1 }).start();
    this.glass.node.rotation = 0;
    animate(this.glass.node, this).delay(0.5).by(0.5, { rotation: Math.PI }, 'sineInOut').repeat().start();
  }

  override onDisable(): void {
    stopMotions(this);
    this.endUrgentTask();
  }
}
