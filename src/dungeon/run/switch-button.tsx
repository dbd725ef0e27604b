import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { EdgeButton } from '../../ui/kit/edge-button';
import { breathe, putOut } from '../../ui/kit/gestures';
import type { IconName } from '../../ui/kit/icon-names';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import './skins';

const PLATE = 62;
const LIGHT = 70;

/** Lets the character do something by himself, until it is touched again: a light breathes round it meanwhile. */
export class SwitchButton extends Column {
  icon: IconName = 'auto';
  text = '';
  onSwitch?: () => void;
  private readonly light = new SkinSprite('switchedOn', LIGHT, LIGHT);

  constructor(node?: Node) {
    super(node);
    const { pivot } = this.light;
    pivot.set(pivot.x + LIGHT / 2, pivot.y + LIGHT / 2);
    this.light.position.set(PLATE / 2);
    this.light.visible = false;
  }

  view = () => {
    const holder = make(Column, { style: { position: 'absolute', left: 0, top: 0 } });
    holder.node.addChild(this.light);
    return (
      <EdgeButton icon={this.icon} text={this.text} onTap={() => this.onSwitch?.()}>
        {holder}
      </EdgeButton>
    );
  };

  get isOn(): boolean {
    return this.light.visible;
  }

  set isOn(isOn: boolean) {
    if (isOn === this.isOn) return;
    if (isOn) breathe(this.light, this);
    else putOut(this.light);
  }
}
