import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EDGE } from '../../ui/kit/scroll';
import { gap, textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { ListItem } from '../../ui/widgets/list-item';
import type { Guest } from '../hosts/guests';
import { Overlay } from './overlay';

/** The height of a row, and how many are in view at most. */
const ROW = 92;
const MOST = 4.5;

class GuestRow extends ListItem<Guest> {
  private readonly character = make(Label, { look: 'heading', fit: true });
  private readonly server = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });

  override view = () => {
    this.name = 'guest';
    return (
      <Column skin="row" justify="center" gap={6} grow={1} style={{ height: ROW, paddingHorizontal: 24 }}>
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
