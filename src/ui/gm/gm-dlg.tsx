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
import { sendGmCommand } from './run-gm-command';

/** GM command that the dialog offers. */
export interface GmRow {
  cmd: string;
  name: string;
  desc: string;
}

const gmCommands = table<GmRow>(DataFileName.GameData);

/** Command whose row takes a whole GM command, as the server reads it. */
const FREE_TEXT_COMMAND = 'zr';
const SET_DATE_COMMAND = 'date';

/** Storage key of the commands that were used last. */
const RECENT_STORAGE_KEY = 'gm_recent';
const MAX_RECENT_COMMANDS = 5;

class CommandRow extends ListRow<GmRow> {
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
    this.txtInput.placeholder = cmd === FREE_TEXT_COMMAND ? '' : cmd;
    this.txtInput.text = input;
  }
}

/** Dialog in which testers send GM commands. The ones used last stand at the top. */
export class GmDlg extends BaseDialog {
  override level = 'Top' as const;
  override closesOutside = true;
  /** Text typed since the dialog opened, by command. */
  private readonly written = new Map<string, string>();
  private readonly search = make(Input, {
    name: 'search',
    placeholder: 'Search',
    style: { marginBottom: 14 },
    onChange: () => this.showCommands(),
  });
  private readonly listGm = new List<CommandRow, GmRow>({
    makeRow: () => this.makeRow(),
    renderCallback: (row, _index, order) => order && row.show(order, this.initialInputOf(order.cmd)),
  });

  view = () => (
    <DialogFrame title="GM" onClose={this.onClickCloseBtn}>
      {this.search}
      {this.listGm}
    </DialogFrame>
  );

  override refresh(): void {
    if (this.isGm) this.showCommands();
    else LayerManager.instance?.closeDlg(this.dlgName);
  }

  private get isGm(): boolean {
    return GlobalData.playerData.gm > 0;
  }

  private showCommands(): void {
    const wanted = this.search.text.trim().toLowerCase();
    const found = gmCommands.all().filter((order) => Object.values(order).join(' ').toLowerCase().includes(wanted));
    const first = [FREE_TEXT_COMMAND, ...recentCommands()];
    const placeOf = ({ cmd }: GmRow) => (first.includes(cmd) ? first.indexOf(cmd) : first.length);
    this.listGm.setData(found.sort((a, b) => placeOf(a) - placeOf(b)));
  }

  private makeRow(): CommandRow {
    const row = new CommandRow();
    const use = () => this.runCommand(row.name, row.txtInput.text);
    row.txtInput.onChange = (text) => this.written.set(row.name, text);
    row.txtInput.onSubmit = use;
    row.btnUse.onTap = use;
    return row;
  }

  /** Text that a command's input starts with: the current time for the date command, otherwise what was used last. */
  private initialInputOf(cmd: string): string {
    const usual =
      cmd === SET_DATE_COMMAND ? DateUtils.formatTime2Date(SvrTimeUtils.svrCurTime, DateDisplay.DISPLAY_11) : null;
    return this.written.get(cmd) ?? usual ?? storage.get(cmd) ?? '';
  }

  private runCommand(cmd: string, input: string): void {
    storage.set(cmd, input);
    storage.set(RECENT_STORAGE_KEY, [...new Set([cmd, ...recentCommands()])].slice(0, MAX_RECENT_COMMANDS).join());
    if (runGmWord(cmd, input) || !this.isGm) return;
    const order = cmd === FREE_TEXT_COMMAND ? [input] : [cmd, input];
    sendGmCommand(order.filter(Boolean).join(','));
  }
}

const recentCommands = (): string[] => storage.get(RECENT_STORAGE_KEY)?.split(',') ?? [];
