/*
 * Shows the player's own invite code, a field for a friend's code and two reward lists behind
 * tabs. The data comes from `ActManager`; `redraw` copies it into components that are built once
 * and kept in fields. It runs on a refresh, a change of tab and each `WXACTIVITIES_UPDATE` event.
 * Binding a code changes nothing on the page directly: success only requests the data again.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { RulesButton } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { ActManager } from './act-manager';
import { claimFromWechat, WechatGift } from './claims';
import { shareWithFriends } from './clubs';
import { CopyLine } from './copy-line';
import { inviteRewards, levelRewards } from './tables';
import { taskData } from './tasks';

const RULES_ID = 'wx_yaoqing';

/**
 * The order must match the tab labels below, because the index of the selected tab picks the
 * entry: 0 for invitations, 1 for levels. `records` is the key under which the activity data keeps
 * the progress for that list.
 */
const rewardLists = [
  {
    rows: inviteRewards,
    records: 'inviteReward',
    gift: WechatGift.invitation,
    text: 'Friends invited: %s of %s',
    onGo: shareWithFriends,
  },
  {
    rows: levelRewards,
    records: 'levelReward',
    gift: WechatGift.level,
    text: 'Friend’s level: %s of %s',
    onGo: undefined,
  },
] as const;

/** Page on which players invite friends, with rewards for each invited friend and for the levels that friends reach. */
export class WXInviteView extends BaseView {
  private readonly ownCode = make(CopyLine, { title: 'My Invite Code' });
  private readonly input = make(Input, {
    name: 'inputCode',
    placeholder: "Enter Friend's Invite Code",
    maxLength: 32,
    style: { flexGrow: 1, flexBasis: 0 },
  });
  /**
   * Kept in a field, not built in `view`, so that `redraw` can hide the whole row once a code is
   * bound.
   */
  private readonly binding = (
    <Row gap={16}>
      {this.input}
      <Button
        name="btnBind"
        text="Bind"
        size="small"
        style={{ width: 130 }}
        onTap={(button) => this.bindCode(button)}
      />
    </Row>
  );
  private readonly friend = make(Label, { color: textColor.vellum.good });
  private readonly tab = make(Tab, { look: 'inner', tabs: ['Invite Rewards', 'Lv Rewards'] });
  private readonly list = new List({
    name: 'rewards',
    // `shownList` is read at the moment of the tap, so the claim names the gift type of the tab
    // that is selected then, although both tabs share this one list.
    makeRow: () => make(TaskRow, { onClaim: ({ id }, button) => claimFromWechat(button, this.shownList.gift, id) }),
  });

  view = () => (
    <Column gap={16} grow={1}>
      <Panel style={{ gap: 16 }}>
        {this.ownCode}
        {this.binding}
        {this.friend}
      </Panel>
      {this.tab}
      {this.list}
      <Row justify="center" gap={16}>
        <Label look="caption" color={textColor.vellum.muted} text="Shared across server Roles" />
        <RulesButton side={{ position: 'relative', top: 0 }} onTap={() => this.onRuleBtnEvent(RULES_ID)} />
      </Row>
    </Column>
  );

  override onLoad(): void {
    this.tab.bindSelectHandler(() => this.redraw());
    this.on.addEvent(EventType.WXACTIVITIES_UPDATE, this.redraw, this);
  }

  override refresh(): void {
    this.redraw();
  }

  private get state() {
    return ActManager.getInstance().wxActivitiesData;
  }

  private get shownList() {
    return rewardLists[this.tab.selectIndex]!;
  }

  private redraw(): void {
    // Before any data has arrived the state is undefined. Both codes are then empty, which leaves
    // the input row visible and the line about the friend hidden.
    const { inviteCode = '', boundCode = '' } = this.state ?? {};
    this.ownCode.text = inviteCode;
    this.binding.visible = !boundCode;
    this.friend.visible = !!boundCode;
    this.friend.text = `Invited by ${boundCode}`;
    const { rows, records, text, onGo } = this.shownList;
    // Rows come from the table and progress from the records, so a task without a record is still
    // listed, with 0 done. A row that needs 3 and has a record with 2 shows 2 of 3.
    this.list.setData(rows.all().map((row) => ({ ...taskData(row, text, this.state?.[records]), onGo })));
  }

  private bindCode(button: Button): void {
    // A code of nothing but spaces counts as empty and is refused here without a request.
    const str = this.input.text.trim();
    if (!str) {
      this.showRefusal('Enter Invitation Code');
      return;
    }
    const hear = (isBound: boolean) =>
      isBound ? NetClient.sendMsg(MsgId.C2S_773) : this.showRefusal('Invitation code error');
    // Only an answer whose `it` is 1 counts as bound. Other values end in the same refusal as the
    // last callback, so the player sees one message for both.
    sendRequest(
      button,
      MsgId.C2S_772,
      { str },
      ({ it }) => hear(it === 1),
      () => hear(false),
    );
  }

  private showRefusal(why: string): void {
    this.input.markInvalid();
    MsgManager.showText(why);
  }
}
