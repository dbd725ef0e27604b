import { Component } from '../../engine/component';
import { animate } from '../../engine/motion';
import type { IconName } from '../../ui/kit/icon-names';
import { Toast } from '../../ui/kit/overlays';

/** Seconds for which a tip is shown. */
const TIP_SECONDS = 2;

/** Short message in the login scenes, mostly the reason why something can't be done. */
export class Tip extends Component {
  private shown?: Component;

  view = () => {
    // Placed below the hourglass, which may be visible at the same time.
    this.style = { position: 'absolute', left: 0, right: 0, top: '56%' };
    this.style = { flexDirection: 'column', alignItems: 'center' };
    this.node.ignoresTouch = true;
    return null;
  };

  show(text: string, icon: IconName = 'refused'): void {
    if (!text) return;
    this.shown?.destroy();
    this.shown = <Toast icon={icon} text={text} />;
    this.append(this.shown);
    const { node } = this.shown;
    animate(node)
      .to(0.1, { scale: 0.7 })
      .to(0.2, { scale: 1 })
      .delay(TIP_SECONDS)
      .to(0.12, { alpha: 0 })
      .call(() => node.destroy())
      .start();
  }
}
