import { serverNameOf } from '../../../login/servers/group-labels';
import type { Answers } from '../../../net/message-proto';
import { ServerRow } from '../../../social/ranking/show-kf-server-dlg';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { List } from '../../../ui/widgets/list';

/** Dialog with the servers whose guilds fight each other. */
export class GuildPKServerDlg extends BaseDialog<Answers[1121]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly list = new List<ServerRow, string>({
    name: 'servers',
    cell: ServerRow,
    gap: 8,
    style: { alignSelf: 'stretch', flexGrow: 0, flexBasis: 440 },
  });

  view = () => (
    <Popup title="Server" onClose={this.onClickCloseBtn}>
      <Label look="caption" color={textColor.vellum.muted} text="Servers that take part in the guild duel" />
      {this.list}
    </Popup>
  );

  override refresh(servers?: Answers[1121]): void {
    this.list.setData((servers?.serverInfo ?? []).map(({ serverId }) => serverNameOf(serverId)));
  }
}
