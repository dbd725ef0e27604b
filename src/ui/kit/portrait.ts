import { VOCATION } from '../../core/constants/codes';
import { make } from '../../engine/make';
import { Row } from './box';
import { Label } from './label';
import { Medallion } from './medallion';

type PortraitColor = 'Teal' | 'Ink' | 'Rose' | 'Gold' | 'Violet' | 'Moss';

const colors: Readonly<Record<number, PortraitColor>> = {
  [VOCATION.WARRIOR]: 'Rose',
  [VOCATION.MAGE]: 'Violet',
  [VOCATION.PRIEST]: 'Gold',
  [VOCATION.ROGUE]: 'Ink',
  [VOCATION.HUNTER]: 'Moss',
  [VOCATION.PALADIN]: 'Teal',
};

/** The colour on which players of a vocation are shown. */
export const groundFor = (vocation: number) => `portrait${colors[vocation] ?? 'Ink'}` as const;

/** A head in a golden ring, on one of the colours for portraits. */
export class Portrait extends Medallion {
  protected override readonly isFull = true;
  private label?: Label;

  set color(color: PortraitColor) {
    this.ground = `portrait${color}`;
  }

  /** Of a player: it chooses the colour. */
  set vocation(vocation: number) {
    this.ground = groundFor(vocation);
  }

  /** On a badge at its lower edge. */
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
