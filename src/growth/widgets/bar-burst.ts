import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { fillParent } from '../../ui/kit/box';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

/** Models stand at the bottom of their boxes. This style puts them into the middle of the bar. */
const middleOfBarStyle = { ...fillParent, bottom: '50%' } as const;

/** Light effect on a bar: light runs along the bar and bursts at its end. */
export class BarBurst extends Component {
  private readonly shine = make(UISpineComp, { style: middleOfBarStyle });
  private readonly burst = make(UISpineComp, { style: { ...middleOfBarStyle, left: '92%' } });

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.node.ignoresTouch = true;
    this.append([this.shine, this.burst]);
  }

  play(): void {
    for (const [spine, name] of [
      [this.shine, 'jindutiao_tx'],
      [this.burst, 'baofengchengzhanpao2'],
    ] as const) {
      spine.visible = true;
      spine.pCallback = () => {
        spine.visible = false;
      };
      spine.play(`other/${name}`, 'animation', undefined, 'default', false);
    }
  }
}
