import { withCommas } from '../../../../core/my-utils';
import { make } from '../../../../engine/make';
import { BaseDialog } from '../../../../ui/dialogs/base-dialog';
import { Row } from '../../../../ui/kit/box';
import { Popup } from '../../../../ui/kit/frame';
import type { Person } from '../../../../ui/kit/head';
import { Icon } from '../../../../ui/kit/icon';
import { Label } from '../../../../ui/kit/label';
import { PersonRow } from '../../../../ui/kit/person-row';
import { EDGE } from '../../../../ui/kit/scroll';
import { List } from '../../../../ui/widgets/list';
import { type OldPlayer, personOf } from './old-homes';

/** With the gap below it; so many are in view. */
const ROW = 120;
const MOST = 5;

interface Neighbour extends Person {
  power: number;
}

class NeighbourRow extends PersonRow<Neighbour> {
  private readonly power = make(Label, { name: 'lbzhanli', look: 'heavy' });

  protected override makeEnd() {
    return <Row gap={6}>{[<Icon icon="power" size={32} />, this.power]}</Row>;
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    this.about.visible = false;
    this.power.text = withCommas(this.dataSource?.power ?? 0);
  }
}

/** All who live on one of the old servers. */
export class ReturnActivityGuildRoleDlg extends BaseDialog<readonly OldPlayer[]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly list = new List<NeighbourRow, Neighbour>({ cell: NeighbourRow });

  view = () => (
    <Popup title="All Roles" onClose={this.onClickCloseBtn}>
      {this.list}
    </Popup>
  );

  override refresh(players: readonly OldPlayer[] = []): void {
    const height = Math.min(players.length, MOST) * ROW + 2 * EDGE;
    this.list.style = { alignSelf: 'stretch', flexGrow: 0, flexBasis: 'auto', height };
    this.list.setData(players.map((player) => ({ ...personOf(player), power: player.zhanli })));
  }
}
