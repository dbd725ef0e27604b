import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { gap, textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import type { Guest } from '../hosts/guests';
import { Overlay } from './overlay';

/** Height of a row in pixels, and the maximum number of rows in view. */
const ROW_HEIGHT = 92;
const MAX_VISIBLE_ROWS = 4.5;

/** Row with the character and the server of a guest. */
class GuestRow extends ListRow<Guest> {
  private readonly character = make(Label, { look: 'heading', fit: true });
  private readonly server = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });

  view = () => {
    this.name = 'guest';
    this.style = { height: ROW_HEIGHT, paddingHorizontal: 24 };
    return (
      <Column gap={6} grow={1}>
        {this.character}
        {this.server}
      </Column>
    );
  };

  protected override updateByDataSource(): void {
    this.character.text = this.dataSource?.name ?? '';
    this.server.text = this.dataSource?.server ?? '';
  }
}

/** Popup in which a guest who has played here before chooses himself, to find his characters again. */
export class GuestChoice extends Overlay {
  private onChoice?: (id?: string) => void;
  private readonly list = new List({
    name: 'guests',
    cell: GuestRow,
    selectedMode: 'one',
    selectedCallBack: (_row, _index, _before, guest) => guest && this.chooseGuest(guest.id),
  });
  protected readonly frame = (
    <Popup title="Who is playing?">
      {this.list}
      <Button name="btnNewGuest" text="New Player" style={{ width: 290 }} onTap={() => this.chooseGuest()} />
    </Popup>
  );

  /** Resolves with the id of the chosen guest, or with `undefined` for a new player. */
  askForGuest(guests: readonly Guest[]): Promise<string | undefined> {
    const height = Math.min(guests.length, MAX_VISIBLE_ROWS) * (ROW_HEIGHT + gap.rows) - gap.rows + SCROLL_PADDING * 2;
    this.list.style = { alignSelf: 'stretch', height, flexGrow: 0, flexBasis: 'auto' };
    this.list.setData(guests);
    this.open();
    return new Promise((resolve) => {
      this.onChoice = resolve;
    });
  }

  private chooseGuest(id?: string): void {
    this.close();
    this.onChoice?.(id);
  }
}
