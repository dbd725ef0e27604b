import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DateDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { BaseDialog } from '../dialogs/base-dialog';
import { LayerManager } from '../dialogs/layer-manager';
import { Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Input } from '../kit/form';
import { DialogFrame } from '../kit/frame';
import { Label } from '../kit/label';
import { ListRow } from '../kit/list-row';
import { textColor } from '../kit/theme';
import { List } from '../widgets/list';
import { runGmWord } from './gm-words';
import { sendOrder } from './orders';

/** An order to the game server. */
export interface GmRow {
  cmd: string;
  name: string;
  desc: string;
}

const orders = table<GmRow>(DataFileName.GameData);

/** Its row takes whole orders as the server reads them. */
const ANYTHING = 'zr';
const DATE = 'date';

/** Where the words of the orders are kept that were given last. */
const RECENT = 'gm_recent';
const MOST_RECENT = 5;

class OrderRow extends ListRow<GmRow> {
  private readonly txt_name = make(Label, { look: 'heading' });
  private readonly txt_desc = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    wrap: true,
    maxLines: 2,
    align: 'right',
    style: { flexGrow: 1, flexBasis: 0 },
  });
  readonly txtInput = make(Input, { name: 'txtInput', style: { flexGrow: 1, flexBasis: 0 } });
  readonly btnUse = make(Button, { name: 'btnUse', text: 'Confirm', size: 'small' });

  view = () => {
    this.style = { height: 146 };
    return (
      <Column grow={1}>
        <Row gap={20} style={{ height: 56 }}>
          {this.txt_name}
          {this.txt_desc}
        </Row>
        <Row gap={12}>
          {this.txtInput}
          {this.btnUse}
        </Row>
      </Column>
    );
  };

  show({ cmd, name, desc }: GmRow, input: string): void {
    this.name = cmd;
    this.txt_name.text = name;
    this.txt_desc.text = desc;
    this.txtInput.placeholder = cmd === ANYTHING ? '' : cmd;
    this.txtInput.text = input;
  }
}

/** Orders to the game, for those who try it out. Those that were given last stand at the top. */
export class GmDlg extends BaseDialog {
  override level = 'Top' as const;
  override closesOutside = true;
  /** What was written since the dialog opened, by order. */
  private readonly written = new Map<string, string>();
  private readonly search = make(Input, {
    name: 'search',
    placeholder: 'Search',
    style: { marginBottom: 14 },
    onChange: () => this.showOrders(),
  });
  private readonly listGm = new List<OrderRow, GmRow>({
    makeRow: () => this.makeRow(),
    renderCallback: (row, _index, order) => order && row.show(order, this.inputOf(order.cmd)),
  });

  view = () => (
    <DialogFrame title="GM" onClose={this.onClickCloseBtn}>
      {this.search}
      {this.listGm}
    </DialogFrame>
  );

  override refresh(): void {
    if (this.mayOrder) this.showOrders();
    else LayerManager.instance?.closeDlg(this.dlgName);
  }

  private get mayOrder(): boolean {
    return GlobalData.playerData.gm > 0;
  }

  private showOrders(): void {
    const wanted = this.search.text.trim().toLowerCase();
    const found = orders.all().filter((order) => Object.values(order).join(' ').toLowerCase().includes(wanted));
    const first = [ANYTHING, ...recentOrders()];
    const placeOf = ({ cmd }: GmRow) => (first.includes(cmd) ? first.indexOf(cmd) : first.length);
    this.listGm.setData(found.sort((a, b) => placeOf(a) - placeOf(b)));
  }

  private makeRow(): OrderRow {
    const row = new OrderRow();
    const use = () => this.use(row.name, row.txtInput.text);
    row.txtInput.onChange = (text) => this.written.set(row.name, text);
    row.txtInput.onSubmit = use;
    row.btnUse.onTap = use;
    return row;
  }

  /** As it was used last; the date is now. */
  private inputOf(cmd: string): string {
    const usual = cmd === DATE ? DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime, DateDisplay.DISPLAY_11) : null;
    return this.written.get(cmd) ?? usual ?? storage.get(cmd) ?? '';
  }

  private use(cmd: string, input: string): void {
    storage.set(cmd, input);
    storage.set(RECENT, [...new Set([cmd, ...recentOrders()])].slice(0, MOST_RECENT).join());
    if (runGmWord(cmd, input) || !this.mayOrder) return;
    const order = cmd === ANYTHING ? [input] : [cmd, input];
    sendOrder(order.filter(Boolean).join(','));
  }
}

const recentOrders = (): string[] => storage.get(RECENT)?.split(',') ?? [];
