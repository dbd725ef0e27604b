import type { Node } from '../../engine/node';
import '../../hud/offers/icons';
import { Icon } from '../../ui/kit/icon';

/** Icon on the picture of a heroic dungeon while an expedition calls all players there. */
export class ExpeditionIcon extends Icon {
  constructor(node?: Node) {
    super(node);
    this.name = 'call';
    this.icon = 'expedition';
    this.size = 44;
    this.style = { position: 'absolute', left: 4, top: 4 };
    this.visible = false;
  }
}
