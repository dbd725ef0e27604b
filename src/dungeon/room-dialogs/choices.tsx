import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { appear } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { textColor } from '../../ui/kit/theme';

interface MenuChoice {
  name: string;
  text: string;
  /** Number in front of the text. */
  number?: number;
  isChosen?: boolean;
  onTap: (row: Component) => void;
}

const { text, gold } = textColor.ink;

/** Menu beside the node for which something is chosen. A touch outside the menu closes it. */
export class ChoiceMenu extends MyComponent {
  private readonly place = this.node.addComponent(Beside);
  private target?: Node;
  /** Node for which the menu was open until the current touch has closed it. */
  private closedTarget?: Node;

  constructor(node?: Node) {
    super(node);
    setSkin(this, 'tooltip');
    this.node.blocksTouch = true;
    this.style = { flexDirection: 'column', gap: 6, width: 232, padding: 10 };
    this.visible = false;
  }

  override onLoad(): void {
    this.on.addEvent(EventType.MOUSE_DOWN_GLOBAL, (point) => {
      if (this.visible && this.node.contains(point)) return;
      this.closedTarget = this.visible ? this.target : undefined;
      this.visible = false;
    });
  }

  /** Opens the menu for a node that was tapped. A second tap on the node only closes the menu. */
  openFor(target: Node, choices: readonly MenuChoice[]): void {
    if (target === this.closedTarget) return;
    this.replaceChildren(
      choices.map(({ name, number, isChosen, onTap, ...choice }) => {
        const color = isChosen ? gold : text;
        return (
          <Row name={name} gap={12} style={{ height: 56, paddingHorizontal: 10 }} onTap={onTap}>
            {number && <Label look="heading" color={color} text={`${number}`} />}
            <Label color={color} text={choice.text} fit />
            {isChosen && <Icon icon="tick" size={26} />}
          </Row>
        );
      }),
    );
    this.target = target;
    this.place.target = target;
    this.visible = true;
    appear(this.node, 'gain');
  }

  closeMenu(): void {
    this.visible = false;
  }
}
