import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Switch } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';

/** Row for a setting that can be on or off. A tap anywhere on the row switches the setting. */
export class SwitchRow extends Row {
  private readonly label = make(Label, { look: 'heavy' });
  private readonly toggle = new Switch();

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = {
      width: 323,
      flexGrow: 1,
      height: 68,
      justifyContent: 'space-between',
      paddingLeft: 18,
      paddingRight: 14,
    };
    this.toggle.node.ignoresTouch = true;
    this.append([this.label, this.toggle]);
  }

  set text(text: string) {
    this.label.text = text;
  }

  set on(on: boolean) {
    this.toggle.on = on;
  }
}
