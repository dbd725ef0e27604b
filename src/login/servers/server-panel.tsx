import { HttpUtils } from '../../net/http-utils';
import { Box, Column, Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import type { LoginScene } from '../boot/login-scene';
import { Overlay } from '../boot/overlay';
import { PlatformManager } from '../platform/platform-manager';
import { type ListAnswer, readServerList } from './read-answer';
import type { ServerBook } from './server-book';
import { groupServers, type ServerGroup } from './server-groups';
import { GroupRow, ServerRow, ServerStatusDot } from './server-rows';

const stateLegend = [
  ['offline', 'Maintain'],
  ['online', 'Rec.'],
  ['busy', 'Full'],
] as const;

/** Dialog with all servers in groups, in which the player chooses a server. */
export class ServerPanel extends Overlay {
  protected override kind = 'dialog' as const;
  scene!: LoginScene;
  book!: ServerBook;
  onPick?: (server: number) => void;
  private readonly svrList1 = new List({
    name: 'svrList1',
    cell: GroupRow,
    selectedMode: 'one',
    gap: 4,
    selectedCallBack: (_row, _index, _before, group) => this.svrToggleEvents(group),
  });
  private readonly svrList2 = new List<ServerRow, number>({
    name: 'svrList2',
    cell: ServerRow,
    selectedMode: 'one',
    repeatEventSingle: true,
    renderCallback: (row, _index, server) => server && this.fillRow(row, server),
    selectedCallBack: (_row, _index, _before, server) => server && this.pickServer(server),
  });
  protected readonly frame = (
    <DialogFrame title="Select Server" onClose={() => this.close()} style={{ top: 110, bottom: 110 }}>
      <Box style={{ flexGrow: 1, flexBasis: 0, gap: 26 }}>
        <Column skin="sunk" style={{ width: 208, padding: 6 }}>
          {this.svrList1}
        </Column>
        <Column grow={1}>{this.svrList2}</Column>
      </Box>
      <Row justify="center" gap={34} style={{ paddingTop: 20 }}>
        {stateLegend.map(([look, text]) => (
          <Row gap={10}>
            <ServerStatusDot look={look} />
            <Label look="caption" color={textColor.vellum.muted} text={text} />
          </Row>
        ))}
      </Row>
    </DialogFrame>
  );

  override open(): void {
    if (this.isOpen) return;
    super.open();
    this.scene.isWaiting = true;
    HttpUtils.requestByGet(PlatformManager.getSvrUrl(), (_ok, data) => {
      const answer = readServerList(data);
      if (!this.isValid) return;
      this.scene.isWaiting = false;
      if (answer) this.showServers(answer);
      else this.scene.offerRetry('Failed to get server list', () => this.reopenPanel());
    });
  }

  /** Shows the list of servers. After a failure that the endpoint explains, the dialog stays empty. */
  private showServers({ code, result }: ListAnswer): void {
    if (code !== 0) return;
    if (!result) {
      this.close();
      return;
    }
    this.book.allServers = result;
    this.svrList1.setData(groupServers(result, PlatformManager.channel));
    this.svrList1.selectedId = 0;
  }

  private svrToggleEvents(group?: ServerGroup): void {
    this.svrList2.selectedId = -1;
    this.svrList2.setData(group?.servers ?? []);
    this.svrList2.scrollTo(0);
  }

  private fillRow(row: ServerRow, server: number): void {
    row.show(this.book._getSverNameByIndex(server), server >= this.book.allServers!.max);
  }

  private pickServer(server: number): void {
    this.close();
    this.onPick?.(server);
  }

  private reopenPanel(): void {
    this.close();
    this.open();
  }
}
