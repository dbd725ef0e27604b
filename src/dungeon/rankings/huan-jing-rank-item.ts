/*
 * Gives a team row its taps: a button for the team's details and a player menu for each portrait.
 * Both handlers read `dataSource` at the tap, so they use the team that the row holds then.
 */
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { TeamRankRow } from '../../ui/kit/team-rank-row';
import { uiServices } from '../../ui/services';
import type { Team } from './teams';

/** Row of a ranking with a team. A tap on a portrait opens that player's menu. */
export class HuanJingRankItem extends TeamRankRow<Team> {
  constructor(node?: Node) {
    super(node);
    // Checked once, when the row is made. A dialog registered later doesn't make the button
    // appear.
    this.btnLook.visible = !!dialogs.get(DialogName.HuanJingRankDetailsDlg);
    this.btnLook.onTap = () => LayerManager.showDlgById(DialogName.HuanJingRankDetailsDlg, this.dataSource?.entry);
    this.onMember = (index, target) => {
      const player = this.dataSource?.players[index];
      if (player) uiServices.openPlayerMenu(player, { target, isHof: true });
    };
  }
}
