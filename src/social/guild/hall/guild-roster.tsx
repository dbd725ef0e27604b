import { GongXianType } from '../../../core/constants/codes';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { anybody, ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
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
import { MemberRow, type MemberShown, shown } from './member-row';
import { menuFor, stateText } from './members';

/** Everybody in the guild. */
export class GuildRoster extends Column {
  /** What members have given is to be told for another time. */
  onTime?: (button: Button) => void;
  /** The player's own job as the list tells it. Until it has come he is a member like others. */
  private selfPos: number = GuildJob.Member;
  private readonly txtOnline = make(Label, { name: 'txtOnline', look: 'heavy', color: textColor.vellum.good });
  private readonly btnTime = make(Button, {
    name: 'btnGongXian',
    size: 'small',
    onTap: (button) => this.onTime?.(button),
  });
  private readonly btnLeave = make(IconButton, { name: 'btnLeave', icon: 'leave', onTap: leaveGuild });
  private readonly list = new List<MemberRow, MemberShown>({
    name: 'members',
    gap: 10,
    makeRow: () =>
      make(MemberRow, { onMember: (member, row) => this.openMenu(member, row), onHead: (member) => askRoles(member) }),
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
    this.selfPos = members.find(({ id }) => id === selfId)?.rank ?? GuildJob.Member;
    this.btnTime.text = isWeek ? 'Weekly Donation' : 'Total Donations';
    this.txtOnline.text = members.length
      ? `${members.filter(({ status }) => !status).length} of ${members.length} online`
      : '';
    const before = new Map(this.list.dataList.map((one) => [one.member.id, one]));
    this.list.setData(
      members.map((member) => {
        const now = shown(member, isWeek, selfId);
        const then = before.get(member.id);
        return then && looksOf(then) === looksOf(now) ? then : now;
      }),
    );
    this.drawDoors(members.length);
  }

  /** Who may answer those who would like to join, and who may go. */
  drawDoors(count: number): void {
    const { rank } = GuildManager.getGuildInfo();
    this.btnLeave.visible = rank !== GuildJob.Leader || count === 1;
    this.foot.visible = GuildManager.isOfficer;
    const { length } = GuildManager.getInstance().guildApplyList;
    if (length) this.seal.count = length;
    else this.seal.visible = false;
  }

  private openMenu(member: Member, target: Node): void {
    if (member.id === GlobalData.selfId) return;
    const { rank = 0, bangpaiName: familyName } = GuildManager.getGuildInfo();
    LayerManager.showDlgById(DialogName.PlayerMenuTips, {
      player_info: Object.assign({}, member, { zhanli: member.zhanDouLi, familyName }),
      btn_tab: menuFor(member, rank, this.selfPos),
      target,
    } satisfies MenuParams);
  }
}

/** Whoever looks the same stays the same, and isn't drawn again: those who are away are so every second longer. */
const looksOf = ({ member, ...shown }: MemberShown): string =>
  JSON.stringify({ ...shown, ...member, status: stateText(member.status) });

/** All characters of whoever plays him. */
const askRoles = ({ id }: Member): void =>
  ask(anybody, MsgId.C2S_279, { str: id }, (msg) =>
    LayerManager.showDlgById(DialogName.GuildRoleDlgUI, { msg, isShowHurt: false }),
  );
