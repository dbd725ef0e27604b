import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { textColor } from '../../ui/kit/theme';

/** Width of a medal in pixels. The ring around the picture is 8 pixels wider. */
const MEDAL_SIZE = 88;

/** Race or class that the player can choose: a picture in a golden ring, with the name below. */
export class Medal extends Column {
  private readonly portrait = make(Portrait, { style: { position: 'absolute', left: -4, top: -4 } });
  private readonly sign = make(Icon, { size: 60 });
  private readonly block = make(Icon, { icon: 'lock', size: 52, visible: false });
  private readonly picture = make(Row, { justify: 'center', style: { width: MEDAL_SIZE, height: MEDAL_SIZE } });
  private readonly label = make(Label, { look: 'nameTag', color: textColor.ink.text, fit: true });

  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center', width: 116 };
    this.picture.children = [this.portrait, this.sign, this.block];
    this.append([this.picture, this.label]);
  }

  set head(address: string) {
    this.portrait.src = address;
  }

  set icon(icon: IconName) {
    this.sign.icon = icon;
  }

  /** Name below the picture. Empty: the medal is locked, as the race or class isn't open yet. */
  set text(name: string) {
    this.label.text = name || 'Coming Soon';
    this.sign.visible = !!name;
    this.block.visible = !name;
  }

  set chosen(isChosen: boolean) {
    this.portrait.color = isChosen ? 'Teal' : 'Ink';
    this.picture.node.scale.set(isChosen ? 0.85 : 0.76);
    this.label.color = isChosen ? textColor.ink.gold : textColor.ink.text;
  }
}
