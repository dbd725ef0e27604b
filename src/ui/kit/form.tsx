import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from './box';
import { Icon } from './icon';
import { Label } from './label';
import { textColor } from './theme';

/** A box that can be ticked; the text beside it can be tapped too. */
export class Checkbox extends Row {
  private readonly tick = make(Icon, { icon: 'tick', size: 32, outline: 0, visible: false });
  private readonly label = make(Label, { color: textColor.vellum.muted });
  onChange?: (ticked: boolean) => void;

  constructor(node?: Node) {
    super(node);
    this.gap = 14;
    this.append([
      <Row skin="checkbox" style={{ width: 40, height: 40 }} justify="center">
        {this.tick}
      </Row>,
      this.label,
    ]);
    this.onTap = () => {
      this.ticked = !this.ticked;
      this.onChange?.(this.ticked);
    };
  }

  get ticked(): boolean {
    return this.tick.visible;
  }

  set ticked(ticked: boolean) {
    this.tick.visible = ticked;
  }

  set text(text: string) {
    this.label.text = text;
  }

  set color(color: string) {
    this.label.color = color;
  }
}

/** On or off, for settings. */
export class Switch extends Box {
  private isOn = false;
  onChange?: (on: boolean) => void;

  constructor(node?: Node) {
    super(node);
    this.style = { width: 88, height: 48, padding: 4 };
    this.append(<Box skin="knob" style={{ width: 40, height: 40 }} />);
    this.onTap = () => {
      this.on = !this.isOn;
      this.onChange?.(this.isOn);
    };
    this.on = false;
  }

  get on(): boolean {
    return this.isOn;
  }

  set on(on: boolean) {
    this.isOn = on;
    this.skin = on ? 'toggleOn' : 'toggleOff';
    this.justify = on ? 'flex-end' : 'flex-start';
  }
}
