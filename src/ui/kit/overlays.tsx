import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Icon, SkinPicture } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { RichText } from './rich-text';
import { color, textColor } from './theme';

/** Dims what lies behind a dialog, and blocks touches there. */
export class Veil extends Component {
  private readonly shade = new Sprite({ texture: Texture.WHITE, tint: color.veil, alpha: 0.72 });

  constructor(node?: Node) {
    super(node);
    this.node.blocksTouch = true;
    this.node.addChild(this.shade);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
  }

  set strength(alpha: number) {
    this.shade.alpha = alpha;
  }

  onResize(width: number, height: number): void {
    this.shade.setSize(width, height);
  }
}

/** Close button for what floats over the game and has no title bar. */
export const Cross = ({ height = 44, onTap }: { height?: number; onTap: () => void }) => (
  <Row name="btnClose" justify="center" style={{ width: 60, height }} onTap={onTap}>
    <SkinPicture skin="cross" />
  </Row>
);

interface ToastProps {
  icon: IconName;
  /** Text of the message, which may contain markup. */
  text: string;
  /** Name with which the message ends, in another colour. */
  highlight?: string;
  color?: string;
}

/** Short message with an icon. */
export const Toast = ({ icon, text, highlight, color = textColor.ink.text }: ToastProps) => (
  <Row skin="toast" gap={12} style={{ minHeight: 64, paddingVertical: 12, paddingLeft: 20, paddingRight: 30 }}>
    <Icon icon={icon} size={36} />
    <Row gap={7}>
      <RichText look="toast" ground="ink" color={color} text={text} maxWidth={600} />
      {highlight && <Label look="toastBold" color={textColor.ink.link} text={highlight} />}
    </Row>
  </Row>
);
