/*
 * Shows an applicant with his power and two buttons for the answer. `applicantRowData` presents
 * the record as a person for the base row and keeps the record itself for the buttons and the
 * menu. The row sends no request: it passes the tapped button, the applicant's id and the decision
 * to `onAnswer`, and stays unchanged until its owner acts.
 */
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import type { Child, Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import type { Person } from '../../../ui/kit/head';
import { IconButton } from '../../../ui/kit/icon-button';
import { PersonRow } from '../../../ui/kit/person-row';
import { personOf } from '../../../ui/model/person-of';
import { PlayerMenu } from '../../players/player-menu';
import type { MenuParams } from '../../players/player-menu-tips';
import type { Applicant } from '../guild-manager';

/** Data for the row of an applicant. */
export interface ApplicantRowData extends Person {
  record: Applicant;
}

/**
 * An applicant's portrait is in `touxiang`, so it is copied to `touxiangId` for `personOf`. The
 * race is set to 0 for every applicant.
 */
export const applicantRowData = (record: Applicant): ApplicantRowData => ({
  ...personOf({ ...record, touxiangId: record.touxiang, race: 0 }),
  record,
});

const { Player, Chat, Add } = PlayerMenu;

/** Row of an applicant, with buttons to accept or reject him. A tap beside them opens his menu. */
export class ApplicantRow extends PersonRow<ApplicantRowData> {
  /**
   * Receives the answer, with true for approval. While it is unset, the two buttons do nothing.
   */
  onAnswer?: (button: Component, id: string, isWelcome: boolean) => void;

  constructor(node?: Node) {
    super(node);
    this.onTap = () => this.openMenu();
  }

  protected override makeEnd(): Child {
    return [
      <IconButton name="btnReject" icon="refused" onTap={(button) => this.answerApplicant(button, false)} />,
      <Button
        name="btnApprove"
        text="Approve"
        look="primary"
        size="small"
        style={{ width: 132 }}
        onTap={(button) => this.answerApplicant(button, true)}
      />,
    ];
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    if (!this.dataSource) return;
    // Names the component after the applicant, so that a path like `Pell/btnApprove` finds the
    // button in his row.
    this.name = this.dataSource.name;
    this.txtNote.text = `Power ${MyUtils.formatNum2(this.dataSource.record.zhanli)}`;
  }

  private answerApplicant(button: Component, isWelcome: boolean): void {
    this.onAnswer?.(button, this.dataSource!.record.id, isWelcome);
  }

  private openMenu(): void {
    const { id, name, lv, vocation, touxiang } = this.dataSource!.record;
    // The player gets no menu for himself.
    if (id === GlobalData.selfId) return;
    // The server id is the player's own; it isn't taken from the applicant's record.
    const { serverId } = GlobalData.playerData;
    LayerManager.showDlgById(DialogName.PlayerMenuTips, {
      player_info: { id, name, serverId, lv, vocation, touxiangId: touxiang },
      btn_tab: [Player, Chat, Add],
      target: this.node,
    } satisfies MenuParams);
  }
}
