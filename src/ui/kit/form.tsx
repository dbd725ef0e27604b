import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { EditBox } from '../../engine/touch/edit-box';
import { Slider } from '../../engine/touch/slider';
import { Toggle } from '../../engine/touch/toggle';
import { Box, Column, Row } from './box';
import { Icon } from './icon';
import { Label } from './label';
import { setSkin } from './skin';
import { SkinSprite } from './skin-sprite';
import { textColor, type } from './theme';

/** Box that the player can tick, also by a tap on the text beside it. */
export class Checkbox extends Toggle {
  private readonly tick = make(Icon, { icon: 'tick', size: 32, outline: 0, visible: false });
  private readonly label = make(Label, { color: textColor.vellum.muted, visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center', gap: 14 };
    this.append([
      <Row skin="checkbox" style={{ width: 40, height: 40 }} justify="center">
        {this.tick}
      </Row>,
      this.label,
    ]);
  }

  override renderOn = (on: boolean) => {
    this.tick.visible = on;
  };

  set text(text: string) {
    this.label.visible = true;
    this.label.text = text;
  }

  set color(color: string) {
    this.label.color = color;
  }
}

/** Switch for a setting that is on or off. */
export class Switch extends Toggle {
  constructor(node?: Node) {
    super(node);
    this.style = { width: 88, height: 48, padding: 4 };
    this.append(<Box skin="knob" style={{ width: 40, height: 40 }} />);
    this.on = false;
  }

  override renderOn = (on: boolean) => {
    setSkin(this, on ? 'toggleOn' : 'toggleOff');
    this.style = { justifyContent: on ? 'flex-end' : 'flex-start' };
  };
}

interface SwitchLineProps {
  name?: string;
  text: string;
  /** Says what the setting does. */
  hint?: string;
  on?: boolean;
  onChange?: (on: boolean) => void;
}

/** Label of a switch: a tap on it changes the switch, too. */
export function SwitchName({ toggle, children, grow }: { toggle: Switch; children?: Component; grow?: number }) {
  return (
    <Row grow={grow} style={{ alignSelf: 'stretch' }} onTap={() => toggle.onTap()}>
      {children}
    </Row>
  );
}

/** Row for a setting, with its name and a switch. */
export function SwitchLine({ text, hint, name = text, on = false, onChange }: SwitchLineProps) {
  const toggle = make(Switch, { name, on, onChange });
  return (
    <Row justify="space-between" style={{ height: hint ? 72 : 60, paddingHorizontal: 8 }}>
      <SwitchName toggle={toggle} grow={1}>
        {hint ? (
          <Column gap={4}>
            <Label text={text} />
            <Label look="small" color={textColor.vellum.muted} text={hint} />
          </Column>
        ) : (
          <Label text={text} />
        )}
      </SwitchName>
      {toggle}
    </Row>
  );
}

/** Input field for one line of text. */
export class Input extends EditBox {
  private isWrong = false;

  constructor(node?: Node) {
    super(node);
    this.style = { height: 60, paddingHorizontal: 18 };
    this.font = type.body;
    this.color = textColor.vellum.text;
    this.placeholderColor = textColor.vellum.hint;
    setSkin(this, 'input');
  }

  override renderFocus = (focused: boolean) => setSkin(this, focused ? 'inputFocused' : 'input');

  override get text(): string {
    return super.text;
  }

  override set text(text: string) {
    super.text = text;
    if (this.isWrong) this.renderFocus(this.isFocused);
    this.isWrong = false;
  }

  /** Marks the text as invalid: the field is red until the player writes again. */
  markInvalid(): void {
    this.isWrong = true;
    setSkin(this, 'inputWrong');
  }
}

const KNOB_SIZE = 40;
const TRACK_HEIGHT = 20;

/** Slider for volumes and amounts. */
export class ValueSlider extends Slider {
  private readonly track = new SkinSprite('barThin');
  private readonly filling = new SkinSprite('progress');
  private readonly knob = new SkinSprite('knob', KNOB_SIZE, KNOB_SIZE);

  constructor(node?: Node) {
    super(node);
    this.inset = KNOB_SIZE / 2;
    this.style = { height: 60 };
    this.node.addChild(this.track, this.filling, this.knob);
  }

  override renderPart = (part: number) => {
    const { width, height } = this.node;
    const middle = KNOB_SIZE / 2 + part * (width - KNOB_SIZE);
    this.track.fit(width, TRACK_HEIGHT);
    this.track.y = (height - TRACK_HEIGHT) / 2;
    this.filling.position.set(3, this.track.y + 3);
    this.filling.fit(middle, TRACK_HEIGHT - 6);
    this.knob.position.set(middle - KNOB_SIZE / 2, (height - KNOB_SIZE) / 2);
  };
}
