import { CmdUtils } from '../../core/cmd-utils';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { leads } from '../../ui/dialogs/functions';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { wear } from '../../ui/kit/skin';
import { color } from '../../ui/kit/theme';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { hudServices } from '../services';
import { type Announcement, announcementsOf } from './announcements';
import type { PreviewRow } from './preview-table';
import './skins';

/** The functions that are still to come, and a gift for each that has opened. */
export class GongnengPreDlg extends BaseDialog {
  private readonly list = new List({
    name: 'list',
    makeRow: () => make(TaskRow, { compact: true, onClaim: ({ id }, button) => this.claim(id, button) }),
    renderCallback: (row, _index, task) => {
      if (task?.id === this.next) wear(row, 'rowNext');
    },
  });
  private next?: string;
  private entries: Announcement[] = [];
  /** The list was filled since the dialog was opened: rows don't change places under a finger. */
  private isUpdate = false;

  view = () => (
    <DialogFrame title="Preview" onClose={this.onClickCloseBtn}>
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.hear(MsgId.S2C_1051, (body) => this.onList(body));
  }

  override refresh(): void {
    this.isUpdate = false;
    NetClient.sendMsg(MsgId.C2S_1051);
  }

  private onList({ robotTask }: Body<'RobotAccepttask'>): void {
    if (!GlobalData.playerData.isShowGongnengPre) EventCenter.instance.emit(EventType.GONGNENGPRE_CLOSE);
    if (this.isUpdate) return;
    this.isUpdate = true;
    this.entries = announcementsOf(robotTask);
    this.draw();
  }

  private draw(): void {
    this.next = this.entries.find(({ state }) => state === 'open')?.row.id;
    this.list.setData(this.entries.map((entry) => this.taskOf(entry)));
  }

  private claim(id: string, button: Button): void {
    ask(button, MsgId.C2S_1052, { str: id }, () => {
      this.entries = this.entries.map((entry) => (entry.row.id === id ? { ...entry, state: 'claimed' } : entry));
      this.draw();
      NetClient.sendMsg(MsgId.C2S_1051);
    });
  }

  private taskOf({ row, state }: Announcement): Task {
    const { id, name, cmd, foretellDes1, foretellDes2, iconForetell, foretellReward } = row;
    const picture = DownLoadUtils.getImgUrl(iconForetell, '.png', IMG_URL_TYPE.STRONGERGUID);
    const isOver = state === 'claimed';
    const canGo = isOver && leads(cmd);
    return {
      id,
      state: canGo ? 'open' : state,
      done: 0,
      need: 0,
      items: isOver ? [] : foretellReward.slice(0, 1).map(([item = '', count = '']) => [item, count]),
      text: id === this.next ? `${name} ${HtmlUtils.addColor('comes next', color.gold7)}` : name,
      note: foretellDes1,
      picture: DownLoadManager.getRemoteUrl(picture),
      waitsFor: state === 'open' ? foretellDes2 : '',
      onGo: canGo ? () => this.go(row) : undefined,
    };
  }

  private go({ id, cmd }: PreviewRow): void {
    const { YongbingTeamFubenDlg, YongbingCreateTeamDlg } = DialogName;
    if (id === 'so_guyongbing')
      LayerManager.showDlgById(hudServices.mercenaryParty() ? YongbingTeamFubenDlg : YongbingCreateTeamDlg);
    else CmdUtils.doCmdOption(cmd);
    this.close();
  }
}
