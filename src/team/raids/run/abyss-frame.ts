import { GlobalConfig } from '../../../core/global-config';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { fillParent } from '../../../ui/kit/box';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';

/** Where on the edge of the screen each arm begins, as a share of the screen's size. */
const armOrigins = {
  'other/chushou_up': { x: 0.5, y: 0 },
  'other/chushou_down': { x: 0.5, y: 1 },
  'other/chushou_left': { x: 0, y: 0.5 },
  'other/chushou_right': { x: 1, y: 0.5 },
} as const;

/** Black arms that reach in from all edges of the screen during an abyss raid. */
export class AbyssFrame extends Component {
  private readonly spGradeAnim = Object.entries(armOrigins).map(([model, from]) => ({
    model,
    from,
    arm: make(UISpineComp, { name: model }),
  }));

  constructor() {
    super();
    this.name = 'spineBox';
    this.style = fillParent;
    this.node.ignoresTouch = true;
    this.append(this.spGradeAnim.map(({ arm }) => arm));
  }

  onLoad(): void {
    for (const { arm, model } of this.spGradeAnim) arm.play(model, 'animation', undefined, 'default');
  }

  /** The arms are drawn for the default size of the screen: each one is stretched to the length of its edge. */
  onResize(width: number, height: number): void {
    const { designInitSize: usual } = GlobalConfig;
    for (const { arm, from } of this.spGradeAnim) {
      arm.node.position.set(width * from.x, height * from.y);
      if (from.x === 0.5) arm.node.scale.x = width / usual.width;
      else arm.node.scale.y = height / usual.height;
    }
  }
}
