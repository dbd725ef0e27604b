/*
 * Loads the design tables on request, follows the progress in a bar, and lists each table with its
 * number of rows. load first asks for the version and then fetches the tables; success and both
 * kinds of failure end in finish, which brings the page back to rest. While isLoading is set,
 * update copies the progress from ConfigManager in each frame. The lower part looks up a single
 * row and prints it as JSON.
 */
import { DownLoadManager } from '../../src/core/content/down-load-manager';
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import { VirtualList } from '../../src/engine/scroll/virtual-list';
import { ProgressBar } from '../../src/ui/kit/bar';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Input, Switch } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { addScrollMarks } from '../../src/ui/kit/scroll';
import { textColor } from '../../src/ui/kit/theme';
import type { Page } from '../page';

type Name = keyof typeof DataFileName;
/**
 * The order of these names is the order of the list, as renderRow finds the name of a row by its
 * index. Their number also serves as the total in the progress text.
 */
const names = Object.keys(DataFileName) as Name[];

class TableRow extends Row {
  private readonly title = new Label();
  private readonly rows = make(Label, { color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 40, justifyContent: 'space-between', paddingHorizontal: 12 };
    this.append([this.title, this.rows]);
  }

  show(name: Name): void {
    // A table that isn't loaded gives undefined and reads 'not there', whereas a loaded table
    // without rows reads '0 rows'. Testing for a falsy count would mix up the two.
    const count = ConfigManager.getAllData(DataFileName[name])?.length;
    this.title.text = name;
    this.rows.text = count === undefined ? 'not there' : `${count} rows`;
  }
}

/** Loads the design tables and shows their rows. The download can be made to fail. */
class Tables extends Column {
  private readonly bar = make(ProgressBar, { kind: 'progress', text: '' });
  private readonly status = make(Label, { name: 'status', color: textColor.vellum.muted });
  private readonly button = make(Button, {
    name: 'btnLoad',
    text: 'Load',
    look: 'primary',
    size: 'small',
    onTap: () => this.load(),
  });
  /**
   * Rows are made without a name and get one in renderRow, so a row object can be shown for
   * different tables in turn.
   */
  private readonly list = make(VirtualList<TableRow>, {
    style: { flexGrow: 1, flexBasis: 0 },
    padding: 12,
    inset: 8,
    makeRow: () => new TableRow(),
    renderRow: (row, index) => row.show(names[index]!),
    count: names.length,
  });
  private readonly table = make(Input, {
    name: 'table',
    placeholder: 'Table',
    text: 'Npc',
    style: { flexGrow: 1, flexBasis: 0 },
  });
  private readonly key = make(Input, {
    name: 'key',
    placeholder: 'Key',
    style: { flexGrow: 1, flexBasis: 0 },
    // Submitting the key does the same as the 'Look up' button.
    onSubmit: () => this.look(),
  });
  private readonly found = make(Label, { wrap: true, text: 'A row appears here.', maxLines: 6 });
  /**
   * Set by load and cleared by finish; update polls the progress only in between.
   */
  private isLoading = false;

  /**
   * The switch tells the gallery's server whether to lose the archive, with on=1 or on=0. The
   * answer isn't awaited, so flipping it leaves the page as it is.
   */
  view = () => {
    this.gap = 12;
    this.grow = 1;
    return [
      <Row gap={14}>
        {this.button}
        <Column gap={6} grow={1}>
          {this.bar}
          {this.status}
        </Column>
      </Row>,
      <Row justify="space-between">
        <Label text="Lose the archive on its way" />
        <Switch name="lose" onChange={(on) => void fetch(`/api/loseTables?on=${Number(on)}`)} />
      </Row>,
      this.list,
      <Heading text="One row" />,
      <Row gap={12}>
        {this.table}
        {this.key}
        <Button name="btnLook" text="Look up" size="small" onTap={() => this.look()} />
      </Row>,
      <Panel>{this.found}</Panel>,
    ];
  };

  override onLoad(): void {
    addScrollMarks(this.list, 'sunk');
    // The tables may have been loaded before this page opens, so finish is also used to set the
    // first status, the bar and the row counts.
    this.finish(ConfigManager.loadComp ? 'All tables are there' : 'Some tables are missing', 'Load again');
  }

  override update(): void {
    if (this.isLoading) this.showProgress();
  }

  private load(): void {
    this.isLoading = true;
    // Keeps a second load from starting during the first. Since finish alone turns the button on
    // again, every way out of the load has to call it.
    this.button.active = false;
    this.status.text = 'Asking for the version …';
    // The tables are fetched inside the success callback, so a failed version request ends the
    // load without asking for the archive.
    DownLoadManager.initRemoteConfig(
      () => {
        this.status.text = 'Fetching the tables …';
        void ConfigManager.loadAllConfig(
          () => this.finish('All tables are there', 'Load again'),
          () => this.finish('The table archive could not be fetched', 'Retry'),
        );
      },
      () => this.finish('The version could not be fetched', 'Retry'),
    );
  }

  /**
   * Takes the text for the status and the next label of the button, which is 'Retry' after a
   * failure.
   */
  private finish(status: string, button: string): void {
    this.isLoading = false;
    // Polling has just stopped, so the bar needs this last update to show where the load ended.
    this.showProgress();
    this.status.text = status;
    this.button.text = button;
    this.button.active = true;
    // Makes the visible rows count again, as their tables may have arrived since they were drawn.
    this.list.refresh();
  }

  private showProgress(): void {
    this.bar.part = ConfigManager.loadProgress;
    // Turns the share into a number of tables: with 40 names, a progress of 0.26 gives 10.4 and
    // reads '10 / 40'.
    this.bar.text = `${Math.round(ConfigManager.loadProgress * names.length)} / ${names.length}`;
  }

  private look(): void {
    // The cast checks nothing at run time: a mistyped name gives undefined instead of a table.
    const table = DataFileName[this.table.text as Name];
    const key = this.key.text;
    // Without a key the first row of the table is taken, so pressing 'Look up' on the untouched
    // form shows the first Npc row.
    const row = key ? ConfigManager.getData(table, key) : ConfigManager.getAllData(table)?.[0];
    this.found.text = row ? JSON.stringify(row) : 'No such row';
  }
}

export const page: Page = { title: 'Tables', place: 6, make: () => <Tables /> };
