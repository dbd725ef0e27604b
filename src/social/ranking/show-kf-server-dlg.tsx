import { make } from '../../engine/make';
import { serverNameOf } from '../../login/servers/group-labels';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';

export class ServerRow extends ListRow<string> {
  private readonly txtName = make(Label, { look: 'heading' });

  view = () => {
    this.style = { height: 76 };
    return this.txtName;
  };

  protected override updateByDataSource(): void {
    this.txtName.text = this.dataSource ?? '';
  }
}

/** Dialog with the servers whose players meet each other. */
export class ShowKFServerDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly list = new List<ServerRow, string>({
    name: 'servers',
    cell: ServerRow,
    gap: 8,
    style: { alignSelf: 'stretch', flexGrow: 0, flexBasis: 560 },
  });

  view = () => (
    <Popup title="Attending servers" onClose={this.onClickCloseBtn}>
      <Label look="caption" color={textColor.vellum.muted} text="You meet players from these servers." />
      {this.list}
    </Popup>
  );

  override refresh(kind = 0): void {
    this.list.setData([]);
    queryServer(this, MsgId.C2S_1194, { it: kind }, ({ serverIds }) =>
      this.list.setData((serverIds?.strs ?? []).map(serverNameOf)),
    );
  }
}
