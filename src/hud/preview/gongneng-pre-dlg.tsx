import { CmdUtils } from '../../core/cmd-utils';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { isCommandAvailable } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { color, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { type RewardEntry, sumRewards } from '../../ui/rewards/reward-entry';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { hudServices } from '../services';
import { type Announcement, announcementsOf } from './announcements';
import type { PreviewRow } from './preview-table';
import './skins';

const isClaimable = ({ state }: Announcement): boolean => state === 'claimable';
const giftOf = ({ foretellReward }: PreviewRow): RewardEntry[] =>
  foretellReward.slice(0, 1).map(([item = '', count = '']) => [item, count]);

/** Dialog with the features that are still to come, and a gift for each feature that has been unlocked. */
export class GongnengPreDlg extends BaseDialog {
  private readonly list = new List({
    name: 'list',
    makeRow: () => make(TaskRow, { compact: true, marksItems: true }),
    renderCallback: (row, _index, task) => {
      if (task?.id === this.next) setSkin(row, 'rowNext');
    },
  });
  private readonly btnAll = make(Button, {
    name: 'btnAll',
    text: 'Claim All',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.claimAllGifts(button),
    onRefuse: () => MsgManager.showText('Nothing to claim'),
  });
  private next?: string;
  private entries: Announcement[] = [];
  /**
   * The list was filled since the dialog was opened. It isn't sorted again, so that rows don't change places under a
   * finger.
   */
  private isFilled = false;

  view = () => (
    <DialogFrame title="Feature Preview" onClose={this.onClickCloseBtn}>
      <Row gap={14} justify="center" style={{ height: 84 }}>
        <Icon icon="gifts" size={60} />
        <Label color={textColor.vellum.muted} text="Each feature that you unlock brings a gift" />
      </Row>
      {this.list}
      <Foot>{this.btnAll}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1051, (body) => this.onList(body));
  }

  override refresh(): void {
    this.isFilled = false;
    queryServer(this, MsgId.C2S_1051);
  }

  private onList({ robotTask }: Body<'RobotAccepttask'>): void {
    if (!GlobalData.playerData.isShowGongnengPre) EventCenter.instance.emit(EventType.GONGNENGPRE_CLOSE);
    if (this.isFilled) return;
    this.isFilled = true;
    this.entries = announcementsOf(robotTask);
    this.draw();
  }

  private draw(): void {
    this.next = this.entries.find(({ row, state }) => row.isForetell && state === 'open')?.row.id;
    this.list.setData(this.entries.map((entry) => this.taskOf(entry)));
    this.btnAll.active = this.entries.some(isClaimable);
  }

  /** Claims one gift after the other, and then shows all of them. */
  private claimAllGifts(button: Button, claimed: readonly RewardEntry[] = []): void {
    const due = this.entries.find(isClaimable);
    if (!due) {
      queryServer(this, MsgId.C2S_1051);
      PopManager.showRewardPanel(sumRewards(claimed));
      return;
    }
    const { row } = due;
    const goOn = () => {
      this.entries = this.entries.map((entry) => (entry === due ? { ...entry, state: 'claimed' } : entry));
      this.draw();
      this.claimAllGifts(button, [...claimed, ...giftOf(row)]);
    };
    // If an answer was lost, the player may have got the gift all the same: the new list tells.
    const stop = () => {
      if (claimed.length) PopManager.showRewardPanel(sumRewards(claimed));
      this.refresh();
    };
    sendRequest(button, MsgId.C2S_1052, { str: row.id }, goOn, stop, stop);
  }

  private taskOf({ row, state }: Announcement): Task {
    const { id, name, cmd, isForetell, foretellDes1, foretellDes2, iconForetell } = row;
    if (!isForetell)
      return { id, state: 'open', done: 0, need: 0, items: [], text: name, note: foretellDes1, waitsFor: foretellDes2 };
    const picture = DownLoadUtils.getImgUrl(iconForetell, '.png', IMG_URL_TYPE.STRONGERGUID);
    const isOver = state === 'claimed';
    const canGo = isOver && isCommandAvailable(cmd);
    return {
      id,
      state: canGo ? 'open' : state,
      done: 0,
      need: 0,
      items: isOver ? [] : giftOf(row),
      text: id === this.next ? `${name} ${HtmlUtils.addColor('comes next', color.gold7)}` : name,
      note: foretellDes1,
      picture: DownLoadManager.getRemoteUrl(picture),
      waitsFor: state === 'open' ? foretellDes2 : '',
      onGo: canGo ? () => this.openFeatureOf(row) : undefined,
    };
  }

  private openFeatureOf({ id, cmd }: PreviewRow): void {
    const { YongbingTeamFubenDlg, YongbingCreateTeamDlg } = DialogName;
    if (id === 'so_guyongbing')
      LayerManager.showDlgById(hudServices.mercenaryParty() ? YongbingTeamFubenDlg : YongbingCreateTeamDlg);
    else CmdUtils.doCmdOption(cmd);
    this.close();
  }
}
