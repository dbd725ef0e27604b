import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { options } from './options';

const FADED = 0.45;

/** A card that does something when it is touched. */
export class OptionTile extends Column {
  private shown: keyof typeof options = 'btnCredits';
  private readonly icon = new Icon();
  private readonly label = make(Label, { look: 'heavy', fit: true });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.press.greys = false;
    this.style = {
      width: 211,
      height: 100,
      gap: 6,
      paddingHorizontal: 8,
      alignItems: 'center',
      justifyContent: 'center',
    };
    this.append([this.icon, this.label]);
  }

  get option(): keyof typeof options {
    return this.shown;
  }

  set active(active: boolean) {
    this.press.active = active;
    this.node.alpha = active ? 1 : FADED;
  }

  set onRefuse(run: () => void) {
    this.press.onRefuse = run;
  }

  set option(option) {
    this.name = this.shown = option;
    this.icon.icon = options[option].icon;
    this.icon.size = 46;
    this.label.text = options[option].text;
  }
}
