import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { EDGE } from '../../ui/kit/scroll';
import { gap, textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import type { Guest } from '../hosts/guests';
import { Overlay } from './overlay';

/** The height of a row, and how many are in view at most. */
const ROW = 92;
const MOST = 4.5;

class GuestRow extends ListRow<Guest> {
  private readonly character = make(Label, { look: 'heading', fit: true });
  private readonly server = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });

  view = () => {
    this.name = 'guest';
    this.style = { height: ROW, paddingHorizontal: 24 };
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

/** Whoever has played here finds his characters again. */
export class GuestChoice extends Overlay {
  private onChoice?: (id?: string) => void;
  private readonly list = new List({
    name: 'guests',
    cell: GuestRow,
    selectedMode: 'one',
    selectedCallBack: (_row, _index, _before, guest) => guest && this.choose(guest.id),
  });
  protected readonly frame = (
    <Popup title="Who is playing?">
      {this.list}
      <Button name="btnNewGuest" text="New Player" style={{ width: 290 }} onTap={() => this.choose()} />
    </Popup>
  );

  /** Nothing for somebody new. */
  ask(guests: readonly Guest[]): Promise<string | undefined> {
    const height = Math.min(guests.length, MOST) * (ROW + gap.rows) - gap.rows + EDGE * 2;
    this.list.style = { alignSelf: 'stretch', height, flexGrow: 0, flexBasis: 'auto' };
    this.list.setData(guests);
    this.open();
    return new Promise((resolve) => {
      this.onChoice = resolve;
    });
  }

  private choose(id?: string): void {
    this.close();
    this.onChoice?.(id);
  }
}
