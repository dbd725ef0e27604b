import { LOOK } from '../../../dungeon/run/party-column';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { textColor } from '../../../ui/kit/theme';
import { SquadRow } from './squad-row';
import type { Squad } from './squads';

/** The own team with faces, and below it everybody else as a field of bars. A tap folds it to the own team. */
export class RaidRoster extends Column {
  private readonly own = new SquadRow(true);
  private readonly others: SquadRow[] = [];
  private readonly field = make(Column, { name: 'otherSquads', gap: 6, visible: false });
  private readonly arrow = make(SkinPicture, { name: 'img_arrow', skin: 'unfold', tint: textColor.ink.muted });

  constructor(node?: Node) {
    super(node);
    this.skin = 'plate';
    this.style = { width: 276, gap: 10, paddingHorizontal: 10, paddingTop: 10, paddingBottom: 6 };
    this.visible = false;
    this.onTap = () => {
      this.headStatus = !this.headStatus;
    };
    const foot = make(Row, { justify: 'center', style: { height: 20 }, children: this.arrow });
    this.append([this.own, this.field, foot]);
    this.schedule(() => this.look(), LOOK);
  }

  /** Whether all teams are seen. */
  get headStatus(): boolean {
    return this.field.visible;
  }

  set headStatus(isUnfolded: boolean) {
    this.field.visible = isUnfolded;
    this.arrow.skin = isUnfolded ? 'fold' : 'unfold';
    this.look();
  }

  set squads([own, ...others]: readonly Squad[]) {
    this.visible = !!own?.members.length;
    if (own) this.own.squad = own;
    while (this.others.length < others.length) this.others.push(new SquadRow());
    this.field.children = this.others.filter(({ node }) => !node.parentNode);
    for (const [i, row] of this.others.entries()) {
      const squad = others[i];
      if (squad) row.squad = squad;
      else row.visible = false;
    }
  }

  private look(): void {
    this.own.look();
    if (this.headStatus) for (const row of this.others) if (row.visible) row.look();
  }
}
