import { VOCATION } from '../../core/constants/codes';
import { make } from '../../engine/make';
import { Row } from './box';
import { Label } from './label';
import { Medallion } from './medallion';

type PortraitColor = 'Teal' | 'Ink' | 'Rose' | 'Gold' | 'Violet' | 'Moss';

const classColours: Readonly<Record<number, PortraitColor>> = {
  [VOCATION.WARRIOR]: 'Rose',
  [VOCATION.MAGE]: 'Violet',
  [VOCATION.PRIEST]: 'Gold',
  [VOCATION.ROGUE]: 'Ink',
  [VOCATION.HUNTER]: 'Moss',
  [VOCATION.PALADIN]: 'Teal',
};

/** Background colour for players of a class. */
export const portraitGround = (vocation: number) => `portrait${classColours[vocation] ?? 'Ink'}` as const;

/** Portrait in a golden ring, on one of the portrait colours. */
export class Portrait extends Medallion {
  protected override readonly isFull = true;
  private label?: Label;

  set color(color: PortraitColor) {
    this.ground = `portrait${color}`;
  }

  /** Class of the player, which decides the colour. */
  set vocation(vocation: number) {
    this.ground = portraitGround(vocation);
  }

  /** Level of the player, shown on a badge at the lower edge. */
  set level(level: number) {
    this.label ??= this.addBadge();
    this.label.text = `${level}`;
  }

  private addBadge(): Label {
    const label = make(Label, { name: 'txtLevel', look: 'chip', color: '#4A3413' });
    const badge = make(Row, {
      skin: 'levelBadge',
      justify: 'center',
      style: { height: 32, minWidth: 48, paddingHorizontal: 8, paddingBottom: 2 },
      children: label,
    });
    const style = { position: 'absolute', left: 0, right: 0, bottom: -10 } as const;
    this.append(make(Row, { justify: 'center', style, children: badge }));
    return label;
  }
}
