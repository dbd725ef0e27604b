/*
 * Shows players as rows, or a text with an optional button if there are none. `show` does all the
 * work: it turns records into row data, hands them to the list, and fills the empty state only
 * when it is needed.
 */
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import type { IconName } from '../../ui/kit/icon-names';
import { EmptyState } from '../../ui/kit/panel';
import { animateRemovedRows } from '../../ui/widgets/animate-removed-rows';
import { List } from '../../ui/widgets/list';
import type { Acquaintance } from './acquaintance';
import { FriendItem, type Friendship, type PersonRowData, rowDataOf } from './friend-item';

type RowOptions = Pick<FriendItem, 'viewType'> & Partial<Pick<FriendItem, 'onAnswer'>>;

/** List of players, or a text that says why there are none. */
export class PeopleList extends Column {
  private readonly list: List<FriendItem, PersonRowData>;
  private readonly empty = make(Column, { grow: 1 });

  constructor(
    name: string,
    row: RowOptions,
    private readonly icon: IconName,
    /** Creates a button for the empty list, which leads to other players. */
    private readonly makeEmptyButton?: () => Child,
  ) {
    super();
    this.name = name;
    this.grow = 1;
    // All rows get the same options, so a list has one view type and one handler.
    this.list = new List<FriendItem, PersonRowData>({ name: 'list', makeRow: () => make(FriendItem, row) });
    this.append([this.list, this.empty]);
  }

  /** Shows players. `nothing`: text for an empty list. */
  show(people: readonly Acquaintance[], nothing: string, standingOf?: (somebody: Acquaintance) => Friendship): void {
    this.list.visible = people.length > 0;
    this.empty.visible = !people.length;
    const rows = people.map((one) => rowDataOf(one, standingOf?.(one)));
    // Ids tell which rows have gone, so they have to be unique within the list.
    animateRemovedRows(this.list, rows, ({ id }) => id);
    if (people.length) return;
    // Replaces the old content, as repeated calls for an empty list would otherwise pile up.
    this.empty.replaceChildren(
      <EmptyState icon={this.icon} text={nothing}>
        {this.makeEmptyButton?.()}
      </EmptyState>,
    );
  }
}
