/*
 * Shows timestamped entries with the newest on top, under a heading for each day. Setting
 * `entries` sorts and labels them and binds the result to the list, whose rows show the heading
 * and let the bound callback build the content. Without entries, a placeholder takes the place of
 * the list.
 */
import { DateUtils } from '../../core/time/date-utils';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { DataItemComponent, DataItemLayout } from '../../ui/widgets/data-item-layout';

interface Dated {
  /** Time of the entry in milliseconds. */
  timestamp: number;
}

/** Entry of a log. Only the first entry of a day has a `day`. */
interface LogEntry<Entry> {
  entry: Entry;
  /**
   * Empty if the entry above is of the same day, which hides the heading. Two entries of one day
   * and an older one of the day before get a label, an empty string and a label.
   */
  day: string;
}

/**
 * Days are compared as formatted text, so entries share a heading exactly when `formatDay` gives
 * the same string for them.
 */
const dayOf = ({ timestamp }: Dated): string => DateUtils.formatDay(timestamp);

/** Sorts entries by time, the latest first, and labels the first of each day. */
export const groupByDay = <Entry extends Dated>(entries: readonly Entry[]): LogEntry<Entry>[] =>
  entries
    .toSorted((a, b) => b.timestamp - a.timestamp)
    .map((entry, i, all) => ({ entry, day: i && dayOf(all[i - 1]!) === dayOf(entry) ? '' : dayOf(entry) }));

type MakeEntry<Entry> = (entry: Entry) => Child;

class LogRow<Entry> extends DataItemComponent<LogEntry<Entry>, MakeEntry<Entry>> {
  private readonly txtDay = make(Label, { name: 'txt_day', look: 'heading' });
  private readonly body = new Column();

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', gap: 10 };
    this.append([this.txtDay, this.body]);
  }

  /**
   * Overwrites heading and content together, so that a row which gets another entry keeps nothing
   * of the former one.
   */
  override setData({ entry, day }: LogEntry<Entry>, makeEntry?: MakeEntry<Entry>): void {
    this.txtDay.visible = !!day;
    this.txtDay.text = day;
    this.body.replaceChildren(makeEntry?.(entry));
  }
}

/** List of fights or battles, grouped by day. */
export class DayLog<Entry extends Dated> extends Column {
  private readonly list = new DataItemLayout<LogEntry<Entry>, MakeEntry<Entry>>({
    name: 'rankList',
    cell: LogRow<Entry>,
    gap: 10,
  });
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="arena" text="Log Empty" />,
  });

  constructor(makeEntry: MakeEntry<Entry>) {
    super();
    this.grow = 1;
    // Bound before there are any entries, so that the first rows already have their callback.
    this.list.bindComData(makeEntry);
    this.append([this.list, this.emptyState]);
  }

  /**
   * The placeholder starts hidden, so "Log Empty" doesn't appear before the entries have been set
   * for the first time.
   */
  set entries(entries: readonly Entry[]) {
    this.list.visible = entries.length > 0;
    this.emptyState.visible = !entries.length;
    this.list.bindDatas(groupByDay(entries));
  }
}
