/*
 * Shows its figures through two write-only setters, floor and monsters, each of which rewrites the
 * text of one label. The panel starts hidden and nothing here reveals it, so its owner sets
 * visible. That flag also decides whether a new count is animated.
 */
import '../../dungeon/run/report/icons';
import '../../dungeon/run/skins';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Panel with the floor and the number of monsters that are left. Other runs show the next boss in this place. */
export class MonsterCount extends Row {
  private readonly txtFloor = make(Label, { name: 'txtFloor', look: 'heading', color: textColor.ink.gold });
  private readonly txtCount = make(Label, { name: 'txt_count', look: 'heavy', color: textColor.ink.text });

  constructor(node?: Node) {
    super(node);
    this.skin = 'plateGold';
    this.style = { position: 'absolute', left: 12, top: 190, height: 72, gap: 16, paddingLeft: 20, paddingRight: 24 };
    this.visible = false;
  }

  view = () => [
    this.txtFloor,
    <Row gap={8}>
      <Icon icon="deaths" size={36} />
      {this.txtCount}
    </Row>,
  ];

  set floor(floor: number) {
    this.txtFloor.text = `Floor ${floor}`;
  }

  set monsters(monsters: number) {
    const text = `Remaining Monsters: ${monsters}`;
    // Compares whole texts before the label is overwritten. A count set while the panel is hidden,
    // or the same count twice, causes no swell; 12 followed by 11 on a visible panel does.
    const falls = this.visible && text !== this.txtCount.text;
    this.txtCount.text = text;
    if (falls) swell(this.txtCount.node, this);
  }
}
