/*
 * Draws the small plate of a target, with the portrait to the left of the name and the health bar.
 * Assigning `look` fills in everything but the health, which the owner sets or moves through
 * `health`.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { textColor } from '../../ui/kit/theme';
import type { TargetInfo } from '../../world/things/target-info';
import { HealthBar } from './health-bar';

const PORTRAIT_SIZE = 80;

const portraitLooks = {
  player: { ring: 'medallionRing', color: 'Teal' },
  common: { ring: 'medallionRing', color: 'Rose' },
  hard: { ring: 'hardRing', color: 'Gold' },
  hardest: { ring: 'hardestRing', color: 'Violet' },
} as const;

/** Plate with the portrait, name and health of a player or a monster. */
export class TargetPlate extends Row {
  private readonly portrait = make(Portrait, {
    size: PORTRAIT_SIZE,
    style: { position: 'absolute', left: -6, top: -2 },
  });
  private readonly txtName = make(Label, { name: 'txtName', look: 'nameTag', fit: true });
  readonly health = make(HealthBar, { name: 'barHp' });

  constructor(node?: Node) {
    super(node);
    this.skin = 'plate';
    // The portrait is positioned absolutely and takes no room in the row, so the left padding, as
    // wide as the portrait, keeps name and bar clear of it.
    this.style = { width: 216, height: 76, marginLeft: 6, paddingLeft: PORTRAIT_SIZE, paddingRight: 10 };
  }

  view = () => [
    <Column grow={1} gap={7}>
      {this.txtName}
      {this.health}
    </Column>,
    this.portrait,
  ];

  set look({ name, level, picture, rank }: TargetInfo) {
    this.txtName.text = name;
    this.txtName.color = rank === 'player' ? textColor.ink.text : textColor.ink.bad;
    // `portraitLooks` has no entry for `lord`, which therefore borrows that of `hardest`.
    Object.assign(this.portrait, { level, src: picture, ...portraitLooks[rank === 'lord' ? 'hardest' : rank] });
  }
}
