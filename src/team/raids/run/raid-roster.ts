import { UPDATE_SECONDS } from '../../../dungeon/run/party-column';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { textColor } from '../../../ui/kit/theme';
import { SquadRow } from './squad-row';
import type { Squad } from './squads';

/**
 * List of all players in a raid: the own team with portraits, and below it the others as health bars. A tap hides the
 * others.
 */
export class RaidRoster extends Column {
  private readonly own = new SquadRow(true);
  private readonly others: SquadRow[] = [];
  private readonly otherTeams = make(Column, { name: 'otherSquads', gap: 6, visible: false });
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
    this.append([this.own, this.otherTeams, foot]);
    this.schedule(() => this.updateHealthBars(), UPDATE_SECONDS);
  }

  /** Whether all teams are visible. */
  get headStatus(): boolean {
    return this.otherTeams.visible;
  }

  set headStatus(isUnfolded: boolean) {
    this.otherTeams.visible = isUnfolded;
    this.arrow.skin = isUnfolded ? 'fold' : 'unfold';
    this.updateHealthBars();
  }

  set squads([own, ...others]: readonly Squad[]) {
    this.visible = !!own?.members.length;
    if (own) this.own.squad = own;
    while (this.others.length < others.length) this.others.push(new SquadRow());
    this.otherTeams.children = this.others.filter(({ node }) => !node.parentNode);
    for (const [i, row] of this.others.entries()) {
      const squad = others[i];
      if (squad) row.squad = squad;
      else row.visible = false;
    }
  }

  private updateHealthBars(): void {
    this.own.updateHealthBars();
    if (this.headStatus) for (const row of this.others) if (row.visible) row.updateHealthBars();
  }
}
