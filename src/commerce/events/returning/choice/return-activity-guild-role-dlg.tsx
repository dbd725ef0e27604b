/*
 * Lists the characters that a player has on one server. The server selection dialog opens it with
 * the characters of a row, and `refresh` turns each of them into a Person with its power added.
 * The list hands these to its rows, which show the power at their end.
 */
import { withCommas } from '../../../../core/my-utils';
import { make } from '../../../../engine/make';
import { BaseDialog } from '../../../../ui/dialogs/base-dialog';
import { Row } from '../../../../ui/kit/box';
import { Popup } from '../../../../ui/kit/frame';
import type { Person } from '../../../../ui/kit/head';
import { Icon } from '../../../../ui/kit/icon';
import { Label } from '../../../../ui/kit/label';
import { PersonRow } from '../../../../ui/kit/person-row';
import { SCROLL_PADDING } from '../../../../ui/kit/scroll';
import { textColor } from '../../../../ui/kit/theme';
import { List } from '../../../../ui/widgets/list';
import { type OldPlayer, personOf, serverNameOf } from './old-servers';

/** Height of a row with the gap below it, and the number of rows in view. */
const ROW_HEIGHT = 120;
const MAX_ROWS = 5;

interface OldCharacter extends Person {
  power: number;
}

class OldCharacterRow extends PersonRow<OldCharacter> {
  private readonly power = make(Label, { name: 'lbzhanli', look: 'heavy' });

  protected override makeEnd() {
    return <Row gap={6}>{[<Icon icon="power" size={32} />, this.power]}</Row>;
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    // Set after the base class has updated the row, so this part stays hidden whatever that update
    // does.
    this.about.visible = false;
    this.power.text = withCommas(this.dataSource?.power ?? 0);
  }
}

/** Dialog with all characters of the player on one of the old servers. */
export class ReturnActivityGuildRoleDlg extends BaseDialog<readonly OldPlayer[]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly where = make(Label, { look: 'caption', color: textColor.vellum.muted, align: 'center' });
  private readonly list = new List<OldCharacterRow, OldCharacter>({ cell: OldCharacterRow });

  view = () => (
    <Popup title="All Roles" onClose={this.onClickCloseBtn}>
      {[this.where, this.list]}
    </Popup>
  );

  override refresh(players: readonly OldPlayer[] = []): void {
    // The list is as high as its rows, up to five: 2 characters give 240 plus the padding, and 8
    // give 600 plus the padding.
    const height = Math.min(players.length, MAX_ROWS) * ROW_HEIGHT + 2 * SCROLL_PADDING;
    this.list.style = { alignSelf: 'stretch', flexGrow: 0, flexBasis: 'auto', height };
    // The characters share one server, so the first can name it. An empty list leaves the line
    // blank.
    this.where.text = players[0] ? `Your characters on server ${serverNameOf(players[0].serId)}` : '';
    this.list.setData(players.map((player) => ({ ...personOf(player), power: player.zhanli })));
  }
}
