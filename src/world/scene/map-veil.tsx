import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Label } from '../../ui/kit/label';
import { Veil } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';

const FADE_SECONDS = 0.25;
/** Seconds of waiting after which the name of the new map is shown. */
const TITLE_DELAY_SECONDS = 0.4;

/** Hides the world while the player changes maps. */
export class MapVeil extends Component {
  private readonly title = make(Label, { look: 'title', color: textColor.ink.title });

  view = () => [<Veil strength={1} />, this.title];

  constructor() {
    super();
    this.style = { alignItems: 'center', justifyContent: 'center' };
    this.visible = false;
  }

  /** Hides the world until `lift` is called. */
  cover(title: string): void {
    stopMotions(this.node);
    stopMotions(this.title.node);
    this.node.alpha = 1;
    this.visible = true;
    this.title.text = title;
    this.title.node.alpha = 0;
    animate(this.title.node).delay(TITLE_DELAY_SECONDS).to(FADE_SECONDS, { alpha: 1 }).start();
  }

  lift(done: () => void): void {
    stopMotions(this.node);
    animate(this.node)
      .to(FADE_SECONDS, { alpha: 0 })
      .call(() => {
        this.visible = false;
        done();
      })
      .start();
  }

  /** Keeps the veil as large as the screen, at any zoom of the world. */
  fit({ width, height, scale }: Node): void {
    this.node.setSize(width / scale.x, height / scale.y);
    this.node.position.set((width - width / scale.x) / 2, (height - height / scale.y) / 2);
  }
}
