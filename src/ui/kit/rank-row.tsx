import { MyUtils } from '../../core/my-utils';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Row } from './box';
import type { Person } from './head';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { PersonRow } from './person-row';
import { RankBadge } from './rank-badge';

export interface Ranked extends Person {
  /** Rank from 1 on, or a text that says why the player has none. */
  rank: number | string;
  power: number;
  /** Note about the player, such as talents or guild, and a picture before it. */
  note?: string;
  picture?: string;
  /** URL of the player's emblem. */
  emblem?: string;
}

/** Row for a player in a ranking. The player's own row is green. */
export class RankRow<Who extends Ranked = Ranked> extends PersonRow<Who> {
  private readonly badge = new RankBadge();
  private readonly picture = make(Image, { style: { width: 28, height: 28 } });
  private readonly emblem = make(Image, { style: { width: 52, height: 52 } });
  private readonly unitIcon = make(Icon, { icon: 'power', size: 32 });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heading' });

  /** Icon of the value by which players are ranked, if it isn't their power. `undefined` shows none. */
  set unit(icon: IconName | undefined) {
    this.unitIcon.visible = !!icon;
    if (icon) this.unitIcon.icon = icon;
  }

  protected override makeStart(): Child {
    this.about.gap = 8;
    this.about.children = [this.picture, this.txtNote];
    return this.badge;
  }

  protected override makeEnd(): Child {
    return (
      <Row gap={10}>
        {this.emblem}
        {this.unitIcon}
        {this.txtPower}
      </Row>
    );
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    if (!this.dataSource) return;
    const { rank, power, note = '', picture = '', emblem = '' } = this.dataSource;
    this.badge.rank = rank;
    this.txtNote.text = note;
    for (const [image, src] of [[this.picture, picture] as const, [this.emblem, emblem] as const]) {
      image.visible = !!src;
      image.src = src;
    }
    this.txtPower.text = MyUtils.formatNum(power);
  }
}
