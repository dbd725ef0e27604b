import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { crestUrl } from '../../social/guild/coat-of-arms';
import { motion } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { qualities } from '../../ui/kit/theme';
import { skyQuality, tierName } from './tiers';

/** Size of the crest: share of the stage's height, and its maximum in pixels. */
const CREST_HEIGHT_SHARE = 0.42;
const MAX_CREST_SIZE = 236;
const MAX_CREST_OFFSET = 168;

const cornerStyle = { position: 'absolute', top: 14, gap: 10 } as const;

/** Stage with the crest of a guild's tier, above the name of the tier. */
export class CrestStage extends Column {
  /** Buttons over the picture. */
  left?: Child;
  right?: Child;
  private readonly theatre = make(Theatre, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly crest = make(Image, {});
  private readonly crestRow = make(Row, { justify: 'center', style: fillParent, children: this.crest });
  private readonly plaque = new Plaque();
  private shownTier = 0;

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [
    this.theatre,
    this.crestRow,
    <Column style={{ ...cornerStyle, left: 10 }}>{this.left}</Column>,
    <Column style={{ ...cornerStyle, right: 10 }}>{this.right}</Column>,
    this.plaque,
  ];

  override onResize(_width: number, height: number): void {
    const side = Math.min(MAX_CREST_SIZE, Math.round(height * CREST_HEIGHT_SHARE));
    this.crest.style = { width: side, height: side };
    this.crestRow.style = { paddingBottom: Math.min(MAX_CREST_OFFSET, height * 0.26) };
  }

  show(tier: number, note: string): void {
    this.plaque.note = note;
    if (tier === this.shownTier) return;
    const isTurn = this.shownTier > 0;
    this.shownTier = tier;
    Object.assign(this.plaque, { text: `${tierName(tier)} Guild`, color: qualities[skyQuality(tier)].onInk });
    this.theatre.mood = skyQuality(tier);
    this.crest.src = crestUrl(tier);
    if (!isTurn || motion.isReduced) return;
    const { node } = this.crest;
    stopMotions(node);
    node.scale.set(0.86);
    animate(node).to(0.24, { scale: 1 }, 'backOut').start();
  }
}
