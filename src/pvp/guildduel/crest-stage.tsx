import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { crestOf } from '../../social/guild/arms';
import { motion } from '../../ui/kit/appear';
import { Column, Row, whole } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { qualities } from '../../ui/kit/theme';
import { moodOf, tierName } from './tiers';

/** Of the crest, and from its lower edge to that of the stage. */
const CREST = 0.42;
const LARGEST = 236;
const ABOVE = 168;

const corner = { position: 'absolute', top: 14, gap: 10 } as const;

/** The crest of a tier in the best light, with its name at its feet. */
export class CrestStage extends Column {
  /** Buttons over the picture. */
  left?: Child;
  right?: Child;
  private readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly crest = make(Image, {});
  private readonly place = make(Row, { justify: 'center', style: whole, children: this.crest });
  private readonly plaque = new Plaque();
  private shown = 0;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    this.theatre,
    this.place,
    <Column style={{ ...corner, left: 10 }}>{this.left}</Column>,
    <Column style={{ ...corner, right: 10 }}>{this.right}</Column>,
    this.plaque,
  ];

  override onResize(_width: number, height: number): void {
    const side = Math.min(LARGEST, Math.round(height * CREST));
    this.crest.style = { width: side, height: side };
    this.place.style = { paddingBottom: Math.min(ABOVE, height * 0.26) };
  }

  show(tier: number, note: string): void {
    this.plaque.note = note;
    if (tier === this.shown) return;
    const isTurn = this.shown > 0;
    this.shown = tier;
    Object.assign(this.plaque, { text: `${tierName(tier)} Guild`, color: qualities[moodOf(tier)].onInk });
    this.theatre.mood = moodOf(tier);
    this.crest.src = crestOf(tier);
    if (!isTurn || motion.isReduced) return;
    const { node } = this.crest;
    stopMotions(node);
    node.scale.set(0.86);
    move(node).to(0.24, { scale: 1 }, 'backOut').start();
  }
}
