import { CmdUtils } from '../../core/cmd-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import type { SystemOpenRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';
import type { Node } from '../../engine/node';
import { Box } from '../kit/box';
import { MsgManager } from '../messages/msg-manager';
import { RedPointComp } from '../red-dots/red-point-comp';

export interface MenuRow extends SystemOpenRow {
  /** Where the button leads: a command and what it needs. */
  cmd: readonly string[];
}

export const functionTable = table<MenuRow>(DataFileName.SystemOpenData);

/** Leads to a function of the game, or tells how to unlock it. What it looks like is up to its children. */
export class MenuBtn extends Box {
  /** The function's id, which begins with "so_". */
  bindSystem = '';
  readonly redPoint = new RedPointComp();

  constructor(node?: Node) {
    super(node);
    this.onTap = () => this.go();
  }

  override onLoad(): void {
    this.append(this.redPoint);
  }

  private go(): void {
    const row = functionTable.get(this.bindSystem);
    if (!row) return;
    if (services.isOpenById(this.bindSystem)) CmdUtils.doCmdOption(row.cmd);
    else MsgManager.showText(row.desc);
  }
}
