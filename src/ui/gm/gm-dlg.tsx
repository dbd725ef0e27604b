import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DateDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { storage } from '../../engine/storage';
import { BaseDialog } from '../dialogs/base-dialog';
import { LayerManager } from '../dialogs/layer-manager';
import { Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Input } from '../kit/form';
import { DialogFrame } from '../kit/frame';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { uiServices } from '../services';
import { List } from '../widgets/list';
import { runGmWord } from './gm-words';

/** An order to the game server. */
export interface GmRow {
  cmd: string;
  name: string;
  desc: string;
}

const orders = table<GmRow>(DataFileName.GameData);

/** The request that carries an order. */
const ORDER = 9;
/** Its row takes whole orders as the server reads them. */
const ANYTHING = 'zr';
const DATE = 'date';

class OrderRow extends Row {
  private readonly txt_name = make(Label, { look: 'heading' });
  private readonly txt_desc = make(Label, { look: 'small', color: textColor.vellum.muted, wrap: true, maxLines: 2 });
  readonly txtInput = make(Input, { name: 'txtInput', style: { width: 210 } });
  readonly btnUse = make(Button, { name: 'btnUse', text: 'Confirm', size: 'small' });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.gap = 12;
    this.style = { height: 124, paddingHorizontal: 18 };
    this.append([
      <Column gap={8} grow={1}>
        {this.txt_name}
        {this.txt_desc}
      </Column>,
      this.txtInput,
      this.btnUse,
    ]);
  }

  show({ cmd, name, desc }: GmRow, input: string): void {
    this.name = cmd;
    this.txt_name.text = name;
    this.txt_desc.text = desc;
    this.txtInput.text = input;
  }
}

/** Orders to the game, for those who try it out. */
export class GmDlg extends BaseDialog {
  override level = 'Top' as const;
  override closesOutside = true;
  /** What was written since the dialog opened, by order. */
  private readonly written = new Map<string, string>();
  private readonly listGm = new List<OrderRow, GmRow>({
    makeRow: () => this.makeRow(),
    renderCallback: (row, _index, order) => order && row.show(order, this.inputOf(order.cmd)),
  });

  view = () => (
    <DialogFrame title="GM" onClose={this.onClickCloseBtn}>
      {this.listGm}
    </DialogFrame>
  );

  override refresh(): void {
    if (this.mayOrder) this.listGm.setData(orders.all());
    else LayerManager.instance?.closeDlg(this.dlgName);
  }

  private get mayOrder(): boolean {
    return GlobalData.playerData.gm > 0;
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
    if (runGmWord(cmd, input) || !this.mayOrder) return;
    const order = cmd === ANYTHING ? [input] : [cmd, input];
    uiServices.sendMsg(ORDER, { str: order.filter(Boolean).join(',') });
  }
}
