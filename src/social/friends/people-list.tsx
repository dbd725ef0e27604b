import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import type { IconName } from '../../ui/kit/icon-names';
import { EmptyState } from '../../ui/kit/panel';
import { List } from '../../ui/widgets/list';
import { takeOut } from '../../ui/widgets/take-out';
import type { Acquaintance } from './acquaintance';
import { FriendItem, type Friendship, type PersonRowData, rowDataOf } from './friend-item';

type RowSettings = Pick<FriendItem, 'viewType'> & Partial<Pick<FriendItem, 'onAnswer'>>;

/** People in rows, or a word on why there are none. */
export class PeopleList extends Column {
  private readonly list: List<FriendItem, PersonRowData>;
  private readonly empty = make(Column, { grow: 1 });

  constructor(
    name: string,
    row: RowSettings,
    private readonly icon: IconName,
    /** A button that leads to where somebody is. */
    private readonly makeWay?: () => Child,
  ) {
    super();
    this.name = name;
    this.grow = 1;
    this.list = new List<FriendItem, PersonRowData>({ name: 'list', makeRow: () => make(FriendItem, row) });
    this.append([this.list, this.empty]);
  }

  /** `nothing` says why there is nobody. */
  show(people: readonly Acquaintance[], nothing: string, standingOf?: (somebody: Acquaintance) => Friendship): void {
    this.list.visible = people.length > 0;
    this.empty.visible = !people.length;
    const rows = people.map((one) => rowDataOf(one, standingOf?.(one)));
    takeOut(this.list, rows, ({ id }) => id);
    if (people.length) return;
    this.empty.refill(
      <EmptyState icon={this.icon} text={nothing}>
        {this.makeWay?.()}
      </EmptyState>,
    );
  }
}
