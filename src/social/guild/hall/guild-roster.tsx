/*
 * Shows the guild's members with their online count, the period of their donations, and the
 * buttons for applications and leaving. show() receives an already sorted list, reuses the row
 * data whose visible content is unchanged, and finishes with drawButtons(), which can also be
 * called alone when only applications or rank have changed. A tap on the period button merely
 * calls onTime; its label changes with the next show(). Taps on rows open a menu or the member's
 * characters.
 */
import { GongXianType } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { MsgId } from '../../../net/message-proto';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { Seal } from '../../../ui/kit/seal';
import { textColor } from '../../../ui/kit/theme';
import { List } from '../../../ui/widgets/list';
import type { MenuParams } from '../../players/player-menu-tips';
import { GuildJob, GuildManager, type Member } from '../guild-manager';
import { leaveGuild } from './leaving';
import { MemberRow, type MemberRowData, memberRowData } from './member-row';
import { memberMenuEntries, onlineStateText } from './members';

/** List of all members of the player's guild. */
export class GuildRoster extends Column {
  /** Called when the contributions of the other period have to be requested. */
  onTime?: (button: Button) => void;
  /** Job of the player according to the member list; ordinary member until the list has arrived. */
  private selfPos: number = GuildJob.Member;
  private readonly txtOnline = make(Label, { name: 'txtOnline', look: 'heavy', color: textColor.vellum.good });
  private readonly btnTime = make(Button, {
    name: 'btnGongXian',
    size: 'small',
    // Looks up onTime at the moment of the tap, so the callback may be set after this button has
    // been made.
    onTap: (button) => this.onTime?.(button),
  });
  private readonly btnLeave = make(IconButton, { name: 'btnLeave', icon: 'leave', onTap: leaveGuild });
  private readonly list = new List<MemberRow, MemberRowData>({
    name: 'members',
    gap: 10,
    // A row is made before it has any data, so its callbacks receive the member as an argument
    // instead of capturing one.
    makeRow: () =>
      make(MemberRow, {
        onMember: (member, row) => this.openMenu(member, row),
        onHead: (member) => showCharacters(member),
      }),
  });
  private readonly seal = make(Seal, {});
  private readonly foot = make(Column, {
    children: (
      <Foot>
        <Button
          name="btnApply"
          text="Applications"
          look="primary"
          grow={1}
          onTap={() => LayerManager.showDlgById(DialogName.GuildApplyListDlg)}
        >
          {this.seal}
        </Button>
      </Foot>
    ),
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    this.gap = 14;
  }

  view = () => [
    <Row gap={10} style={{ height: 60 }}>
      <Icon icon="friends" size={40} />
      {this.txtOnline}
      <Row gap={12} grow={1} justify="flex-end">
        {[this.btnTime, this.btnLeave]}
      </Row>
    </Row>,
    this.list,
    this.foot,
  ];

  show(members: readonly Member[], time: number): void {
    const isWeek = time === GongXianType.GONGXIAN_ZHOU;
    const { selfId } = GlobalData;
    // Kept for openMenu(), which needs the player's own job long after this call. A player who
    // isn't in the list counts as an ordinary member.
    this.selfPos = members.find(({ id }) => id === selfId)?.rank ?? GuildJob.Member;
    this.btnTime.text = isWeek ? 'Weekly Donation' : 'Total Donations';
    // A status of 0 means online; other values are the seconds since the member left. An empty
    // list clears the text instead of showing "0 of 0 online".
    this.txtOnline.text = members.length
      ? `${members.filter(({ status }) => !status).length} of ${members.length} online`
      : '';
    // Row data now in the list, by member id. Looking up by id rather than by position keeps a
    // row's data when the sorting moves the member.
    const before = new Map(this.list.dataList.map((one) => [one.member.id, one]));
    this.list.setData(
      members.map((member) => {
        // New data is built for every member, but the old object is handed on if both have the
        // same key. A status going from 3600 to 4000 reads "in 1h" both times, so the old object
        // stays and the row isn't redrawn. Anything new that a row displays must be part of
        // MemberRowData, or its changes would go unnoticed here.
        const now = memberRowData(member, isWeek, selfId);
        const then = before.get(member.id);
        return then && rowKeyOf(then) === rowKeyOf(now) ? then : now;
      }),
    );
    this.drawButtons(members.length);
  }

  /** Updates the buttons for applications and for leaving the guild. */
  drawButtons(count: number): void {
    const { rank } = GuildManager.getGuildInfo();
    // A leader sees the button only as the last member: hidden with 12 members, visible with 1. It
    // is also hidden from him at a count of 0, before the list has arrived.
    this.btnLeave.visible = rank !== GuildJob.Leader || count === 1;
    this.foot.visible = GuildManager.isOfficer;
    const { length } = GuildManager.getInstance().guildApplyList;
    // With no applications the seal is hidden rather than given a count of 0.
    if (length) this.seal.count = length;
    else this.seal.visible = false;
  }

  private openMenu(member: Member, target: Node): void {
    // The player's own row has no menu.
    if (member.id === GlobalData.selfId) return;
    // The player's rank in the guild record and selfPos from the member list come from different
    // answers, and the menu entries are worked out from both.
    const { rank = 0, bangpaiName: familyName } = GuildManager.getGuildInfo();
    LayerManager.showDlgById(DialogName.PlayerMenuTips, {
      player_info: Object.assign({}, member, { zhanli: member.zhanDouLi, familyName }),
      btn_tab: memberMenuEntries(member, rank, this.selfPos),
      target,
    } satisfies MenuParams);
  }
}

/**
 * Text with everything that a row shows. Rows with the same text aren't redrawn, although the offline times change
 * every second.
 */
const rowKeyOf = ({ member, ...shown }: MemberRowData): string =>
  JSON.stringify({ ...shown, ...member, status: onlineStateText(member.status) });

/** Shows all characters of a member's account. */
const showCharacters = ({ id }: Member): void =>
  sendRequest(unboundSender, MsgId.C2S_279, { str: id }, (msg) =>
    LayerManager.showDlgById(DialogName.GuildRoleDlgUI, { msg, isShowHurt: false }),
  );
