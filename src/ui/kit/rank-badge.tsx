import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { textColor } from './theme';

export const medalIcons: Readonly<Record<number, IconName>> = { 1: 'first', 2: 'second', 3: 'third' };

const MEDAL_SIZE = 64;

/** Rank in a ranking. The first three have a medal. */
export class RankBadge extends Row {
  private readonly medal = make(Icon, { icon: 'first', size: MEDAL_SIZE, style: { position: 'absolute' } });
  private readonly txtRank = make(Label, {
    name: 'txtRank',
    align: 'center',
    wrap: true,
    style: { width: 78, marginHorizontal: -7 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { width: MEDAL_SIZE, height: MEDAL_SIZE, justifyContent: 'center' };
  }

  view = () => [this.medal, this.txtRank];

  /** Rank from 1 on, or a text that says why there is none. */
  set rank(rank: number | string) {
    const medal = medalIcons[Number(rank)];
    this.medal.visible = !!medal;
    if (medal) this.medal.icon = medal;
    this.txtRank.look = medal ? 'count' : typeof rank === 'string' ? 'small' : 'heading';
    this.txtRank.color = medal ? '#FFFFFF' : textColor.vellum.muted;
    this.txtRank.text = `${rank}`;
  }
}
